/*
 * Lets the player pick a slot, waits for a press on the current page's device and puts it into a
 * ControllerMap. A row's button leads to AskForButton, which opens a box and starts Listen; Listen
 * hands a finished press to Offer, which goes on to Take, at once or after a question. Clearing
 * and resetting end in Take too, the one place that changes the map after Open has loaded it. One
 * box exists at a time, and closing it also stops the listening.
 */
#include "flight/pad/RemapScreen.h"

#include "base/Text.h"
#include "core/services/Listed.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pad/PadSign.h"
#include "graphics/Text3D.h"
#include "input/Pads.h"
#include "input/TapGuard.h"
#include "scene/Time.h"
#include "ui/builders/Build.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/Show.h"
#include "ui/controls/Progressbar.h"
#include "ui/services/Accent.h"
#include "ui/windows/WindowItem.h"

namespace game {

using engine::Binding;
using engine::InputSource;

BEHAVIOUR_TABLE(RemapScreen) {}

namespace {

constexpr double kListeningSeconds = 5;  // a pad cannot cancel: each of its buttons may be the new one
constexpr float kClearlyPushed = 0.7f;
constexpr float kRemapScreenDepth = 8;  // nearer than the scene's screens

// The action's number is the index, so ACTION_BUTTONS has to keep the order of eAction.
const engine::Actions::Texts& TextsOf(eAction action) {
  return engine::Actions::GetTexts(ControllerInput::ACTION_BUTTONS()[size_t(action)]);
}

std::string KeysOfThePad() {
  std::vector<std::string> names;
  for (int element = 0; element < int(engine::PadElement::count); ++element)
    for (const int side : {1, -1})
      if (const engine::Key key = engine::Pads::KeyOf(engine::PadElement(element), side); key != engine::Key::none)
        names.push_back(ControllerInput::TranslateControlKeyName(KeyName(key)));
  return Listed(names);
}

std::string NameOfSlot(ControllerMap::Slot slot) {
  const engine::Actions::Texts& texts = TextsOf(slot.action);
  return !IsAxisAction(slot.action) ? texts.name : slot.dir > 0 ? texts.positive : texts.negative;
}

// The axes first, so that their two sides share a line.
std::vector<ControllerMap::Slot> SlotsOf(bool screens) {
  std::vector<ControllerMap::Slot> slots;
  for (const eAction action : engine::ValuesOf<eAction>()) {
    if (action == eAction::none || IsScreenAction(action) != screens) continue;
    if (IsAxisAction(action)) slots.push_back({action, -1});
    slots.push_back({action, 1});
  }
  // The partition is stable, so the -1 and 1 slots of an axis stay neighbours, and with the axes
  // in front each pair starts at an even index. BuildList takes two slots a line: the flight's two
  // axes fill indexes 0 to 3, which makes two whole lines.
  std::ranges::stable_partition(slots, IsAxisAction, &ControllerMap::Slot::action);
  return slots;
}

// What the player presses on a device now. The direction is the side to which a stick is pushed.
std::optional<Binding> PressedOn(InputSource source, bool takesSticks) {
  const int count = source == InputSource::pad        ? int(engine::PadElement::count)
                    : source == InputSource::keyboard ? int(engine::Key::count)
                                                      : int(engine::MouseElement::wheel);
  for (int element = 0; element < count; ++element) {
    Binding binding = source == InputSource::pad ? Binding::Of(engine::PadElement(element)) : Binding{source, element};
    const float value = binding.Value();
    // The size alone is compared, so -0.8 counts as pushed and 0.6 does not. An axis is passed
    // over for a slot that is a plain button, and the first element that passes wins.
    if (std::abs(value) < kClearlyPushed || (binding.isAxis && !takesSticks)) continue;
    // The back key cannot be bound: it stays free to close the box.
    if (source == InputSource::keyboard && element == MUI_Input::backKeyCode) continue;
    binding.direction = value < 0 ? -1 : 1;
    return binding;
  }
  return std::nullopt;
}

// The game's screens hear nothing while this one is open.
void HearPad(SceneObject& object) {
  for (auto* const window : object.GetAllBelow<ControllerSelectionWindow>(engine::Search::all))
    window->checkOpenRemapScreen = false;
}

}  // namespace

bool RemapScreen::Open() {
  Camera* const camera = MUI_Input::GetCamera();
  // A second call leaves the open screen as it is and returns true; without a camera nothing is
  // built and the result is false.
  if (IsOpen() || !camera) return IsOpen();
  map = ControllerMap::Stored();
  page = InputSource::pad;
  const Area area = Build::Screen(*camera, "Remapping");
  screen = area.Object();
  screen->Place().SetLocalPosition({0, 0, kRemapScreenDepth});
  screenSize = area.Size();

  Area window = Build::Window(area, {12.5f, 9.2f}, "tRItitle", {this, &RemapScreen::Close});
  Area buttons = window.Bottom(Theme::Get().sizes.button, 0.2f);
  Build::Button(buttons.Right(2.6f), {.text = "tRIdone", .look = FrameLook::accent}, {this, &RemapScreen::Close});
  ControllerSelectable::Shortcut(Build::Button(buttons.Right(2.6f), {"tRIreset"}, {this, &RemapScreen::AskToReset}),
                                 eAction::UI_Action_Context2);
  ControllerSelectable& clear = ControllerSelectable::Shortcut(
      Build::Button(buttons.Right(2.6f), {"tRIclear"}, {this, &RemapScreen::ClearSelected}),
      eAction::UI_Action_Context1);
  // This button acts on the selected row. If it took the selection itself, IsSelected would find
  // no row to clear.
  clear.disableSelection = true;
  clearButton = clear.Object();
  note = Build::Note(buttons, "", {Letters::label, Tone::second});
  if (showKeyboardAndMouse) {
    const auto turn = [this](int tab) {
      page = InputSource(tab);
      ShowBindings();
    };
    // The tab's number is cast straight to InputSource, so the tabs must stand in the order of
    // that enum.
    Build::Tabs(window.Top(Theme::Get().sizes.row), {"tRIkeyboard", "tRImouse", "tRIgamepad"}, {this, turn}, int(page));
  }
  BuildList(window);
  HearPad(*screen);
  ShowBindings();
  return true;
}

void RemapScreen::Close() {
  if (!IsOpen()) return;
  // The box goes first, since this also ends a Listen that is still waiting. The handlers of
  // closed run last, when IsOpen is already false.
  CloseBox();
  screen->SetActive(false);
  SceneObject::Destroy(std::exchange(screen, nullptr).Get());
  closed();
}

void RemapScreen::OnFrame() {
  if (!IsOpen()) return;
  // A new version means that the names or signs of the controls have changed, so the rows are
  // written again.
  if (labelsVersion != ControllerInput::LabelsVersion()) ShowBindings();
  Show(clearButton, std::ranges::any_of(rows, [this](const Row& row) { return IsSelected(row); }));
}

// The flight's actions, then those of the screens, two in a line.
void RemapScreen::BuildList(const Area& area) {
  rows.clear();
  Area list = Build::ScrollList(area).content;
  for (const bool ofScreens : {false, true}) {
    Build::Heading(list.Top(0.45f), ofScreens ? "tRIonScreens" : "tRIinFlight");
    const std::vector<Slot> slots = SlotsOf(ofScreens);
    // With an odd number of slots the last line is half empty: five slots take three lines, the
    // fifth at the left.
    for (size_t i = 0; i < slots.size(); i += 2) {
      const std::vector<Area> sides = list.Top(Theme::Get().sizes.row).Columns(2);
      for (size_t side = 0; side < 2 && i + side < slots.size(); ++side) BuildRow(sides[side], slots[i + side]);
    }
  }
}

void RemapScreen::BuildRow(const Area& area, Slot slot) {
  const auto listen = [this, slot] { AskForButton(slot); };
  SceneObject& row = Build::Row(area, {.text = NameOfSlot(slot), .atRight = " "}, {this, listen}).Object();
  // The sign gets no action, so it shows only what ShowBindings gives it. It has to be a direct
  // child of the row, because IsSelected compares its parent with the selected object.
  rows.push_back({slot, PadSign::Create(Area(row, area.Size()).Inside({0.15f, 0}).Right(1.7f))});
}

void RemapScreen::ShowBindings() {
  labelsVersion = ControllerInput::LabelsVersion();
  for (const auto& [slot, sign] : rows) {
    const Binding* const binding = map.Find(slot, page);
    if (sign) sign->Show(binding ? std::optional(ControllerInput::LabelOf(*binding, slot.dir)) : std::nullopt);
  }
  const bool lacksPad = page == InputSource::pad && !ControllerInput::HaveAttachedJoystick();
  Write(note, lacksPad ? Trl::Get("tRInoGamepad") : "");
  screen->Broadcast(UiMessage::ContentsChanged);
}

// The last choice is the main one. Keys and pads start on it, unless it is a danger.
void RemapScreen::ShowBox(const std::string& text, const std::vector<Choice>& choices, FrameLook main) {
  // Whatever box is open gives way, and its listening ends with it.
  CloseBox();
  engine::TapGuard::Raise();  // whoever has pressed the new button twice answers nothing
  Area holder(Build::Spot(Area(*screen, screenSize), "Box"), screenSize);
  box = holder.Object();
  box->Place().SetLocalPosition({0, 0, -2});
  Area window = Build::Window(holder, {9, 5.2f}, "tRItitle");
  Build::BackKey(window, {this, &RemapScreen::CloseBox});
  const std::vector<Area> places = window.Bottom(Theme::Get().sizes.button, 0.3f).Columns(int(choices.size()));
  for (size_t i = 0; i < choices.size(); ++i) {
    // The callback is copied, as the list of choices is gone by the time a button is pressed. The
    // box closes before the callback runs, because that may open the next one, as Take does when
    // it refuses a map.
    const auto choose = [this, chosen = choices[i].chosen] {
      CloseBox();
      chosen();
    };
    const FrameLook look = i + 1 == choices.size() ? main : FrameLook::normal;
    const Face face{.text = choices[i].text, .look = look, .isWayOn = choices.size() == 1};
    const MUI_click_Effect& button = Build::Button(places[i], face, {this, choose});
    // A dangerous choice is skipped, so the start stays on the one before it: for a reset, that is
    // cancelling.
    if (look != FrameLook::danger) ControllerSelectionWindow::StartOn(button);
  }
  timeLeft = Build::Bar(window.Bottom(Theme::Get().sizes.bar));
  timeLeft->Object().SetActive(false);
  Build::Paragraph(window, text);
  HearPad(*box);
}

void RemapScreen::CloseBox() {
  listening.Stop();
  if (box) box->SetActive(false);
  SceneObject::Destroy(std::exchange(box, nullptr).Get());
}

void RemapScreen::ClearSlot(Slot slot) {
  // The change is made on a copy, so that the present map is untouched if Take refuses it.
  ControllerMap without = map;
  without.Clear(slot, page);
  Take(without);
}

void RemapScreen::ClearSelected() {
  for (const Row& row : rows)
    if (IsSelected(row)) return ClearSlot(row.slot);
}

bool RemapScreen::IsSelected(const Row& row) const {
  const auto* const window = row.sign ? row.sign->Object().GetUpwards<ControllerSelectionWindow>() : nullptr;
  return window && window->GetSelectedObject() == row.sign->Object().Parent();
}

// The box of this while is for fingers only.
void RemapScreen::AskForButton(Slot slot) {
  std::string text = Trl::GetFormat("tRIpressControl", Accent(NameOfSlot(slot)));
  if (page == InputSource::pad && ControllerInput::IsPadTheKeyboard()) text += "\n" + KeysOfThePad();
  ShowBox(text, {{"tRIclear", {this, [this, slot] { ClearSlot(slot); }}}, {"tRIcancel", {}}});
  // ShowBox has just cleared this flag through HearPad. It is set again here, so that the box
  // ignores the pad and the press reaches Listen alone.
  for (auto* const window : box->GetAllBelow<ControllerSelectionWindow>()) window->checkOpenRemapScreen = true;
  for (const MUI_click_Effect* const button : box->GetAllBelow<MUI_click_Effect>())
    button->Object().GetOrAdd<ControllerSelectable>().disableSelection = true;
  timeLeft->Object().SetActive(true);
  // This has to follow ShowBox, which stops the former routine and builds the bar that Listen runs
  // on.
  listening = Run(Listen(slot));
}

// A whole press: what is still held from before is none, and what is held afterwards would act at once.
Routine RemapScreen::Listen(Slot slot) {
  // Unscaled time lets the wait run out even while the game's time stands still.
  const double end = engine::Time::Unscaled() + kListeningSeconds;
  std::optional<Binding> pressed;
  for (bool wasQuiet = false; engine::Time::Unscaled() < end && timeLeft;) {
    timeLeft->SetValue(float((end - engine::Time::Unscaled()) / kListeningSeconds));
    const std::optional<Binding> now = PressedOn(page, IsAxisAction(slot.action));
    if (!now && pressed) break;
    // A button held since the opening leaves wasQuiet false and is ignored until a frame without
    // any press. The next press is kept, later ones do not replace it, and its release ends the
    // loop. If the time runs out first, a press that was kept is still offered.
    if (wasQuiet && !pressed) pressed = now;
    wasQuiet = wasQuiet || !now;
    co_await engine::NextFrame();
  }
  // The routine lets go of its own handle first, since CloseBox stops whatever routine the handle
  // holds.
  listening = {};
  CloseBox();
  if (!pressed || !IsOpen()) co_return;
  // The direction is stored relative to the slot's side. For the slot with dir -1, a push to -1
  // gives 1 and a push to 1 gives -1, which turns the axis round; a slot with dir 1 keeps the
  // sign.
  pressed->direction *= slot.dir;
  Offer(slot, *pressed);
}

void RemapScreen::Offer(Slot slot, const Binding& binding) {
  ControllerMap wanted = map;
  wanted.Bind(slot, binding);
  std::vector<std::string> others;
  for (const eAction other : map.Clashes(slot, binding)) others.push_back(TextsOf(other).name);
  // An unplayable map goes to Take as well, which explains the refusal, so the player is not asked
  // about a swap that would be turned down.
  if (others.empty() || !wanted.IsPlayable()) return Take(wanted);
  ShowBox(Trl::GetFormat("tRIalreadyUsed", Accent(Listed(others))),
          {{"tRIcancel", {}}, {"tRIreplace", {this, [this, wanted] { Take(wanted); }}}});
}

void RemapScreen::Take(const ControllerMap& wanted) {
  if (!wanted.IsPlayable()) return ShowBox(Trl::Get("tRIneeded"), {{"tUI_OK", {}}});
  map = wanted;
  // The new map is in use before it is stored, so a failure to store is only logged and the
  // bindings still apply for now.
  map.Use();
  if (!map.Store()) engine::Log::Error("The controls could not be stored");
  changed();
  ShowBindings();
}

void RemapScreen::AskToReset() {
  ShowBox(Trl::Get("tRIresetQuestion"),
          {{"tRIcancel", {}}, {"tRIreset", {this, [this] { Take(ControllerMap::Defaults()); }}}}, FrameLook::danger);
}

}  // namespace game
