/*
 * Turns models and the anchors of their recipes into trees of objects, and registers these trees
 * as templates. Create makes the piece and then a child for each anchor it knows, so that builders
 * can find the places by name or by component. The libraries of elements are built from the
 * catalogue, one for humans and one for aliens, and AddDecorator hands one of them to a station
 * builder. Rocks take a path of their own: their mesh is generated and then roughened on top.
 */
#include "scenery/ships/ModelPieces.h"

#include "base/Xorshift.h"
#include "graphics/MeshRenderer.h"
#include "scene/Templates.h"
#include "scenery/models/ModelCatalogue.h"
#include "scenery/models/ModelObject.h"
#include "scenery/models/ModelStore.h"
#include "scenery/ships/BigShipSlot.h"
#include "scenery/ships/SparePlaces.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Templates;
using engine::Vec3;
using SlotSize = StationSlot::eStationSlotSize;

constexpr const char* kElements = "ELEMENTS/Human";
constexpr const char* kAlienElements = "ELEMENTS/Alien";

// What the kinds of slot in recipes stand for.
struct AddonKind {
  std::string_view inRecipe, name;
  eShipSlotType type;
};
// Two kinds in recipes may lead to the same slot: a tower stands where a topA add-on does.
constexpr AddonKind kAddonKinds[] = {{"topA", "_Slot_Top_A", eShipSlotType::top_A},
                                     {"tower", "_Slot_Top_A", eShipSlotType::top_A},
                                     {"topB", "_Slot_Top_B", eShipSlotType::top_B},
                                     {"sideA", "_Slot_Side_A", eShipSlotType::side_A},
                                     {"sideB", "_Slot_Side_B", eShipSlotType::side_B}};
constexpr std::pair<std::string_view, SlotSize> kElementKinds[] = {{"gun", SlotSize::cannon_big},
                                                                   {"gun2", SlotSize::cannon_small},
                                                                   {"small", SlotSize::cannon_small},
                                                                   {"antenna", SlotSize::antena}};

SceneObject& AddPoint(SceneObject& piece, std::string_view name, const ModelPlace& place) {
  SceneObject& point = SceneObject::Create(name, &piece);
  point.Place().SetLocalPosition(place.at);
  point.Place().SetLocalEuler(place.turn);
  return point;
}

void AddElementSlot(SceneObject& piece, SlotSize size, const ModelPlace& place) {
  auto& slot = AddPoint(piece, "Place", place).Add<StationSlot>();
  slot.slotType = StationSlot::eStationSlotType::slot;
  slot.slotSize = size;
}

// A kind that none of the tables knows adds nothing.
void AddRecipeSlot(SceneObject& piece, std::string_view kind, const ModelPlace& place) {
  if (kind == "next") AddPoint(piece, "_Slot", place);
  for (const auto& [inRecipe, size] : kElementKinds)
    if (inRecipe == kind) AddElementSlot(piece, size, place);
  for (const AddonKind& addon : kAddonKinds) {
    // Of side places just those with x of 0 or more get a slot: one at x = 12 does, its twin at
    // -12 does not. Top places are taken on both sides.
    const bool isMirroredLater = kind.starts_with("side") && place.at.x < 0;
    if (addon.inRecipe == kind && !isMirroredLater)
      AddPoint(piece, addon.name, place).Add<BigShipSlot>().slotType = addon.type;
  }
}

SlotSize SizeOfTurret(const std::string& model) {
  // Any other model name counts as a small turret.
  return model == "turret_big" ? SlotSize::cannon_big : SlotSize::cannon_small;
}

void AddAnchorPoints(SceneObject& piece, const ModelAnchors& anchors) {
  for (const auto& [kind, places] : anchors.slots)
    for (const ModelPlace& place : places) AddRecipeSlot(piece, kind, place);
  for (const auto& [size, place] : anchors.decorations) {
    // The index of a name is used as the enum value, so kSizeNames has to keep the order of
    // eStationSlotSize. Unknown names are skipped.
    const auto named = std::ranges::find(StationSlot::kSizeNames, size);
    if (named != StationSlot::kSizeNames.end())
      AddElementSlot(piece, SlotSize(named - StationSlot::kSizeNames.begin()), place);
  }
  // The place of a turret is a matrix: column 3 is its position, column 2 the way it looks and
  // column 1 its up. Points take angles, hence the conversion.
  for (const auto& [model, place] : anchors.turrets)
    AddElementSlot(piece, SizeOfTurret(model),
                   {Vec3(place[3]), engine::ToEuler(engine::LookAlong(Vec3(place[2]), Vec3(place[1])))});
  for (const auto& engine : anchors.engines)
    AddPoint(piece, ModelPieces::kNozzle, {engine.at}).Place().SetLocalScale(engine.radius);
}

// The level top of a rock gets its pattern from above, and is lit as if it had facets, too.
void RoughenTop(engine::Mesh& rock, float radius) {
  constexpr float kTilt = 0.35f;
  // The fixed seed gives a rock the same top each time it is made.
  engine::Xorshift draws(0x9E3779B9);
  // Normals are taken in threes, one triangle at a time, so triangles must not share corners.
  for (size_t first = 0; first + 2 < rock.normals.size(); first += 3) {
    // Only faces that look almost straight up are changed; the first corner speaks for all three.
    if (rock.normals[first].y < 0.999f) continue;
    // A draw of 0.9 tilts the normal by 0.4 * 0.35 = 0.14 to the side, before it is brought back
    // to length 1.
    const Vec3 tilted = engine::Normalized({(draws.Float() - 0.5f) * kTilt, 1, (draws.Float() - 0.5f) * kTilt});
    for (size_t i = first; i < first + 3; ++i) {
      // One normal for all three corners makes the triangle look flat.
      rock.normals[i] = tilted;
      // Seen from above, the pattern runs from the middle outward: with a radius of 165, a corner
      // at x = 82.5 gets 0.5.
      rock.uv[i] = engine::Vec2(rock.positions[i].x, rock.positions[i].z) / radius;
    }
  }
}

// Turrets come from the systems of ships, all else is only a model.
SceneObject& AddElement(SceneObject& library, SlotSize size, const std::string& model, bool alien) {
  // Only the big size differs between aliens and humans. A size without a system, or a system
  // without a template, falls through to the plain model.
  const char* const system = size == SlotSize::cannon_small ? "SYSTEMS/turret_small"
                             : size == SlotSize::cannon     ? "SYSTEMS/turret_medium"
                             : size != SlotSize::cannon_big ? nullptr
                             : alien                        ? "SYSTEMS/launcher"
                                                            : "SYSTEMS/turret_big";
  const SceneObject* const turret = system ? Templates::Find(system) : nullptr;
  return turret ? SceneObject::Copy(*turret, &library) : CreatePieceModel(model, library);
}

void BuildElements(SceneObject& library, bool alien) {
  for (size_t size = 0; size < StationSlot::kSizes; ++size)
    for (const std::string& model : ModelCatalogue::Get().Elements(StationSlot::kSizeNames[size]))
      AddElement(library, SlotSize(size), model, alien).Add<StationSlot>().slotSize = SlotSize(size);
}

// Registered while statics are initialised, so nothing has to call this file before the templates
// are looked up.
[[maybe_unused]] const bool hasPieceTemplates = [] {
  Templates::Register(kElements, [](SceneObject& top) { BuildElements(top, false); });
  Templates::Register(kAlienElements, [](SceneObject& top) { BuildElements(top, true); });
  Templates::RegisterFolder("PIECES", [](std::string_view model, SceneObject& top) {
    ModelPieces::Create(std::string(model), top);
    return true;
  });
  Templates::RegisterFolder("ARMED_PIECES", [](std::string_view model, SceneObject& top) {
    // The spare places are added to the piece itself, which stays the first child of the template,
    // as Find expects.
    AddSparePlaces(ModelPieces::Create(std::string(model), top), SpareFaces::top);
    return true;
  });
  return true;
}();

}  // namespace

SceneObject& ModelPieces::Create(const std::string& name, SceneObject& parent) {
  const Model* const model = ModelStore::Get().Find(name);
  // A turret is not shown as a model: it becomes a bare mount with one slot of its size, to be
  // filled like those on larger pieces.
  if (model && model->recipe->IsTurret()) {
    SceneObject& mount = SceneObject::Create(name, &parent);
    AddElementSlot(mount, SizeOfTurret(name), {});
    return mount;
  }
  SceneObject& piece = CreatePieceModel(name, parent);
  // A name that the store does not know yields a piece without places.
  if (model) AddAnchorPoints(piece, model->anchors);
  return piece;
}

const SceneObject* ModelPieces::Find(const std::string& model, bool armed) {
  const SceneObject* const holder = Templates::Find((armed ? "ARMED_PIECES/" : "PIECES/") + model);
  // The template is a holder, and the piece that Create hung below it is its first child.
  return holder ? holder->Child(0) : nullptr;
}

SceneObject& ModelPieces::CreateRock(const RockShape& shape, SceneObject& parent) {
  SceneObject& rock = SceneObject::Create("Rock", &parent);
  auto& renderer = rock.Add<engine::MeshRenderer>();
  renderer.mesh = std::make_shared<engine::Mesh>();
  AddRock(*renderer.mesh, shape);
  // Needs the normals and corners that AddRock has just made.
  RoughenTop(*renderer.mesh, shape.radii.x);

  renderer.SetMaterial(std::make_shared<engine::Material>("rock", "rock"));
  // A radius of 25 gives 1, one of 100 gives 2.
  renderer.GetMaterial()->SetFloat("uK", std::sqrt(shape.radii.x) / 5);  // a finer pattern for a larger rock
  return rock;
}

StationBuilder_Modules& ModelPieces::AddDecorator(SceneObject& owner, bool alien) {
  auto& decorator = owner.Add<StationBuilder_Modules>();
  decorator.addons = Templates::Find(alien ? kAlienElements : kElements);
  return decorator;
}

}  // namespace game
