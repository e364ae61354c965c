#include "ui/builders/BuildParts.h"

#include "graphics/MeshRenderer.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "ui/layout/KeepOnScreen.h"

namespace game::parts {

float EmOf(Letters size) {
  const Theme::Texts& texts = Theme::Get().texts;
  return std::array{texts.label, texts.row, texts.title, texts.mainButton}[size_t(size)];
}

SceneObject& Child(const Area& area, std::string_view name, float depth) {
  SceneObject& object = SceneObject::CreateInactive(name, &area.Object());
  object.SetLayer(engine::Layers::kMui);
  object.Place().SetLocalPosition({area.Center(), depth});
  KeepOnScreen* const screen = area.Anchor() == Vec2(0) ? nullptr : object.GetUpwards<KeepOnScreen>();
  if (screen) screen->Keep(object, area.Anchor());
  return object;
}

MeshRenderer& Show(SceneObject& object, MeshPtr mesh, MaterialPtr material) {
  MeshRenderer& renderer = object.Add<MeshRenderer>();
  renderer.mesh = std::move(mesh);
  renderer.SetMaterial(std::move(material));
  return renderer;
}

BoxCollider& Touchable(SceneObject& object, Vec2 size) {
  BoxCollider& box = object.Add<BoxCollider>();
  box.SetSize({glm::max(size, Vec2(Sizes().leastTouch)), 0});
  return box;
}

}  // namespace game::parts
