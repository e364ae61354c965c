/*
 * Builds a hidden window with one template line, and fills it with copies of that line whenever it
 * is shown. OnEnable pauses a running flight and calls FillLines, which takes its content from
 * Entries; OnFrame calls it again once the control labels have changed. The paused flag says that
 * this window itself stopped the time. OnDisable, OnClose and OnShowControlsSetup depend on it, so
 * the order in which they read it, clear it and switch the object off matters.
 */
#include "flight/screens/ControlsHelpWindow.h"

#include "core/flow/PauseManager.h"
#include "core/screens/BaseMenu.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/PadSign.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/screens/ControlsHelpLine.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "scene/Time.h"
#include "ui/builders/Build.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(ControlsHelpWindow) {
  table.Fields<&ControlsHelpWindow::prefabLine, &ControlsHelpWindow::nextLine, &ControlsHelpWindow::backToSettings>();
}

namespace {

constexpr float kHelpLineHeight = 0.61f;

bool IsFlyAxis(eAction action) {
  return action == eAction::FlyHorizontal || action == eAction::FlyVertical;
}

// Pads often lack a button for these.
bool IsOptional(eAction action) {
  return action == eAction::Pause || (IsPowerAction(action) && action != eAction::PowerSetup);
}

// One sign can stand for the steering only while it is one stick of a real pad.
bool SteersWithOneStick() {
  if (ControllerInput::IsPadTheKeyboard()) return false;
  const auto sideways = ControllerInput::GetActionControlText(eAction::FlyHorizontal);
  const auto upright = ControllerInput::GetActionControlText(eAction::FlyVertical);
  // Both labels must exist, so two missing ones do not pass for a shared stick.
  return sideways && upright && sideways->text == upright->text;
}

}  // namespace

ControlsHelpWindow& ControlsHelpWindow::Create(Camera& camera) {
  const Area screen = Build::Screen(camera, "Controls help");
  // Switched off before the component is added, so that OnEnable does not pause the flight while
  // the window is being built.
  screen.Object().SetActive(false);
  auto& help = screen.Object().Add<ControlsHelpWindow>();
  Area window = Build::Window(screen, {11.6f, 8.95f}, "tUI_Controls", {&help, &ControlsHelpWindow::OnClose});
  Build::Button(window.Bottom(Theme::Get().sizes.button).Right(4.45f), {"tUI_ChangeButtons", "window/gamepad"},
                {&help, &ControlsHelpWindow::OnShowControlsSetup});
  const std::vector<Area> columns = Build::ScrollList(window).content.Top(kHelpLineHeight).Columns(2, 0.25f);
  help.BuildLine(columns[0]);
  help.nextLine = Build::Spot(columns[1].Moved({0, -kHelpLineHeight}), "Next line");
  return help;
}

void ControlsHelpWindow::BuildLine(const Area& area) {
  prefabLine = Build::Spot(area, "Line");
  // The template itself is never shown; FillLines switches on its copies.
  prefabLine->SetActive(false);
  Area row(*prefabLine, area.Size());
  auto& line = prefabLine->Add<ControlsHelpLine>();
  MeshRenderer& stripe = Build::Frame(row, FrameKind::row);
  stripe.SetMaterial(Theme::PlainMaterial(Theme::Get().colours.row));
  line.stripe = stripe.Object();
  line.sign = PadSign::Create(row.Left(1.8f, 0.05f).Inside({0.06f, 0}));
  line.actionName = Build::Label(row, "");
}

std::vector<ControlsHelpWindow::Entry> ControlsHelpWindow::Entries() {
  const bool isOneStick = SteersWithOneStick();
  // A pad wins over keys when both are attached, and is also assumed when neither is.
  const bool isForPad = ControllerInput::HaveAttachedJoystick() || !ControllerInput::HaveAttachedKeyboard();
  std::vector<Entry> entries;
  for (size_t k = 0; k < ControllerInput::helpActions.size(); ++k) {
    const eAction action = ControllerInput::helpActions[k];
    // The place in the list tells the two sides of a fly axis apart: even is 1, odd is -1.
    // Shifting these entries by one place would swap the sides.
    const bool isFirstSide = k % 2 == 0;
    // With one stick, a single entry remains for all steering: FlyHorizontal at its even place,
    // which gets direction 0 below.
    if (IsFlyAxis(action) && isOneStick && (action != eAction::FlyHorizontal || !isFirstSide)) continue;
    if (IsOptional(action) && isForPad) {
      // For a pad, an optional action is listed only if its control is on the pad. With keys alone
      // it is listed regardless.
      const std::optional<ControlLabel> label = ControllerInput::GetActionControlText(action);
      if (!label || label->controllerType != engine::InputSource::pad) continue;
    }
    entries.push_back({action, !IsFlyAxis(action) || isOneStick ? 0 : isFirstSide ? 1 : -1});
  }
  return entries;
}

// Down the first column, then down the second.
void ControlsHelpWindow::FillLines() {
  if (!prefabLine || !nextLine) return;
  labelsVersion = ControllerInput::LabelsVersion();
  // The list must be empty before the loop, which takes each new line's place from the number of
  // lines so far.
  for (const Ref<SceneObject>& line : std::exchange(lines, {})) SceneObject::DestroyNow(line.Get());
  const Vec3 first = prefabLine->Place().LocalPosition();
  // One offset holds both spacings: x is the way to the next column, y the way to the next row.
  const Vec3 step = nextLine->Place().LocalPosition() - first;
  const std::vector<Entry> entries = Entries();
  // Rounded up, so the first column takes the odd line: 7 entries make 4 rows, and the entry at
  // index 5 lands in row 1 of column 1. Without entries rows is 0, but then the loop does not
  // divide by it.
  const size_t rows = (entries.size() + 1) / 2;
  for (const Entry& entry : entries) {
    const size_t row = lines.size() % rows, column = lines.size() / rows;
    // The copy stays inactive until its action and direction are set, because the line writes its
    // text from them in OnEnable.
    SceneObject& object = SceneObject::CopyInactive(*prefabLine, prefabLine->Parent());
    object.Place().SetLocalPosition(first + step * Vec3(column, row, 0));
    ControlsHelpLine& line = *object.Get<ControlsHelpLine>();
    line.action = entry.action;
    line.actionDir = entry.dir;
    Show(line.stripe, row % 2 == 0);
    object.SetActive(true);
    lines.emplace_back(object);
  }
}

void ControlsHelpWindow::OnEnable() {
  if (PlaneSteering::instance) {
    Show(PlaneSteering::instance->ingameUI, false);
    // If the time stood still already, that pause belongs to someone else and must outlast this
    // window.
    paused = PauseManager::myTimeScale != 0;
    if (paused) PauseManager::SetTimeScale(0);
  }
  FillLines();
}

void ControlsHelpWindow::OnDisable() {
  if (std::exchange(paused, false)) PauseManager::SetTimeScale(1);
}

void ControlsHelpWindow::OnFrame() {
  if (labelsVersion != ControllerInput::LabelsVersion()) FillLines();
}

void ControlsHelpWindow::OnClose() {
  // Switching the object off runs OnDisable, which clears paused, so the value is saved first.
  const bool hadPaused = paused;
  Object().SetActive(false);
  if (!hadPaused && backToSettings) return Show(backToSettings, true);
  if (PlaneSteering::instance) return Show(PlaneSteering::instance->ingameUI, true);
  if (BaseMenu::instance) Show(BaseMenu::instance->menuWindow, true);
}

// The flight stays paused behind that screen.
void ControlsHelpWindow::OnShowControlsSetup() {
  // Keeps a copy of paused, as the member is cleared before this runs.
  const auto comeBack = [this, hadPaused = paused] {
    // Time has to run before the window is shown: OnEnable then finds it running, stops it again
    // and sets paused anew.
    if (hadPaused) PauseManager::SetTimeScale(1);
    Object().SetActive(true);
    if (PlaneSteering::instance) PlaneSteering::instance->AfterControlsSetupClosed();
  };
  if (!ControllerInput::OpenControlsSetup({this, comeBack})) return;
  // Cleared before the object goes off, or OnDisable would let the flight run on.
  paused = false;
  Object().SetActive(false);
}

}  // namespace game
