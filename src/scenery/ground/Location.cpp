#include "scenery/ground/Location.h"

#include "base/Log.h"
#include "graphics/Material.h"
#include "scene/Templates.h"
#include "scenery/forest/TreeCollision.h"
#include "scenery/places/PlacePictures.h"

namespace game {

BEHAVIOUR_TABLE(Location) {
  table.Fields<&Location::location, &Location::terrain, &Location::beachSize>();
}

engine::SceneObject* Location::GetLocationPrefab(eLocation kind) {
  if (pairs.empty()) FillPairs();
  const auto found = pairs.find(kind);
  return found == pairs.end() ? nullptr : engine::Templates::Find("LOCATIONS/" + found->second);
}

void Location::FillPairs() {
  for (const engine::SceneObject* const prefab : engine::Templates::All("LOCATIONS")) {
    const auto* const place = prefab->Get<Location>();
    if (!place || pairs.emplace(place->location, prefab->GetName()).second) continue;
    engine::Log::Warning(
        fmt::format("{} is a second template for {}", prefab->GetName(), engine::NameOf(place->location)));
  }
}

void Location::OnCreate() {
  instance = this;
  TreeCollision::Reset();  // or the trees of the last planet would hurt in empty space
  PlacePictures::ForgetOtherThan(location);
}

void Location::OnStart() {
  engine::Material::SetGlobalFloat("_beachSize", std::clamp(beachSize, 0.1f, 1.0f));
}

}  // namespace game
