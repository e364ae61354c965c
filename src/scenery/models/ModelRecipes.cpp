/*
 * Reads model recipes from JSON, checks them and fills in what they leave out. Load adds all files
 * of a folder and then calls Finish, which needs every recipe in place because models refer to
 * each other by name. Below Add, ReadModel reads a recipe with its anchors and either its parts or
 * its sections and add-ons. Readers must fetch or ignore each key they know before ExpectNoMore,
 * so that misspelt keys are noticed. Mirrored twins and the engine's sign of the pitch are settled
 * here, so users of a recipe need not think of them.
 */
#include "scenery/models/ModelRecipes.h"

#include <filesystem>
#include <nlohmann/json.hpp>
#include <set>

#include "data/Files.h"
#include "scenery/models/DataFields.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;
using Json = DataFields::Json;

// Recipes lift the nose with a positive pitch, the engine lowers it.
Vec3 EngineTurn(Vec3 turn) {
  return {-turn.x, turn.y, turn.z};
}

// Returns its argument so that it can stand around a value that is being read. An empty text
// passes; callers that need letters check for that themselves.
std::string CheckedLetters(const std::string& letters) {
  for (const char letter : letters) {
    if (letter != kNoFace && PaintSlot(letter) < 0) {
      throw std::runtime_error(fmt::format("unknown paint letter '{}'", letter));
    }
  }
  return letters;
}

std::vector<std::string> ReadPaint(DataFields& fields) {
  const Json& value = fields.Need("paint");
  std::vector<std::string> paint;
  // One text or a list of texts is accepted. Any other type leaves the list empty and so ends in
  // the fault below.
  if (value.is_string()) paint.push_back(value.get<std::string>());
  if (value.is_array()) paint = value.get<std::vector<std::string>>();
  for (const std::string& letters : paint) CheckedLetters(letters);
  if (paint.empty() || std::any_of(paint.begin(), paint.end(), [](const auto& letters) { return letters.empty(); })) {
    throw std::runtime_error("\"paint\" is empty");
  }
  return paint;
}

LoftRecipe ReadLoft(DataFields& fields) {
  LoftRecipe loft{fields.Points("ring", 2), {}};
  for (const auto& row : fields.Rows("sections", 3, 4, 2)) loft.sections.push_back({row[0], row[1], row[2], row[3]});
  return loft;
}

WingRecipe ReadWing(DataFields& fields) {
  WingRecipe wing{fields.Pair("profile", {0.25f, 0.3f}), {}};
  for (const auto& row : fields.Rows("sections", 5, 5, 2)) {
    wing.sections.push_back({{row[0], row[1]}, row[2], row[3], row[4]});
  }
  return wing;
}

BoxRecipe ReadBox(DataFields& fields) {
  // Triple would quietly take 1 for a missing size, so the key is asked for first.
  fields.Need("size");
  return {fields.Triple("size", Vec3(1)), fields.Number("bevel", 0), fields.Pair("front", Vec2(1)),
          fields.Pair("back", Vec2(1)), fields.Pair("shift", Vec2(0))};
}

TurnRecipe ReadTurn(DataFields& fields) {
  // "closed" is a number used as a switch: anything but 0 means yes. The arc is only set when
  // given, and otherwise keeps the default of the recipe.
  TurnRecipe turn{fields.Count("sides", 1, 256), fields.Points("points", 2), {}, fields.Number("closed", 0) != 0};
  if (fields.Has("arc")) turn.arc = fields.Pair("arc", Vec2(0));
  return turn;
}

SweepRecipe ReadSweep(DataFields& fields) {
  SweepRecipe sweep{fields.Points("ring", 2), fields.Triple("up", engine::kUp), {}};
  for (const auto& row : fields.Rows("path", 5, 6, 2)) {
    sweep.path.push_back({{row[0], row[1], row[2]}, {row[3], row[4]}, row[5]});
  }
  return sweep;
}

UseRecipe ReadUse(DataFields& fields) {
  UseRecipe use{fields.Text("name"), {}};
  if (!fields.Has("repaint")) return use;
  for (const auto& [from, to] : fields.Need("repaint").items()) {
    // Both letters are joined and checked in one go: a mapped to b gives "ab", and then repaint[a]
    // = b.
    const std::string letters = CheckedLetters(from + to.get<std::string>());
    if (letters.size() != 2) throw std::runtime_error("\"repaint\" maps one letter to one letter");
    use.repaint[letters[0]] = letters[1];
  }
  return use;
}

// "repeat" is a count and a step, as in [4, 0, 0, 2] for four copies 2 apart along z. "turns" is a
// count, a first angle and a step, with an optional letter for the axis at the end. Without the
// keys, the defaults of the part remain.
void ReadCopies(DataFields& fields, PartRecipe& part) {
  if (fields.Has("repeat")) {
    const auto row = DataFields::Row(fields.Need("repeat"), 4, 4, "repeat");
    part.copies = int(row[0]);
    part.copyStep = {row[1], row[2], row[3]};
  }
  if (fields.Has("turns")) {
    // A copy, since the letter is cut off so that the rest can be read as plain numbers.
    Json row = fields.Need("turns");
    if (row.is_array() && !row.empty() && row.back().is_string()) {
      part.turnsAroundY = row.back() == "y";
      row.erase(row.size() - 1);
    }
    // Has to be found out before Row, whose result is read as three numbers in any case.
    const bool hasStep = row.size() > 2;
    const auto numbers = DataFields::Row(row, 1, 3, "turns");
    part.turns = int(numbers[0]);
    part.firstTurn = numbers[1];
    // Without a step the copies share a full circle: [6, 30] starts at 30 and goes on by 60. The
    // limits are only checked further down, so a count of 0 must not divide here.
    part.turnStep = hasStep ? numbers[2] : 360.0f / float(std::max(part.turns, 1));
  }
  // Comes after both keys, so it covers each way of giving a count.
  if (part.copies < 1 || part.copies > 1000 || part.turns < 1 || part.turns > 1000) {
    throw std::runtime_error("a part needs 1 to 1000 copies");
  }
  part.mirror = fields.Number("mirror", 0) != 0;
}

// The kind decides which fields are read for the shape; those after it are common to all kinds. A
// "use" takes no paint, since it brings the paints of the other model and can only swap them.
PartRecipe ReadPart(const Json& value) {
  DataFields fields(value);
  PartRecipe part;
  const std::string kind = fields.Text("kind");
  if (kind == "use") {
    part.shape = ReadUse(fields);
  } else {
    part.paint = ReadPaint(fields);
    if (kind == "loft") {
      part.shape = ReadLoft(fields);
    } else if (kind == "wing") {
      part.shape = ReadWing(fields);
    } else if (kind == "box") {
      part.shape = ReadBox(fields);
    } else if (kind == "turn") {
      part.shape = ReadTurn(fields);
    } else if (kind == "plate") {
      part.shape = PlateRecipe{fields.Points("points", 3), fields.Pair("y", Vec2(0)), fields.Number("inset", 0)};
    } else if (kind == "sweep") {
      part.shape = ReadSweep(fields);
    } else if (kind == "ball") {
      part.shape = BallRecipe{fields.Triple("radii", Vec3(1)), fields.Count("splits", 0, 6)};
    } else {
      throw std::runtime_error(fmt::format("unknown kind \"{}\"", kind));
    }
  }
  part.cap = CheckedLetters(fields.Text("cap"));
  // The cap may be left out, but one letter alone is a fault.
  if (!part.cap.empty() && part.cap.size() != 2) throw std::runtime_error("\"cap\" needs two letters");
  part.crease = fields.Number("crease", 0);
  if (fields.Has("windows")) part.windows = engine::Clamp01(fields.Number("windows", 0));
  // A single number scales all axes alike, so 2 becomes (2, 2, 2). Has must be asked first,
  // because looking up a missing key in a const Json is undefined.
  const bool evenScale = fields.Has("scale") && value["scale"].is_number();
  part.scale = evenScale ? Vec3(fields.Number("scale", 1)) : fields.Triple("scale", Vec3(1));
  part.turn = EngineTurn(fields.Triple("rot", Vec3(0)));
  part.at = fields.Triple("at", Vec3(0));
  part.barrel = fields.Number("barrel", 0) != 0;
  ReadCopies(fields, part);
  fields.ExpectNoMore();
  return part;
}

// Reads six numbers, position and then turn, so callers have to pass a row filled up to six.
ModelPlace PlaceOf(const std::vector<float>& row) {
  return {{row[0], row[1], row[2]}, EngineTurn({row[3], row[4], row[5]})};
}

Vec3 Mirrored(Vec3 at) {
  return {-at.x, at.y, at.z};
}

// Guns that hang below a hull are turned round.
bool HangsUpsideDown(const std::string& kind, float y) {
  // Only below -2: a gun at y -2.5 is turned round, one at exactly -2 is not.
  return (kind == "gun" || kind == "gun2" || kind == "small") && y < -2;
}

void ReadSlots(DataFields& fields, ModelAnchors& anchors) {
  if (!fields.Has("slots")) return;
  // The inner object gets its own DataFields, so that each kind can be read as a key with rows.
  DataFields slots(fields.Need("slots"));
  for (const auto& [kind, value] : fields.Need("slots").items()) {
    auto& places = anchors.slots[kind];
    for (const auto& row : slots.Rows(kind.c_str(), 3, 6)) {
      ModelPlace place = PlaceOf(row);
      // Done before the twin is made, so that the twin hangs the same way: its roll becomes -180
      // instead of 180.
      if (HangsUpsideDown(kind, place.at.y)) place.turn.z += 180;
      places.push_back(place);
      // Joints for the next module are all listed; every other slot has a twin on the other side.
      if (kind != "next" && place.at.x != 0) places.push_back(place.Twin());
    }
  }
}

// A lamp is [x, y, z, letter]. Only the sidelights 's' come in pairs; any other lamp stands alone,
// and its twin must be listed too.
void ReadLamps(DataFields& fields, ModelAnchors& anchors) {
  if (!fields.Has("lamps")) return;
  for (const Json& lamp : fields.Need("lamps")) {
    if (!lamp.is_array() || lamp.size() != 4 || !lamp[3].is_string() || lamp[3].get<std::string>().size() != 1) {
      throw std::runtime_error("\"lamps\" needs rows of three numbers and a letter");
    }
    const Vec3 at(lamp[0].get<float>(), lamp[1].get<float>(), lamp[2].get<float>());
    const char paint = lamp[3].get<std::string>()[0];
    if (paint == 's') {  // sidelights: red on the left, green on the right
      // The side decides the colour, so it does not matter which of the two is listed: x -3 and x
      // 3 both give red at -3 and green at 3.
      anchors.lamps.push_back({at, at.x < 0 ? 'r' : 'n'});
      anchors.lamps.push_back({Mirrored(at), at.x < 0 ? 'n' : 'r'});
    } else {
      anchors.lamps.push_back({at, CheckedLetters({paint})[0]});
    }
  }
}

// Engines, guns and decals off the middle line are listed for one side and doubled here; at x 0
// the twin would lie on the first one. Decorations are taken as they are, without a twin. Keys
// that are absent give empty lists.
ModelAnchors ReadAnchors(DataFields& fields) {
  ModelAnchors anchors;
  const auto rows = [&](const char* key, size_t count) {
    return fields.Has(key) ? fields.Rows(key, count, count) : std::vector<std::vector<float>>{};
  };
  for (const auto& row : rows("engines", 4)) {
    const Vec3 at(row[0], row[1], row[2]);
    anchors.engines.push_back({at, row[3]});
    if (at.x != 0) anchors.engines.push_back({Mirrored(at), row[3]});
  }
  for (const auto& row : rows("guns", 3)) {
    const Vec3 at(row[0], row[1], row[2]);
    anchors.guns.push_back(at);
    if (at.x != 0) anchors.guns.push_back(Mirrored(at));
  }
  for (const auto& row : rows("decals", 5)) {
    const Vec3 at(row[0], row[1], row[2]);
    anchors.decals.push_back({at, row[3], row[4]});
    // The first number after the position changes its sign on the other side, the second is kept.
    if (at.x != 0) anchors.decals.push_back({Mirrored(at), -row[3], row[4]});
  }
  ReadLamps(fields, anchors);
  ReadSlots(fields, anchors);
  if (fields.Has("deco")) {
    for (const Json& row : fields.Need("deco")) {
      if (!row.is_array() || row.empty() || !row[0].is_string()) throw std::runtime_error("\"deco\" needs a size");
      Json numbers = row;
      // The size in front is cut off, so ["a", 1, 2, 3] leaves three numbers for the place.
      numbers.erase(0);
      anchors.decorations.push_back({row[0].get<std::string>(), PlaceOf(DataFields::Row(numbers, 3, 6, "deco"))});
    }
  }
  return anchors;
}

ModelRecipe ReadModel(const Json& value) {
  DataFields fields(value);
  ModelRecipe model;
  fields.Ignore("note");
  fields.Ignore("id");  // the catalogue says which model an id has
  model.title = fields.Text("title");
  model.triangles = int(fields.Number("triangles", 0));
  model.size = fields.Triple("size", Vec3(0));
  // For tile, edge and reach, 0 means not given; Finish replaces it.
  model.tile = fields.Number("tile", 0);
  model.edge = fields.Number("edge", 0);
  model.reach = fields.Number("reach", 0);
  model.lampSize = fields.Number("lamp_size", 1);
  model.length = fields.Number("length", 0);
  model.alien = fields.Text("shader") == "alien";
  model.anchors = ReadAnchors(fields);
  // With sections the model is an assembly and must have add-ons as well; otherwise it must have
  // parts. The keys of the other sort are then not read, and ExpectNoMore finds them.
  if (fields.Has("sections")) {
    model.sections = fields.Texts("sections");
    model.addons = fields.Need("addons").get<std::map<std::string, std::string>>();
  } else {
    int number = 0;
    for (const Json& part : fields.Need("parts")) {
      ++number;
      try {
        model.parts.push_back(ReadPart(part));
      } catch (const std::exception& fault) {
        // Parts have no names, so the fault gets their number, counted from 1.
        throw std::runtime_error(fmt::format("part {}: {}", number, fault.what()));
      }
    }
  }
  fields.ExpectNoMore();
  return model;
}

}  // namespace

int PaintSlot(char letter) {
  const size_t slot = kPaintLetters.find(letter);
  return slot == std::string_view::npos ? -1 : int(slot);
}

// Mirrors at the plane x = 0: the pitch stays, yaw and roll reverse. (3, 1, 0) with the turn (10,
// 20, 30) becomes (-3, 1, 0) with (10, -20, -30). The flag is toggled, so the twin of a twin is
// the first place again.
ModelPlace ModelPlace::Twin() const {
  return {Mirrored(at), turn * Vec3(1, -1, -1), !mirrored};
}

// The first part marked as barrel, or null. The pointer lasts only as long as the list of parts is
// left alone.
const PartRecipe* ModelRecipe::Barrel() const {
  const auto barrel = std::ranges::find_if(parts, &PartRecipe::barrel);
  return barrel == parts.end() ? nullptr : &*barrel;
}

ModelRecipes ModelRecipes::Load(const std::string& folder) {
  // A set sorts the paths. The order of a directory is not fixed, and the order of adding decides
  // in Finish whose look a piece takes.
  std::set<std::filesystem::path> files;
  std::error_code error;
  for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
    if (entry.path().extension() == ".json") files.insert(entry.path());
  }
  // A folder that cannot be read ends up here too, as the loop above then finds nothing.
  if (files.empty()) throw std::runtime_error(fmt::format("{}: no model recipes here", folder));
  ModelRecipes recipes;
  for (const auto& file : files) {
    recipes.Add(engine::Files::ReadFrom(file).value_or(""), file.string());
  }
  recipes.Finish();
  return recipes;
}

void ModelRecipes::Add(const std::string& text, const std::string& file) {
  ForEachEntry(text, file, [this](const std::string& name, const Json& value, const std::string& place) {
    // Names are shared by all files, so a second recipe of the same name is refused even from
    // another file.
    if (recipes_.count(name)) throw std::runtime_error("this name is taken");
    ModelRecipe recipe = ReadModel(value);
    recipe.name = name;
    recipe.place = place;
    recipes_[name] = std::move(recipe);
    order_.push_back(name);
  });
}

void ModelRecipes::Finish() {
  std::vector<std::string> chain;
  // Must come first: the lookups with [] below would create an empty recipe for an unknown name.
  for (const auto& [name, recipe] : recipes_) CheckUses(recipe, chain);

  // A piece without numbers for its look takes those of the first model that uses it; whole ships speak first.
  const auto inherit = [this](bool assemblies) {
    for (const std::string& name : order_) {
      const ModelRecipe& user = recipes_[name];
      // Skips models of the other sort, and those without a look of their own to hand on. A piece
      // that took a look earlier in the pass can pass it on: if A with tile 8 uses B, and B, added
      // later, uses C, then C gets 8 as well.
      if (user.sections.empty() == assemblies || user.tile == 0) continue;
      for (const std::string& section : user.sections) InheritLook(recipes_[section], user);
      for (const auto& [kind, addon] : user.addons) InheritLook(recipes_[addon], user);
      for (const PartRecipe& part : user.parts) {
        if (const auto* use = std::get_if<UseRecipe>(&part.shape)) InheritLook(recipes_[use->model], user);
      }
    }
  };
  inherit(true);
  inherit(false);
  for (auto& [name, recipe] : recipes_) {
    if (recipe.tile == 0) recipe.tile = 6;
    if (recipe.edge == 0) recipe.edge = 0.035f;
    // Follows the tile, so it has to be set after it: a tile of 6 gives a reach of 2.4, one of 10
    // gives 4.
    if (recipe.reach == 0) recipe.reach = recipe.tile * 0.4f;
  }
}

void ModelRecipes::InheritLook(ModelRecipe& piece, const ModelRecipe& user) {
  // The tile alone tells whether a piece has its own look. Once it is set, later users change
  // nothing; until then edge, reach and shader are taken over together, even if the piece gave
  // some of them.
  if (piece.tile != 0) return;
  piece.tile = user.tile;
  piece.edge = user.edge;
  piece.reach = user.reach;
  piece.alien = user.alien;
}

// Follows the uses downwards, with the names from the starting model to this one in the chain.
// Meeting a name again means a circle, which would make building the model endless.
void ModelRecipes::CheckUses(const ModelRecipe& recipe, std::vector<std::string>& chain) const {
  const auto fail = [&](const std::string& fault) {
    throw std::runtime_error(fmt::format("{}: {}: {}", recipe.place, recipe.name, fault));
  };
  if (std::find(chain.begin(), chain.end(), recipe.name) != chain.end()) fail("the model is made of itself");
  chain.push_back(recipe.name);
  const auto check = [&](const std::string& name) {
    const ModelRecipe* used = Find(name);
    // Throws, so the pointer is not null in the next line.
    if (!used) fail(fmt::format("uses the unknown model \"{}\"", name));
    CheckUses(*used, chain);
  };
  for (const std::string& section : recipe.sections) check(section);
  for (const auto& [kind, addon] : recipe.addons) check(addon);
  for (const PartRecipe& part : recipe.parts) {
    if (const auto* use = std::get_if<UseRecipe>(&part.shape)) check(use->model);
  }
  // Taken off again, so that a model may be used several times side by side; only a use within
  // itself is a fault.
  chain.pop_back();
}

const ModelRecipe* ModelRecipes::Find(const std::string& name) const {
  const auto found = recipes_.find(name);
  return found == recipes_.end() ? nullptr : &found->second;
}

}  // namespace game
