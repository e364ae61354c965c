/*
 * Hands a camera's right and up axes to all shaders as global vectors; ForestLightEvaluation calls
 * it each frame for a moving camera.
 */
#include "scenery/forest/TreeCameraUpdate.h"

#include "graphics/Material.h"

namespace game {

BEHAVIOUR_TABLE(TreeCameraUpdate) {}

void TreeCameraUpdate::Publish(const engine::Transform& camera) {
  static const engine::Name kRight("_CameraRight"), kUp("_CameraUp");
  engine::Material::SetGlobalVector(kRight, camera.Right());
  engine::Material::SetGlobalVector(kUp, camera.Up());
}

}  // namespace game
