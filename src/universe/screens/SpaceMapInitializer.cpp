/*
 * Builds the picture of the current star system anew at each enabling, below a single object that
 * is thrown away and made again. OnEnable walks the system's places and sends each to the method
 * for its kind: belts, signs for wormholes and asteroids, or bodies, which may bring a ring and a
 * name. Places and sizes are asked of MapLayout, so that has to be arranged for the system
 * beforehand. Names take their room there one by one, in the order of the list. At the end the
 * lines of the galaxy's map are brought up to date.
 */
#include "universe/screens/SpaceMapInitializer.h"

#include "editor/graph/model/LogicEditorManager.h"
#include "scenery/space/PlanetPictures.h"
#include "scenery/space/RingsCreator2.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/galaxy/UniverseCreator.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/UniverseStarmap.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kBeltWidth = 1.2f;
constexpr float kOrbitRoom = 0.3f;  // the line itself is drawn thinner
// Depths: what is farther away is drawn first.
constexpr float kLines = 0.9f, kStarDepth = 0.8f, kBodies = 0.7f, kRings = 0.69f, kSigns = 0.65f, kLabels = 0.6f;
constexpr Color kWormhole = Color::Hex(0xB48CFF), kWormholeDisc = Color::Hex(0x2A1650, 0.9f);
constexpr Color kRocks = Color::Hex(0xA89880);

// A flat ring round the star. Rings are built in their own plane and turned into that of the map.
SceneObject& RingRoundStar(SceneObject& parent, std::string_view name, float depth) {
  // The scale works before the turn. The turn by -90 round x brings the ring's own z onto the
  // map's vertical, so squeezing z makes an ellipse that is lower than it is wide. The caller
  // still has to add the ring and set a material.
  SceneObject& object = SceneObject::Create(name, &parent);
  object.SetLayer(parent.Layer());
  object.Place().SetLocalPosition({0, 0, depth});
  object.Place().SetLocalEuler({-90, 0, 0});
  object.Place().SetLocalScale({1, 1, MapLayout::Flattening()});  // the map is seen from the side
  object.Add<MeshRenderer>();
  return object;
}

}  // namespace

BEHAVIOUR_TABLE(SpaceMapInitializer) {}

void SpaceMapInitializer::OnEnable() {
  // The old objects go at once, so old and new ones are not there side by side.
  if (parent) SceneObject::DestroyNow(parent.Get());
  parent = SceneObject::Create("Planets", &Object());
  parent->SetLayer(Object().Layer());
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  // Without a system or places the new parent stays empty: there is no star either, and the
  // galaxy's lines are left as they were.
  if (!ss || ss->loc.empty()) return;
  AddStar();
  for (const SpaceLocationPtr& place : ss->loc) {
    // Belts are told by their location before the icon is looked at, so one without an icon is
    // still drawn.
    if (place->location == eLocation::asteroidsBelt) {
      AddBelt(*place);
      continue;
    }
    if (place->icon == eSpaceLocationIcon::none) continue;
    // This stands before the orbit, so a hidden wormhole leaves no empty orbit line behind.
    if (place->IsWormhole() && !SpaceMap::CanShowWormholes()) continue;
    if (place->orbit) AddOrbit(*place);
    if (place->IsWormhole() || place->icon == eSpaceLocationIcon::asteroids) {
      AddSign(*place);
    } else {
      AddBody(*place);
    }
  }
  UpdateWormholeConnestions();
}

void SpaceMapInitializer::AddStar() {
  const StarSystem& ss = *SpaceMap::GetCurrentStarSystem();
  MapShapes::Star(*parent, {0, 0, kStarDepth}, MapLayout::StarRadius(), ss.starColor);
}

void SpaceMapInitializer::AddBelt(const SpaceLocation& belt) {
  SceneObject& object = RingRoundStar(*parent, "Belt", kLines);
  auto& ring = object.Add<RingsCreator2>();
  // The belt lies evenly about its orbit: a radius of 5 gives a ring from 4.4 to 5.6.
  ring.innerRadius = MapLayout::OrbitRadius(belt.distance) - kBeltWidth / 2;
  ring.outerRadius = ring.innerRadius + kBeltWidth;
  ring.Init();
  constexpr float kRocksPerUnit = 7;
  const auto dust = std::make_shared<engine::Material>("map_belt");
  // The last two numbers count rocks along the outer edge and across the belt, both rounded to
  // whole ones. With an outer radius of 5.6 they are 246 and 8. They depend on the belt's size, so
  // each belt has its own material.
  dust->SetVector("uRing", Vec4(ring.innerRadius / ring.outerRadius, 1,
                                std::round(2 * engine::kPi * ring.outerRadius * kRocksPerUnit),
                                std::round(kBeltWidth * kRocksPerUnit)));
  object.Get<MeshRenderer>()->SetMaterial(dust);
}

void SpaceMapInitializer::AddOrbit(const SpaceLocation& planet) {
  SceneObject& object = RingRoundStar(*parent, "Orbit", kLines);
  auto& ring = object.Add<RingsCreator>();
  ring.innerRadius = MapLayout::OrbitRadius(planet.distance) - kOrbitRoom / 2;
  ring.outerRadius = ring.innerRadius + kOrbitRoom;
  ring.Init();
  // All orbits share this material, made at the first one. It keeps the theme's line colour of
  // that moment.
  static const MaterialPtr line = [] {
    auto material = std::make_shared<engine::Material>("map_orbit");
    material->SetColor(Theme::Get().colours.line);
    return material;
  }();
  object.Get<MeshRenderer>()->SetMaterial(line);
}

void SpaceMapInitializer::AddBody(const SpaceLocation& body) {
  const MaterialPtr picture = PlanetPictures::Get(engine::NameOf(body.icon));
  // A body without a picture gets neither ring nor name, though OnEnable has already drawn its
  // orbit.
  if (!picture) return;
  const Vec3 place = MapLayout::PlaceOf(body);
  const float radius = MapLayout::RadiusOf(body);
  MapShapes::Picture(*parent, engine::NameOf(body.icon), place + Vec3(0, 0, kBodies),
                     2 * radius / PlanetPictures::kRadius, picture);
  if (body.HasRing()) AddRing(body);
  AddLabel(body, SpaceLocationUtility::GetLabel(body), Theme::Get().colours.secondText);
}

void SpaceMapInitializer::AddRing(const SpaceLocation& planet) {
  struct Look {
    Color color;
    float inner, outer;  // in radii of the planet
    Vec3 turn;
    float density;
  };
  static const std::map<eRing, Look> looks{{eRing::saturn, {Color::Hex(0xD8C2A0), 1.32f, 2.1f, {-18, 0, 16}, 1}},
                                           {eRing::uran, {Color::Hex(0xA8D4E0), 1.55f, 1.75f, {0, 20, -62}, 0.8f}},
                                           {eRing::random, {Color::Hex(0xC8BCA8), 1.35f, 1.95f, {-20, 30, -40}, 1}}};
  // at() throws for a kind that has no row above, so a new kind of ring needs one there.
  const Look& look = looks.at(planet.GetRing());
  SceneObject& object = SceneObject::Create("Ring", parent.Get());
  object.SetLayer(parent->Layer());
  object.Place().SetLocalPosition(MapLayout::PlaceOf(planet) + Vec3(0, 0, kRings));
  object.Place().SetLocalEuler(look.turn);
  // The table's radii count in planets, and this scale turns them into units of the map: saturn's
  // 2.1 round a planet of radius 0.5 reaches 1.05.
  object.Place().SetLocalScale(MapLayout::RadiusOf(planet));
  auto& renderer = object.Add<MeshRenderer>();
  auto& ring = object.Add<RingsCreator2>();
  ring.segments = 64;
  ring.innerRadius = look.inner;
  ring.outerRadius = look.outer;
  ring.Init();
  const auto material = std::make_shared<engine::Material>("planet_ring");
  material->SetColor(look.color);
  material->SetVector("uRing", Vec4(look.inner / look.outer, 0, 0, 0));
  material->SetFloat("_Density", look.density);
  // This comes after the values from the table, so what it sets on the material is what stays.
  if (planet.GetRing() == eRing::random) UniverseCreator::UpdateRingMaterial(planet, *material);
  renderer.SetMaterial(material);
}

void SpaceMapInitializer::AddSign(const SpaceLocation& place) {
  SceneObject& sign = SceneObject::Create(engine::NameOf(place.icon), parent.Get());
  sign.SetLayer(parent->Layer());
  // ZoomMap resizes tagged objects just two levels below the map, which "Planets" and this sign
  // are. A deeper parent would make the sign grow with the map.
  sign.SetTag(ZoomMap::kSign);
  sign.Place().SetLocalPosition(MapLayout::PlaceOf(place) + Vec3(0, 0, kSigns));
  sign.Place().SetLocalScale(MapLayout::SignScale());
  if (!place.IsWormhole()) {
    MapShapes::Icon(sign, "Planets/planet_asteroids", Vec3(0), 0.42f, kRocks);
    return;
  }
  const std::string name = SpaceLocationUtility::GetLabel(place);
  const Color color = kWormhole.WithAlpha(name.empty() ? 0.6f : 1);  // faint while nobody knows where it leads
  MapShapes::Disc(sign, {0, 0, 0.001f}, 0.74f, kWormholeDisc);
  MapShapes::Icon(sign, "map/wormhole", Vec3(0), 0.48f, color);
  AddLabel(place, name, color);
}

// The name hangs on the edge of what it names, so it stays beside that at every zoom.
void SpaceMapInitializer::AddLabel(const SpaceLocation& place, const std::string& text, Color color) {
  // Leaving here, before room is taken, keeps nameless places from pushing other names aside.
  if (text.empty()) return;
  SceneObject& holder = SceneObject::Create("Name", parent.Get());
  holder.SetLayer(parent->Layer());
  holder.SetTag(ZoomMap::kSign);
  Text3D& label = MapShapes::Label(holder, Vec3(0), text, color);
  label.format.anchor = engine::TextAnchor::middleCenter;
  const Vec2 way = MapLayout::TakeRoomForName(place, MapShapes::SizeOfLabel(text));
  const Vec3 toEdge = engine::Normalized(Vec3(way, 0)) * (place.IsWormhole() ? 0 : MapLayout::RadiusOf(place));
  holder.Place().SetLocalPosition(MapLayout::PlaceOf(place) + toEdge + Vec3(0, 0, kLabels));
  holder.Place().SetLocalScale(MapLayout::SignScale());
  // The holder moves with the edge while the offset keeps its size on the screen. For a way of 2
  // to the right, a radius of 0.5 and a scale of 2, the edge is at 1 and the offset is 1. At a
  // scale of 4 the edge is at 2 and the name at 3, still 1 away from it.
  label.Place().SetLocalPosition(Vec3(way, 0) - toEdge * MapLayout::Scale());
}

void SpaceMapInitializer::UpdateWormholeConnestions() {
  // In the editor every link is shown, otherwise those already jumped. The loop changes only
  // stored colours, so one Repaint after it is enough for all.
  for (const WormholePtr& link : SpaceMap::GetWormholesList())
    UniverseStarmap::SetWormholeVisible(*link, LogicEditorManager::IsValid() || JumpedWormholes::Has(link));
  UniverseStarmap::Repaint();
}

}  // namespace game
