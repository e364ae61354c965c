/*
 * Once a frame, looks for a press that has just begun and stores the path of the object under it
 * in the shared static `last`, which keeps its value until the next press. A press over nothing
 * sets it to "".
 */
#include "hasty/PressWitness.h"

#include "input/Input.h"
#include "physics/Physics.h"
#include "scene/SceneObject.h"
#include "ui/common/MUI_Input.h"

namespace hasty {

using engine::Input;

BEHAVIOUR_TABLE(PressWitness) {
  table.Order(-200);  // before the press does anything
}

namespace {

std::string PathOf(const engine::SceneObject& object) {
  return (object.Parent() ? PathOf(*object.Parent()) + ">" : "") + object.GetName();
}

}  // namespace

std::string PressWitness::PathUnder(engine::Vec2 pixel) {
  engine::RayHit hit;
  return game::MUI_Input::FindUnder(pixel, hit) ? PathOf(*hit.object) : "";
}

void PressWitness::OnFrame() {
  const auto touches = Input::ScreenTouches();
  const auto began = std::ranges::find(touches, Input::Phase::began, &Input::Touch::phase);
  if (began != touches.end()) last = PathUnder(began->position);
  // The mouse counts only while no touch is reported, so a finger on the screen takes precedence.
  if (touches.empty() && Input::MouseWentDown()) last = PathUnder(Input::MousePosition());
}

}  // namespace hasty
