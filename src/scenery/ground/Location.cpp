#include "scenery/ground/Location.h"

#include "graphics/Material.h"
#include "scene/Templates.h"
#include "scenery/forest/TreeCollision.h"
#include "scenery/places/PlaceData.h"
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

// Each template bears the name of its kind, and none need be built to know that.
void Location::FillPairs() {
  for (const eLocation kind : engine::ValuesOf<eLocation>())
    if (PlaceData::Of(kind)) pairs.emplace(kind, engine::NameOf(kind));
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
