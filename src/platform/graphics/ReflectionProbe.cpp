/*
 * Draws the surroundings into a cube texture through a camera that lives only during the call,
 * then hands the cube to the shaders as a global texture.
 */
#include "graphics/ReflectionProbe.h"

#include "graphics/Camera.h"
#include "scene/SceneObject.h"

namespace engine {

COMPONENT_TABLE(ReflectionProbe) {
  table.Fields<&ReflectionProbe::size, &ReflectionProbe::near, &ReflectionProbe::far, &ReflectionProbe::layers,
               &ReflectionProbe::background>();
  table.Operation<&ReflectionProbe::RenderNow>("RenderNow");
}

void ReflectionProbe::RenderNow() {
  // The cube is kept between calls and replaced when `size` has changed.
  if (!cube_ || cube_->Size() != size) cube_ = std::make_shared<CubeTexture>(size, true);
  Camera& camera = Object().Add<Camera>();
  camera.SetEnabled(false);  // it draws in this call only
  camera.near = near;
  camera.far = far;
  camera.layers = layers;
  camera.background = background;
  camera.RenderNow(*cube_);
  cube_->Publish();
  SceneObject::DestroyNow(&camera);
  Material::SetGlobalTexture("_Reflection", cube_);
}

}  // namespace engine
