/*
 * Turns the screen with the device, as far as the four switches allow. OnStart logs where the
 * object sits, keeps it across scenes and adjusts once; after that, OnFrame adjusts only when the
 * device's orientation has changed.
 */
#include "ui/layout/spare/MUI_AutoRotation1.h"

#include "base/Log.h"

namespace game {

BEHAVIOUR_TABLE(MUI_AutoRotation1) {
  table.Fields<&MUI_AutoRotation1::landscapeRight, &MUI_AutoRotation1::landscapeLeft, &MUI_AutoRotation1::portrait,
               &MUI_AutoRotation1::portraitUpsideDown>();
}

void MUI_AutoRotation1::OnStart() {
  std::string path = Object().GetName();
  // Parents go in front: "Button" in "Panel" gives "Panel/Button".
  for (const SceneObject* above = Object().Parent(); above; above = above->Parent())
    path = above->GetName() + "/" + path;
  engine::Log::Error("autoRotation on object " + path);
  Object().KeepAcrossScenes();
  Adjust();
}

void MUI_AutoRotation1::OnFrame() {
  if (engine::Orientation::OfDevice() != orientation) Adjust();
}

void MUI_AutoRotation1::Adjust() {
  using Way = engine::Orientation::Way;
  // Stored even if that way is not allowed, so that OnFrame doesn't try again in every frame.
  orientation = engine::Orientation::OfDevice();
  const bool isAllowed =
      (orientation == Way::portrait && portrait) || (orientation == Way::portraitUpsideDown && portraitUpsideDown) ||
      (orientation == Way::landscapeLeft && landscapeLeft) || (orientation == Way::landscapeRight && landscapeRight);
  if (isAllowed && engine::Orientation::OfScreen() != orientation) engine::Orientation::SetOfScreen(orientation);
}

}  // namespace game
