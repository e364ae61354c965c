/*
 * Builds one material for each ware from an icon atlas and hands it out by the ware's number. The
 * builder is registered as a template; GetIcon copies that template when there is no instance yet,
 * and OnCreate records the copy and keeps it across scenes.
 */
#include "economy/trade/WareIcons.h"

#include "graphics/Atlas.h"
#include "scene/Templates.h"
#include "ui/services/Theme.h"

namespace game {
namespace {

void BuildWareIcons(SceneObject& top) {
  std::vector<MaterialPtr>& icons = top.Add<WareIcons>().icons;
  const engine::Atlas* const atlas = engine::Atlas::Find("icons");
  // Icons are added in the order of the enum, because GetIcon uses the ware's number as the index.
  // Without an atlas the list stays empty and GetIcon returns null.
  for (int ware = 0; atlas && ware < int(eWare::num); ++ware) {
    const Vec4 place = atlas->Place("IconAtlas/eWare/" + engine::NameOf(eWare(ware)));
    const MaterialPtr& icon = icons.emplace_back(std::make_shared<engine::Material>(*Theme::IconMaterial()));
    icon->SetTextureScale({place.x, place.y});
    icon->SetTextureOffset({place.z, place.w});
  }
}

[[maybe_unused]] const bool iconsRegistered = (engine::Templates::Register(WareIcons::kTemplate, BuildWareIcons), true);

}  // namespace

BEHAVIOUR_TABLE(WareIcons) {
  table.Fields<&WareIcons::icons>();
}

void WareIcons::OnCreate() {
  instance = this;
  Object().KeepAcrossScenes();
}

MaterialPtr WareIcons::GetIcon(eWare w) {
  if (!instance) SceneObject::Copy(*engine::Templates::Find(kTemplate));
  return instance && size_t(w) < instance->icons.size() ? instance->icons[size_t(w)] : nullptr;
}

}  // namespace game
