/*
 * Sends a message named by callbackFunction to callbackObject and shows or hides things by the
 * answer left in it. UpdateShow does this on enabling, from OnFrame and on request. A negative
 * answer destroys the object if destroyIfNotShow is set; otherwise the target is switched, or the
 * colliders and renderers at and below its own object. Those that were switched off are
 * remembered, so that only they are switched on again.
 */
#include "scenery/behaviours/ShowWhenScriptCondition.h"

#include "graphics/Renderer.h"
#include "physics/Collider.h"
#include "scene/Time.h"
#include "ui/layout/MUI_setup_Anchor.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(ShowWhenScriptCondition) {
  table.Fields<&ShowWhenScriptCondition::target, &ShowWhenScriptCondition::callbackObject,
               &ShowWhenScriptCondition::callbackFunction, &ShowWhenScriptCondition::callbackParam,
               &ShowWhenScriptCondition::destroyIfNotShow, &ShowWhenScriptCondition::checkDelaySec>();
  table.Operation<&ShowWhenScriptCondition::UpdateShowCondition>("UpdateShowCondition");
  table.Operation<&ShowWhenScriptCondition::UpdateShowCondition>("OnPrepareScreenshot");
}

bool ShowWhenScriptCondition::IsVisibleCondition() const {
  if (!callbackObject) return false;
  // `ret` starts as false, so a message that nobody answers hides the object.
  ShowWhenScriptConditionResult result{.param = callbackParam};
  callbackObject->Send(engine::Name(callbackFunction), result);
  return result.ret;
}

void ShowWhenScriptCondition::OnCreate() {
  // Lets an unwanted object go already on creation; in other cases the first check waits for
  // OnEnable.
  if (destroyIfNotShow && !IsVisibleCondition()) UpdateShow(false);
}

void ShowWhenScriptCondition::OnStart() {
  // Lies in the future by the delay: with 3 seconds, OnFrame first checks a little over 3.2
  // seconds after the start.
  lastCheckTime = engine::Time::Now() + checkDelaySec;
}

void ShowWhenScriptCondition::OnFrame() {
  if (engine::Time::Now() - lastCheckTime <= 0.2) return;
  lastCheckTime = engine::Time::Now();
  UpdateShow(false);
}

void ShowWhenScriptCondition::UpdateShow(bool fromEnabling) {
  const bool isVisible = IsVisibleCondition();
  if (!isVisible && destroyIfNotShow) {
    SceneObject::Destroy(target ? target.Get() : &Object());
    // Stops further checks by OnFrame while the object waits for its removal.
    SetEnabled(false);
    return;
  }
  if (target) {
    target->SetActive(isVisible);
  } else {
    EnableCollidersAndRenderers(isVisible, fromEnabling);
  }
}

void ShowWhenScriptCondition::EnableCollidersAndRenderers(bool enable, bool fromEnabling) {
  // The same answer again needs no work, except on enabling, when the parts are gathered anew.
  if (!fromEnabling && enable == currEnabled) return;
  currEnabled = enable;
  // Must come before the search below, which skips parts that are off: those still hidden from
  // last time would be missed and their record lost.
  ResetDisabled();
  if (enable) return;
  const auto disable = [this](const auto& parts, auto& disabled) {
    for (auto* const part : parts) {
      // What was already off isn't recorded, so showing the object later doesn't switch it on.
      if (!part->IsEnabled() || !IsOwn(*part)) continue;
      part->SetEnabled(false);
      disabled.push_back(*part);
    }
  };
  disable(Object().GetAllBelow<engine::Collider>(engine::Search::all), disabledColliders);
  disable(Object().GetAllBelow<engine::Renderer>(engine::Search::all), disabledRenderers);
}

bool ShowWhenScriptCondition::IsOwn(const engine::Component& part) const {
  // Climbs from the part to this object, which isn't tested itself; a condition found on the way
  // has charge of the part.
  for (const SceneObject* object = &part.Object(); object && object != &Object(); object = object->Parent())
    if (object->Get<ShowWhenScriptCondition>()) return false;
  return true;
}

void ShowWhenScriptCondition::ResetDisabled() {
  for (const auto& collider : disabledColliders)
    if (collider) collider->SetEnabled(true);
  for (const auto& renderer : disabledRenderers) {
    if (!renderer) continue;
    const MUI_setup_Anchor* const anchor = renderer->Object().Get<MUI_setup_Anchor>();
    // A renderer whose anchor has hideOnStart stays off, but is forgotten like the others.
    if (!anchor || !anchor->hideOnStart) renderer->SetEnabled(true);
  }
  disabledColliders.clear();
  disabledRenderers.clear();
}

}  // namespace game
