/*
 * Turns catalogue ids into working parts of stations by adding components to the given object.
 * FurnishBuilder equips the three builders with a decorator, mesh merging and their lists of
 * pieces; FurnishModule gives a module the sector component of its style and the name of its
 * model. Both return false for an id that is not theirs. The rock for bases without terrain is
 * registered here as a template.
 */
#include "economy/stations/StationTemplates.h"

#include "economy/stations/StationBuilder_A.h"
#include "economy/stations/StationBuilder_B.h"
#include "economy/stations/StationBuilder_G.h"
#include "economy/stations/StationModule.h"
#include "economy/stations/StationSector.h"
#include "economy/stations/Station_B_Sector.h"
#include "economy/stations/Station_G_Sector.h"
#include "graphics/MeshRenderer.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scene/Templates.h"
#include "scenery/models/MergeMesh.h"
#include "scenery/models/ModelCatalogue.h"
#include "scenery/models/NoMergeMesh.h"
#include "scenery/ships/ModelPieces.h"
#include "scenery/space/RemoveBigAsteroids.h"

namespace game {
namespace {

using engine::SceneObject;

// The pieces of a group, kept in an inactive object of the builder. Shots and ships stop at them.
StationBuilder::Pieces SolidPieces(SceneObject& top, eShip builder, const std::string& group) {
  SceneObject& store = SceneObject::CreateInactive(group, &top);
  StationBuilder::Pieces pieces;
  // The catalogue's order is kept, and the builders rely on it: they pick separators, centers and
  // hubs by index.
  for (const std::string& model : ModelCatalogue::Get().StationPieces(int(builder), group)) {
    SceneObject& piece = ModelPieces::Create(model, store);
    piece.SetLayer(engine::Layers::kHull);
    // StationRoom also measures a piece by this collider; without it the piece would seem to take
    // up no room.
    piece.Add<engine::MeshCollider>().SetMesh(piece.Get<engine::MeshRenderer>()->mesh);
    pieces.emplace_back(piece);
  }
  return pieces;
}

// The lists of pieces are left to the caller, as they are not needed before the first Build.
template <class Builder>
Builder& AddStationBuilder(SceneObject& top) {
  auto& builder = top.Add<Builder>();
  builder.stationBuilderModules = ModelPieces::AddDecorator(top);
  top.Add<MergeMesh>().useUV2 = true;
  return builder;
}

// The modules of a style have the ids that follow its builder's.
bool AddSectorOfStyle(SceneObject& top, eShip ship) {
  using enum eSpaceStationModule;
  // In the order of the ship ids, since the enum's own values have gaps: the id right after the
  // builder's gives index 0, farm, and the next gives clothes_factory. The list must be as long as
  // the run of ids up to the landing hangar.
  constexpr std::array kRingSectors = {farm,     clothes_factory, lab,     electronic,    toolshop,
                                       military, shipyard,        habitat, landing_hangar};
  if (ship > eShip::station_A_builder && ship <= eShip::station_A_landing_hangar) {
    top.Add<StationSector>().sectorType = kRingSectors[size_t(ship) - size_t(eShip::station_A_builder) - 1];
  } else if (ship > eShip::station_B_builder && ship <= eShip::station_B_landing_hangar) {
    top.Add<Station_B_Sector>();
  } else if (ship > eShip::station_G_builder && ship <= eShip::station_G_landing_hangar) {
    top.Add<Station_G_Sector>();
  } else {
    // Nothing has been added to the object at this point.
    return false;
  }
  return true;
}

void BuildAsteroidBase(SceneObject& top) {
  top.Add<RemoveBigAsteroids>();  // the field begins within this rock, and would stand in modules and before hangars
  // The fixed seed gives each base the same rock.
  const RockShape shape{.radii = {820, 420, 820}, .splits = 4, .rough = 0.2f, .flat = 0.2f, .seed = 11};
  SceneObject& rock = ModelPieces::CreateRock(shape, top);
  // Follows from the shape: 0.2 of 420 is 84, so the rock sinks by 84.5. Change the radii or flat
  // and this moves along.
  rock.Place().SetLocalPosition({0, -shape.radii.y * shape.flat - 0.5f, 0});
  rock.SetLayer(engine::Layers::kGround);
  rock.Add<engine::MeshCollider>().SetMesh(rock.Get<engine::MeshRenderer>()->mesh);
}

// The constant exists only so that the registration runs while statics are initialised; the comma
// expression makes its value true.
[[maybe_unused]] const bool hasAsteroidBase = (engine::Templates::Register("Asteroid_Base", BuildAsteroidBase), true);

}  // namespace

bool StationTemplates::FurnishBuilder(SceneObject& top, eShip ship) {
  if (ship == eShip::station_A_builder) {
    auto& builder = AddStationBuilder<StationBuilder_A>(top);
    builder.separator = SolidPieces(top, ship, "separator");
    builder.centers = SolidPieces(top, ship, "centers");
    builder.corridors = SolidPieces(top, ship, "corridors");
  } else if (ship == eShip::station_B_builder) {
    auto& builder = AddStationBuilder<StationBuilder_B>(top);
    builder.starts = SolidPieces(top, ship, "starts");
    builder.ends = SolidPieces(top, ship, "ends");
  } else if (ship == eShip::station_G_builder) {
    // The four hubs must come as first, middle, last and lone, the order of GroundHub.
    AddStationBuilder<StationBuilder_G>(top).hubs = SolidPieces(top, ship, "hubs");
  } else {
    return false;
  }
  return true;
}

bool StationTemplates::FurnishModule(SceneObject& top, eShip ship) {
  const CatalogueEntry* const entry = ModelCatalogue::Get().Find(int(ship));
  // The entry is checked first, so an id missing from the catalogue leaves the object without a
  // sector component.
  if (!entry || !AddSectorOfStyle(top, ship)) return false;
  top.Add<StationModule>().model = entry->model;
  // The builder merges meshes, but a module must stay separate to be destroyed by itself.
  top.Add<NoMergeMesh>();
  return true;
}

}  // namespace game
