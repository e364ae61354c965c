/*
 * Sets up the camera and the touchable objects for the tests of controls, and links the messages
 * that controls send by name to the methods of the witness that notes them.
 */
#include "ui/UiStage.h"

#include "graphics/Camera.h"

namespace game {

BEHAVIOUR_TABLE(Witness) {
  table.Operation<&Witness::Down>("Down");
  table.Operation<&Witness::Up>("Up");
  table.Operation<&Witness::Click>("Click");
  table.Operation<&Witness::Number>("Number");
  table.Operation<&Witness::Value>("Value");
  table.Operation<&Witness::Flag>("Flag");
  table.Operation<&Witness::Text>("Text");
  table.Operation<&Witness::Plain>("Plain");
}

UiStage::UiStage() {
  camera = Build::UiCamera();
  game.Step();
}

SceneObject& UiStage::Add(std::string_view name, Vec2 center, Vec2 size, SceneObject* parent) {
  SceneObject& object = SceneObject::Create(name, parent);
  object.SetLayer(engine::Layers::kMui);
  // A child lies in the plane of its parent, while an object without one is put at depth 10
  // itself.
  object.Place().SetLocalPosition({center, parent ? 0 : 10});
  auto& renderer = object.Add<MeshRenderer>();
  renderer.mesh = SlicedMesh::Frame(size);
  renderer.SetMaterial(Theme::FrameMaterial(FrameKind::row));
  object.Add<BoxCollider>().SetSize({size, 0});
  return object;
}

}  // namespace game
