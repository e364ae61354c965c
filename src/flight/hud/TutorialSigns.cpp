/*
 * Builds a panel of pad or key signs for each tutorial step that has any, and shows at most one of
 * them. ShowStep only notes the step and a deadline; OnLateFrame decides each frame whether the
 * panel is seen, and hangs it below the message bubble.
 */
#include "flight/hud/TutorialSigns.h"

#include "flight/pad/ControllerInput.h"
#include "flight/pad/PadSign.h"
#include "graphics/MeshRenderer.h"
#include "scene/Time.h"
#include "ui/builders/Build.h"
#include "ui/common/Show.h"
#include "ui/game/Message.h"

namespace game {

BEHAVIOUR_TABLE(TutorialSigns) {
  table.Order(1);  // the hint has its size by then
}

namespace {

constexpr float kLessonRow = 0.56f, kLessonWidth = 4.5f, kLessonMargin = 0.1f;

SceneObject* BuildLesson(const Area& area, const std::vector<eAction>& actions) {
  if (actions.empty()) return nullptr;
  // Two actions give a height of 2 * 0.56 + 2 * 0.1 = 1.32.
  const Area place = area.At({0, 1}, {kLessonWidth, kLessonRow * float(actions.size()) + 2 * kLessonMargin});
  SceneObject& panel = Build::Spot(place, "Lesson");
  Area rows(panel, place.Size());
  Build::Frame(rows, FrameKind::row, FrameLook::hint);
  rows = rows.Inside(kLessonMargin);
  for (const eAction action : actions) {
    Area row = rows.Top(kLessonRow, 0);
    PadSign::Create(row.Left(1.7f), action);
    Build::Label(row, "tAI_" + engine::NameOf(action));
  }
  panel.SetActive(false);
  return &panel;
}

}  // namespace

TutorialSigns& TutorialSigns::Create(const Area& area) {
  using enum eAction;
  // The index is the step's number in eTutorial: 0 has nothing to press, 3 is lockFighter with
  // Aim. A step added there needs an entry at the same place here, even an empty one.
  const std::vector<eAction> lessons[] = {{},    {FlyHorizontal, FlyVertical},      {Accelerate},
                                          {Aim}, {Aim, ShootPlasma, ShootGunOrIon}, {AutoDock, ControlsHelp}};
  SceneObject& object = Build::Spot(area, "Tutorial signs");
  auto& signs = object.Add<TutorialSigns>();
  instance = signs;
  for (const auto& actions : lessons) signs.panels.emplace_back(BuildLesson(Area(object, area.Size()), actions));
  return signs;
}

const Renderer* TutorialSigns::ShownPlate() {
  if (!instance) return nullptr;
  // The whole hierarchy is asked, since a panel that is switched on is still unseen under a hidden
  // parent.
  for (const Ref<SceneObject>& panel : instance->panels)
    if (panel && panel->IsActiveInHierarchy()) return panel->GetBelow<Renderer>();
  return nullptr;
}

void TutorialSigns::ShowStep(int step, float seconds) {
  shownStep = step;
  // Tutorial passes INFINITY for an unfinished step, so the deadline never comes.
  until = engine::Time::Now() + double(seconds);
}

void TutorialSigns::OnLateFrame() {
  const bool isShown = engine::Time::Now() < until && Message::IsVisible() && ControllerInput::AreSignsOfUse();
  // The initial shownStep of -1 matches no panel.
  for (size_t step = 0; step < panels.size(); ++step) Show(panels[step], isShown && int(step) == shownStep);
  const Renderer* const bubble = isShown && Message::inst->bkg ? Message::inst->bkg->Get<Renderer>() : nullptr;
  if (!bubble) return;
  const Vec3 place = Place().Position();
  // Only the height changes. The margin is scaled because the bounds are in world units: a lower
  // edge at 3 and a scale of 2 give 3 - 0.1 * 2 = 2.8.
  Place().SetPosition({place.x, bubble->WorldBounds().min.y - kLessonMargin * Place().Scale().y, place.z});
}

}  // namespace game
