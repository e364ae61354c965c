/*
 * Explores the focused window breadth first: each control reached is selected in turn and the pad
 * pressed in four directions, until nothing new turns up or a goal is selected. The walk can
 * record its steps as pairs, and following those backwards tells which controls lead back to the
 * first one. UnreachedByPad holds the result against the colliders that a finger could click,
 * while SelectByPad and ChooseByPad use the same walk to get to one control. The walk plays the
 * real game, so it moves the selection and takes game time.
 */
#include "PadWalk.h"

#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "physics/Collider.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_ClippedScroll_Bar.h"

namespace game {
namespace {

using engine::GameDriver;
using engine::PadElement;
using Reached = std::vector<Ref<SceneObject>>;
using Steps = std::vector<std::pair<Ref<SceneObject>, Ref<SceneObject>>>;  // from, to

// Gives the window that has the focus, or null if there is none.
ControllerSelectionWindow* WakePad(GameDriver& game) {
  game.Step(4);  // what has just opened selects its first control
  // Pressed only while the game does not count the pad as its input yet; a needless press could
  // move the selection before the walk begins.
  if (!ControllerInput::HaveUIInputFromJoystick()) game.PressPad(PadElement::down);
  game.StepSeconds(0.3);  // as a player does who reads before pressing
  return ControllerSelectionWindow::GetFocusWindow();
}

// Where a press leads from a control. A slider keeps its value.
SceneObject* StepFrom(GameDriver& game, ControllerSelectionWindow& window, SceneObject& control, PadElement direction) {
  // Left and right may change a slider instead of moving on, so its value is noted first and put
  // back after the press. The walk thus leaves settings as it found them.
  const Ref<MUI_Slider> slider = control.Get<MUI_Slider>();
  const float value = slider ? slider->GetVal() : 0;
  // Set anew for each direction, as the press before may have moved the selection elsewhere.
  window.SetSelection(&control);
  game.PressPad(direction);
  game.Step();
  if (slider && slider->GetVal() != value) slider->SetVal(value);
  return window.GetSelectedObject();
}

// Tries each direction from each control that it gets to, until the goal is selected.
Reached Walk(GameDriver& game, ControllerSelectionWindow& window, const std::function<bool(SceneObject&)>& isGoal,
             Steps* steps = nullptr) {
  // An empty result means that the window had nothing selected to start from.
  if (!window.GetSelectedObject()) return {};
  Reached reached = {window.GetSelectedObject()};
  if (isGoal(*reached.front())) return reached;
  // The list is also the queue: it grows while the loop runs, so it is read by index, which stays
  // valid when push_back moves the elements.
  for (size_t i = 0; i < reached.size(); ++i) {
    for (const PadElement direction : {PadElement::down, PadElement::right, PadElement::up, PadElement::left}) {
      // A control may be gone by the time its turn comes; then nothing is pressed and the step
      // leads to null.
      const Ref<SceneObject> next = reached[i] ? StepFrom(game, window, *reached[i], direction) : nullptr;
      // Noted before known controls are skipped: a step back to one of them is just what the
      // search for a way back needs.
      if (steps) steps->emplace_back(reached[i], next);
      if (!next || std::ranges::find(reached, next) != reached.end()) continue;
      reached.push_back(next);
      if (isGoal(*next)) return reached;
    }
  }
  // Reached only without a goal: the selection returns to where it began. When a goal was found it
  // stays selected, and ChooseByPad relies on that.
  window.SetSelection(reached.front().Get());
  game.Step();  // a list that scrolls back takes a press of that frame away
  return reached;
}

// Collects the controls from which the goal can be reached, by following the steps backwards. With
// steps A to B, B to A and B to C, the goal A yields A and B; C is left out, since no step leads
// from it.
Reached WithWayTo(const Ref<SceneObject>& goal, const Steps& steps) {
  Reached found = {goal};
  for (size_t i = 0; i < found.size(); ++i)
    for (const auto& [from, to] : steps)
      if (to == found[i] && std::ranges::find(found, from) == found.end()) found.push_back(from);
  return found;
}

// A click needs a component that handles it and a collider that is on, or off only because a list
// has scrolled the control away.
bool FingerCanClick(const Collider& collider) {
  const SceneObject& object = collider.Object();
  const auto* const list = object.GetUpwards<MUI_ClippedScroll>();
  const auto takesClick = [](const Component* part) { return part->GetKind().HasOperation(UiMessage::Click); };
  const auto* const effect = object.Get<MUI_click_Effect>();
  if (effect && effect->IsDisabled()) return false;
  const auto* const tuning = object.Get<ControllerSelectable>();
  if (tuning && tuning->IsDisabledIfColliderVisible()) return false;  // that one lies over it
  const Renderer* const drawing = object.Get<Renderer>();
  // A finger could scroll such a control into view, so it counts although its collider is off. If
  // its renderer is off too, it is hidden for some other reason and does not count.
  const bool isScrolledAway = list && list->IsClippedOutChild(&object) && (!drawing || drawing->IsEnabled());
  return (collider.IsEnabled() || isScrolledAway) && !object.Get<MUI_ClippedScroll_Bar>() &&
         std::ranges::any_of(object.Components(), takesClick);
}

}  // namespace

std::vector<std::string> UnreachedByPad(GameDriver& game) {
  ControllerSelectionWindow* const window = WakePad(game);
  if (!window) return {"(no window has the pad)"};
  Steps steps;
  // No control is ever the goal here, so the walk goes on until it has tried them all.
  const Reached reached = Walk(
      game, *window, [](SceneObject&) { return false; }, &steps);
  const Reached free = reached.empty() ? reached : WithWayTo(reached.front(), steps);
  std::vector<std::string> missed;
  for (const Ref<SceneObject>& control : reached)
    if (control && std::ranges::find(free, control) == free.end())
      missed.push_back("(no way back from " + control->GetName() + ")");
  for (const Collider* const collider : window->Object().GetAllBelow<Collider>()) {
    SceneObject& control = collider->Object();
    const auto* const tuning = control.Get<ControllerSelectable>();
    // A control with an action of its own is clicked by a button of the pad and needs no way to
    // it.
    if (!FingerCanClick(*collider) || (tuning && tuning->action != eAction::none)) continue;
    if (std::ranges::find(reached, Ref<SceneObject>(control)) == reached.end()) missed.push_back(control.GetName());
  }
  return missed;
}

bool SelectByPad(GameDriver& game, std::string_view control) {
  // The whole name or the whole text must match; a part of it is not enough.
  const auto isGoal = [control](SceneObject& object) {
    return object.GetName() == control ||
           std::ranges::any_of(object.GetAllBelow<Text3D>(), [&](const Text3D* text) { return text->text == control; });
  };
  ControllerSelectionWindow* const window = WakePad(game);
  // Walk also returns controls when it did not find the goal, so the selected one is tested once
  // more.
  return window && !Walk(game, *window, isGoal).empty() && isGoal(*window->GetSelectedObject());
}

bool ChooseByPad(GameDriver& game, std::string_view control) {
  if (!SelectByPad(game, control)) return false;
  game.PressPad(PadElement::south);
  // Gives the press some frames to take effect before the caller looks.
  game.Step(4);
  return true;
}

std::string SelectedByPad() {
  const ControllerSelectionWindow* const window = ControllerSelectionWindow::GetFocusWindow();
  return window && window->GetSelectedObject() ? window->GetSelectedObject()->GetName() : "";
}

}  // namespace game
