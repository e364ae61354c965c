// Registers a template "LOCATIONS/<kind>" for every kind of place that can be flown in, and "TOWNS/<kind>" for its
// towns.
#include "scene/Templates.h"
#include "scenery/ground/Location.h"
#include "scenery/models/ModelMaterials.h"
#include "scenery/places/BuildPlace.h"
#include "scenery/places/PlacePictures.h"

namespace game::places {
namespace {

// A place without an entry still gets its Location, weather and sky; each other part is built only
// if its member is there. PlacePictures goes to places with a "sky" and needs only the kind, since
// it reads the data again when it is created.
void BuildLocation(SceneObject& top, eLocation kind) {
  const PlaceData place = PlaceData::Of(kind);
  auto& location = top.Add<Location>();
  location.location = kind;
  location.terrain = bool(place["height"]);
  if (place["sky"]) top.Add<PlacePictures>().kind = kind;
  BuildWeather(top, place);
  BuildSky(top, place);
  if (place["clouds"]) BuildClouds(top, place);
  if (place["asteroids"]) BuildAsteroids(top, place["asteroids"]);
  if (location.terrain) BuildLand(top, place, engine::NameOf(kind));
  if (place["guards"]) BuildGuards(top, place);
}

// Registration is a side effect of setting this constant, which nothing reads. The builders
// capture `kind` by value because they are called after the loop has ended.
[[maybe_unused]] const bool locationsAreRegistered = [] {
  for (const eLocation kind : engine::ValuesOf<eLocation>()) {
    if (kind == eLocation::planet || kind == eLocation::asteroidsBelt) continue;  // these are only on the map
    const std::string& name = engine::NameOf(kind);
    engine::Templates::Register("LOCATIONS/" + name, [kind](SceneObject& top) { BuildLocation(top, kind); });
    engine::Templates::Register("TOWNS/" + name, [kind](SceneObject& top) { BuildTown(top, PlaceData::Of(kind)); });
  }
  return true;
}();

}  // namespace

// The new object takes the layer of its parent as it is now; a later change of the parent's layer
// is not followed here. The renderer is returned so that the caller can go on to place or adjust
// the object.
MeshRenderer& AddShown(SceneObject& parent, std::string_view name, MeshPtr mesh, MaterialPtr material) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.SetLayer(parent.Layer());
  auto& renderer = object.Add<MeshRenderer>();
  renderer.mesh = std::move(mesh);
  renderer.SetMaterial(std::move(material));
  return renderer;
}

// A model that is not in the store still gives a placed object, but without a mesh, so callers can
// use the result unchecked.
SceneObject& AddModel(SceneObject& parent, const std::string& model, MaterialPtr paint, Vec3 position, float yaw) {
  const Model* const found = ModelStore::Get().Find(model);
  SceneObject& object = AddShown(parent, model, found ? found->mesh : nullptr, std::move(paint)).Object();
  object.Place().SetLocalPosition(position);
  object.Place().SetLocalEuler({0, yaw, 0});
  return object;
}

// The alpha of all three colours is replaced by kSatin, so any alpha passed in is lost.
MaterialPtr MakePaint(std::string name, engine::Color first, engine::Color second, engine::Color accent) {
  ModelMaterials::Get();  // it gives the shader its plates
  auto paint = std::make_shared<engine::Material>("hull", std::move(name));
  paint->SetColor("_Color1", first.WithAlpha(kSatin));
  paint->SetColor("_Color2", second.WithAlpha(kSatin));
  paint->SetColor("_Color3", accent.WithAlpha(kSatin));
  paint->SetFloat("uWear", 0.35f);
  return paint;
}

// Positions are relative to the track. The result keeps their order, which is the only way to tell
// the points apart, as they share one name.
std::vector<engine::Ref<SceneObject>> AddWaypoints(SceneObject& track, std::span<const Vec3> positions) {
  std::vector<engine::Ref<SceneObject>> points;
  for (const Vec3 position : positions)
    points.emplace_back(SceneObject::Create("Point", &track))->Place().SetLocalPosition(position);
  return points;
}

}  // namespace game::places
