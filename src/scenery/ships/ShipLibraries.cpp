/*
 * Builds the libraries from which big ships are put together, and equips a ship to use them. A
 * library is a template with groups of sections, walls for their torn ends and a BigShipBuilder.
 * BuildLibrary fills it in one of three ways: from the groups that the catalogue lists, or, for a
 * model without such a list, by cutting it in two, with one cut for aliens and another for
 * outposts. Furnish writes the path of the library into CreateBigShip, which finds it there by
 * name, and adds FitToHull to follow up.
 */
#include "scenery/ships/ShipLibraries.h"

#include "graphics/MeshRenderer.h"
#include "scene/Templates.h"
#include "scenery/models/ModelCatalogue.h"
#include "scenery/models/ModelObject.h"
#include "scenery/models/ModelStore.h"
#include "scenery/models/PieceRenderer.h"
#include "scenery/ships/BigShipBuilder.h"
#include "scenery/ships/BigShipSlot.h"
#include "scenery/ships/CreateBigShip.h"
#include "scenery/ships/FitToHull.h"
#include "scenery/ships/GlowingWall.h"
#include "scenery/ships/ModelPieces.h"
#include "scenery/ships/SparePlaces.h"
#include "universe/docking/DockingTrigger.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

constexpr std::string_view kLibraries = "LIBRARIES";

// How wide and high a model is near a depth.
engine::Bounds CrossSection(const engine::Mesh& mesh, float z, float within) {
  engine::Bounds bounds;
  for (const Vec3 corner : mesh.positions)
    if (std::abs(corner.z - z) <= within) bounds.Add(corner);
  return bounds;
}

// Kept in the library, beside its groups.
SceneObject& CreateWall(SceneObject& library, const engine::Bounds& opening, float share) {
  SceneObject& wall = SceneObject::Create("Torn wall", &library);
  SceneObject& model = CreateModel("broken", "player", &wall);
  // The wall is scaled to a share of the opening: at 0.92, a model 10 wide gets a scale of 3.68
  // for an opening 40 wide.
  const Vec3 fit = opening.Size() * share / model.Get<MeshRenderer>()->mesh->GetBounds().Size();
  // Depth takes the smaller scale, so a wide, low opening does not stretch the wall along the
  // ship.
  model.Place().SetLocalScale({fit.x, fit.y, std::min(fit.x, fit.y)});
  // Only the height follows the opening; sideways the wall stays on the axis of the section.
  model.Place().SetLocalPosition(engine::kUp * opening.Center().y);
  model.Add<GlowingWall>();
  return wall;
}

BigShipSlot& AddEnd(SceneObject& section, eShipSlotType end, Vec3 at) {
  SceneObject& point =
      SceneObject::Create(end == eShipSlotType::front ? Sections::kFrontSlot : Sections::kBackSlot, &section);
  // The point gets no turn of its own, at either end.
  point.Place().SetLocalPosition(at);
  auto& slot = point.Add<BigShipSlot>();
  slot.slotType = end;
  return slot;
}

void AddGroups(SceneObject& library, const ShipLibrary& listed) {
  constexpr float kEndDepth = 3, kWallShare = 0.92f;
  for (const auto& [name, models] : listed.groups) {
    SceneObject& group = SceneObject::Create(name, &library);
    for (const std::string& model : models) {
      SceneObject& piece = ModelPieces::Create(model, group);
      const float length = ModelStore::Get().Recipes().Find(model)->length;
      if (length == 0) continue;  // an add-on
      AddSparePlaces(piece, SpareFaces::topAndBottom);
      const engine::Mesh& mesh = *piece.Get<MeshRenderer>()->mesh;
      // A section reaches from its origin forward: with a length of 30 its back end is at z = 0
      // and its front end at 30. Each end gets a wall cut to its own outline.
      for (const auto& [end, z] : {std::pair(eShipSlotType::back, 0.0f), std::pair(eShipSlotType::front, length)})
        AddEnd(piece, end, engine::kForward * z).damagedWall =
            CreateWall(library, CrossSection(mesh, z, kEndDepth), kWallShare);
    }
  }
}

// The plane in which a model without sections breaks.
struct Cut {
  Vec3 at, toFront;
  // A point right on the plane belongs to the back, so no point falls to both halves or to none.
  bool IsInFront(Vec3 point) const { return glm::dot(point - at, toFront) > 0; }
};

SceneObject& CreateHalf(SceneObject& library, const std::string& model, const Cut& cut, bool front) {
  // Each half is the one piece in its group, under the names that CreateBigShip asks for by
  // default.
  SceneObject& half = ModelPieces::Create(model, SceneObject::Create(front ? "_Front" : "_Back", &library));
  // Counted down, because removing a child moves up those after it.
  for (int i = half.ChildCount() - 1; i >= 0; --i)
    if (cut.IsInFront(half.Child(i)->Place().LocalPosition()) != front) SceneObject::DestroyNow(half.Child(i));

  engine::MeshPtr& mesh = half.Get<MeshRenderer>()->mesh;
  // The half gets its own copy before triangles are dropped, as the model's mesh may be in use
  // elsewhere. The corners all stay, so the indices remain valid.
  mesh = std::make_shared<engine::Mesh>(*mesh);
  for (std::vector<uint32_t>& kept : mesh->submeshes) {
    const std::vector<uint32_t> all = std::exchange(kept, {});
    for (size_t i = 0; i + 2 < all.size(); i += 3) {
      // A triangle goes whole to the side of its middle: corners at z = -1, 2 and 5 have their
      // middle at 2, in front of a cut at 0. The edge of the break is thus jagged, but nothing is
      // doubled or lost.
      const Vec3 middle = (mesh->positions[all[i]] + mesh->positions[all[i + 1]] + mesh->positions[all[i + 2]]) / 3.0f;
      if (cut.IsInFront(middle) == front) kept.insert(kept.end(), {all[i], all[i + 1], all[i + 2]});
    }
  }
  half.Get<PieceRenderer>()->farMesh = mesh;  // from afar only its shader is simpler
  return half;
}

void AddAlienHalves(SceneObject& library, const std::string& model) {
  constexpr float kCoreDepth = 20, kCoreShare = 0.4f;
  for (const bool front : {false, true}) {
    SceneObject& half = CreateHalf(library, model, {Vec3(0), engine::kForward}, front);
    AddSparePlaces(half, SpareFaces::all);
    // The torn end of the front half is its back, and the other way round.
    AddEnd(half, front ? eShipSlotType::back : eShipSlotType::front, Vec3(0)).damagedWall =
        CreateWall(library, CrossSection(*half.Get<MeshRenderer>()->mesh, 0, kCoreDepth), kCoreShare);
  }
}

// The hangar is torn off upward; the rock sinks away with the rest.
void AddOutpostHalves(SceneObject& library, const std::string& model) {
  // Front here means x below -24: at x = -30 the product is -6 * -1 = 6, so the point is in front;
  // at x = 0 it is -24, so it is behind.
  constexpr Cut kCut{{-24, 0, 0}, {-1, 0, 0}};
  const RockShape rock{.radii = {165, 105, 145}, .splits = 3, .rough = 0.3f, .flat = 0.4f, .seed = 5};
  for (const bool front : {false, true}) {
    SceneObject& half = CreateHalf(library, model, kCut, front);
    AddSparePlaces(half, SpareFaces::top);
    // No wall is set, so a break here shows just the explosion.
    AddEnd(half, front ? eShipSlotType::back : eShipSlotType::front, kCut.at);
    // Only the back half carries the rock, whose middle lies at y = -105 * 0.4 - 4 = -46.
    if (!front) ModelPieces::CreateRock(rock, half).Place().SetLocalPosition({0, -rock.radii.y * rock.flat - 4, 0});
  }
}

bool BuildLibrary(std::string_view name, SceneObject& library) {
  const auto ship = engine::EnumByName<eShip>(name);
  const CatalogueEntry* const entry = ship ? ModelCatalogue::Get().Find(int(*ship)) : nullptr;
  // Names that are no ship, and ships without a catalogue entry, have no library.
  if (!entry) return false;
  const bool alien = ModelStore::Get().Recipes().Find(entry->model)->alien;
  if (const ShipLibrary* listed = ModelCatalogue::Get().Library(int(*ship))) {
    AddGroups(library, *listed);
  } else if (alien) {
    AddAlienHalves(library, entry->model);
  } else {
    AddOutpostHalves(library, entry->model);
  }
  // The builder sits on the library's top object, where CreateBigShip looks for it.
  library.Add<BigShipBuilder>().stationBuilderModules = ModelPieces::AddDecorator(library, alien);
  return true;
}

// The catalogue's places are those on one finished ship, whose middle is its origin.
Vec3 BowOf(const ModelRecipe& assembly) {
  const ModelRecipes& recipes = ModelStore::Get().Recipes();
  float length = 0, last = 0;
  // After the loop `last` holds the length of the front section, as sections are listed from the
  // back.
  for (const std::string& section : assembly.sections) length += last = recipes.Find(section)->length;
  // Sections of 20, 20 and 30 make a ship of 70 that reaches to z = 35, so its front section
  // begins at 35 - 30 = 5. A model without sections gives 0.
  return engine::kForward * (length / 2 - last);
}

[[maybe_unused]] const bool hasLibraries = (engine::Templates::RegisterFolder(kLibraries, BuildLibrary), true);

}  // namespace

void ShipLibraries::Furnish(SceneObject& top, eShip ship) {
  const CatalogueEntry* const entry = ModelCatalogue::Get().Find(int(ship));
  if (!entry) return;
  const ShipLibrary* const listed = ModelCatalogue::Get().Library(int(ship));
  // Added before FitToHull, which needs the hull that this one makes.
  auto& create = top.Add<CreateBigShip>();
  create.creatorPath = fmt::format("{}/{}", kLibraries, engine::NameOf(ship));
  // A ship without a list is made of its two halves alone, with no middles between them.
  create.length = listed ? listed->fewestMiddles : 0;
  create.lengthMax = listed ? listed->mostMiddles : 0;

  auto& fit = top.Add<FitToHull>();
  fit.bowInCatalogue = BowOf(*ModelStore::Get().Recipes().Find(entry->model));
  // The dock and the place where ships stand in it move with the bow; a ship without a dock has
  // nothing to move.
  if (const auto* dock = top.GetBelow<DockingTrigger>(engine::Search::all))
    fit.onBow = {dock->Object(), dock->dockedPosition};
}

}  // namespace game
