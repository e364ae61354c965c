/*
 * Unfolds model recipes into one flat list of triangles and into the anchors that go with them. A
 * recipe can use other models as parts and can be an assembly of sections with addons in their
 * slots, so Shape, Anchors and AddTurrets call themselves; a recipe must not contain itself, or
 * they would not end. PartPlaces and AssemblyPieces work out the positions for all of them, which
 * keeps triangles and anchors together. Every model named in a recipe must be found in recipes_.
 */
#include "scenery/models/ModelBuilder.h"

#include "scenery/models/PartShapes.h"

namespace game {
namespace {

using engine::Mat4;
using engine::Vec3;
using engine::Vec4;

Mat4 Moved(Vec3 by) {
  return glm::translate(Mat4(1), by);
}

Vec3 Placed(const Mat4& matrix, Vec3 at) {
  return Vec3(matrix * Vec4(at, 1));
}

ModelPlace Placed(const ModelPlace& outer, const ModelPlace& inner) {
  // A mirrored outer place turns the inner one the other way round the y and z axes.
  const Vec3 turn = outer.mirrored ? inner.Twin().turn : inner.turn;
  // Two mirrors cancel each other out, so the result is mirrored only if exactly one of the two
  // is.
  return {Placed(PlaceMatrix(outer), inner.at),
          engine::ToEuler(engine::FromEuler(outer.turn) * engine::FromEuler(turn)), outer.mirrored != inner.mirrored};
}

void MarkAsMoving(ModelShape& shape) {
  for (ModelTriangle& triangle : shape) triangle.moves = true;
}

// Where all copies of a part stand. The shapes of plain parts are scaled already, models that they use are not.
std::vector<Mat4> PartPlaces(const PartRecipe& part) {
  // Matrices apply from right to left: the part is scaled, turned about its own origin and then
  // moved.
  Mat4 own = Moved(part.at) * glm::mat4_cast(engine::FromEuler(part.turn));
  if (std::holds_alternative<UseRecipe>(part.shape)) own = glm::scale(own, part.scale);
  std::vector<Mat4> places;
  for (int turn = 0; turn < part.turns; ++turn) {
    const float angle = part.firstTurn + part.turnStep * float(turn);
    const Mat4 round = glm::mat4_cast(engine::AngleAxis(angle, part.turnsAroundY ? engine::kUp : engine::kForward));
    for (int copy = 0; copy < part.copies; ++copy) {
      // The copy step comes before the round turn, so each row of copies points along its own
      // turn. With 4 turns, 2 copies and mirror there are 16 places.
      places.push_back(round * Moved(part.copyStep * float(copy)) * own);
      // Mirrors the finished place at x = 0 of the model, not at the middle of the part.
      if (part.mirror) places.push_back(glm::scale(Mat4(1), Vec3(-1, 1, 1)) * places.back());
    }
  }
  return places;
}

// Turrets are not carried over here; Anchors gathers them separately through AddTurrets.
void AddAnchors(ModelAnchors& to, const ModelAnchors& from, const ModelPlace& place) {
  const Mat4 matrix = PlaceMatrix(place);
  for (const auto& engine : from.engines) to.engines.push_back({Placed(matrix, engine.at), engine.radius});
  for (const Vec3 gun : from.guns) to.guns.push_back(Placed(matrix, gun));
  for (const auto& lamp : from.lamps) to.lamps.push_back({Placed(matrix, lamp.at), lamp.paint});
  for (const auto& decal : from.decals) {
    // A mirror reverses the sense of rotation, so the roll changes its sign.
    to.decals.push_back({Placed(matrix, decal.at), place.mirrored ? -decal.roll : decal.roll, decal.size});
  }
  for (const auto& [kind, places] : from.slots) {
    for (const ModelPlace& slot : places) to.slots[kind].push_back(Placed(place, slot));
  }
  for (const auto& deco : from.decorations) to.decorations.push_back({deco.size, Placed(place, deco.place)});
}

}  // namespace

Mat4 PlaceMatrix(const ModelPlace& place) {
  const Mat4 turned = Moved(place.at) * glm::mat4_cast(engine::FromEuler(place.turn));
  // The mirror applies first, in the piece's own space, before the turn and the move.
  return place.mirrored ? glm::scale(turned, Vec3(-1, 1, 1)) : turned;
}

ModelShape ModelBuilder::Shape(const ModelRecipe& recipe) const {
  ModelShape model;
  for (const PartRecipe& part : recipe.parts) AddPart(model, part);
  for (const Piece& piece : AssemblyPieces(recipe)) {
    ModelShape shape = Shape(*piece.recipe);
    if (piece.recipe->IsTurret()) MarkAsMoving(shape);
    AddMoved(model, shape, PlaceMatrix(piece.place));
  }
  return model;
}

ModelAnchors ModelBuilder::Anchors(const ModelRecipe& recipe) const {
  ModelAnchors anchors = recipe.anchors;
  for (const Piece& piece : AssemblyPieces(recipe)) {
    // A turret's own anchors turn with it.
    if (!piece.recipe->IsTurret()) AddAnchors(anchors, Anchors(*piece.recipe), piece.place);
  }
  // Starts the list afresh, since AddTurrets walks the whole tree from the top and finds each
  // turret with its full place. It also looks into models used by parts, whose other anchors are
  // not taken over.
  anchors.turrets.clear();
  if (!recipe.IsTurret()) AddTurrets(anchors, recipe, Mat4(1));
  return anchors;
}

void ModelBuilder::AddTurrets(ModelAnchors& anchors, const ModelRecipe& recipe, const Mat4& place) const {
  if (recipe.IsTurret()) {
    anchors.turrets.push_back({recipe.name, place});
    // The walk ends at a turret, so turrets inside it are not listed.
    return;
  }
  for (const PartRecipe& part : recipe.parts) {
    const auto* use = std::get_if<UseRecipe>(&part.shape);
    if (!use) continue;
    for (const Mat4& copy : PartPlaces(part)) AddTurrets(anchors, *recipes_.Find(use->model), place * copy);
  }
  for (const Piece& piece : AssemblyPieces(recipe)) {
    AddTurrets(anchors, *piece.recipe, place * PlaceMatrix(piece.place));
  }
}

void ModelBuilder::AddPart(ModelShape& model, const PartRecipe& part) const {
  ModelShape shape;
  bool moves = part.barrel;
  if (const auto* use = std::get_if<UseRecipe>(&part.shape)) {
    const ModelRecipe& used = *recipes_.Find(use->model);
    shape = Shape(used);
    moves |= used.IsTurret();
    for (ModelTriangle& triangle : shape) {
      // The repaint goes by the letter that the used model ended up with, after any repaints
      // further down.
      const auto paint = use->repaint.find(kPaintLetters[triangle.paint]);
      if (paint != use->repaint.end()) triangle.paint = uint8_t(PaintSlot(paint->second));
      triangle.windows = part.windows.value_or(triangle.windows);
    }
  } else {
    shape = BuildPartShape(part);
    const float area = AreaOf(shape);
    // The mean area of a triangle, taken before the copies are placed: an area of 12 in 24
    // triangles gives 0.5. Used models keep the grain of their own parts.
    for (ModelTriangle& triangle : shape) triangle.grain = area / float(shape.size());
  }
  if (moves) MarkAsMoving(shape);
  for (const Mat4& place : PartPlaces(part)) AddMoved(model, shape, place);
}

std::vector<ModelBuilder::Piece> ModelBuilder::AssemblyPieces(const ModelRecipe& assembly) const {
  float length = 0;
  for (const std::string& section : assembly.sections) length += recipes_.Find(section)->length;
  std::vector<Piece> pieces;
  // Centres the row of sections on z = 0: lengths 4, 6 and 2 put their origins at -6, -2 and 4.
  // Addons do not add to the length.
  float z = -length / 2;
  for (const std::string& name : assembly.sections) {
    const ModelRecipe* section = recipes_.Find(name);
    const ModelPlace place{{0, 0, z}};
    pieces.push_back({section, place});
    for (const auto& [kind, slots] : section->anchors.slots) {
      const auto addon = assembly.addons.find(kind);
      // A slot whose kind has no addon in this assembly stays empty.
      if (addon == assembly.addons.end()) continue;
      for (const ModelPlace& slot : slots) pieces.push_back({recipes_.Find(addon->second), Placed(place, slot)});
    }
    z += section->length;
  }
  return pieces;
}

}  // namespace game
