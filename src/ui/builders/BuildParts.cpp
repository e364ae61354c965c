/*
 * Holds the steps that the builders share. Child makes an inactive object at the centre of an
 * area; Show, Touchable, Navigable and SelectAs then add to it what is seen, touched or reached by
 * a pad. The caller switches it on when it is complete.
 */
#include "ui/builders/BuildParts.h"

#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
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
  // An area anchored to the middle needs no keeping; others are handed to the nearest KeepOnScreen
  // above, if there is one.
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

ControllerSelectionWindow& Navigable(SceneObject& window) {
  ControllerSelectionWindow& navigation = window.GetOrAdd<ControllerSelectionWindow>();
  navigation.showActionIconOnSelection = true;
  return navigation;
}

void SelectAs(SceneObject& control, const Area& own, const Area& whole) {
  // The selection area is measured in the control's own units, so its scale is divided out: on a
  // slider stretched by 4, a row 6 wide becomes 1.5.
  const Vec2 scale(control.Place().LocalScale());
  control.GetOrAdd<ControllerSelectable>().area =
      Bounds::Around(Vec3((whole.Center() - own.Center()) / scale, 0), Vec3(whole.Size() / scale, 0));
}

}  // namespace game::parts
