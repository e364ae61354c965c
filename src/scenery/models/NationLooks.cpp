/*
 * Reads the looks of nations from two JSON files and hands them out by id. Load fills the table
 * from nations.json first, then hangs the emblems on the entries found there, and insists on a
 * look for the player. Of relies on that entry as its fallback. Get loads the game's own looks at
 * its first call and keeps them.
 */
#include "scenery/models/NationLooks.h"

#include <nlohmann/json.hpp>

#include "data/Files.h"
#include "data/Resources.h"
#include "scenery/models/DataFields.h"

namespace game {
namespace {

constexpr const char* kPlayer = "player";

// The exact count matters: callers copy into a fixed array or index the result without checking
// again.
std::vector<engine::Color> ReadColors(DataFields& fields, const char* key, size_t count) {
  std::vector<engine::Color> colors;
  for (const std::string& text : fields.Texts(key)) colors.push_back(DataFields::ReadColor(text));
  if (colors.size() != count) throw std::runtime_error(fmt::format("\"{}\" needs {} colours", key, count));
  return colors;
}

// An emblem is a list of polygons, each a list of x, y pairs. Fewer than three points enclose no
// area and are refused.
Emblem ReadEmblem(const DataFields::Json& polygons) {
  Emblem emblem;
  for (const auto& polygon : polygons) {
    auto& points = emblem.emplace_back();
    for (const auto& point : polygon) {
      const auto row = DataFields::Row(point, 2, 2, "point");
      points.emplace_back(row[0], row[1]);
    }
    if (points.size() < 3) throw std::runtime_error("a polygon needs three points");
  }
  return emblem;
}

}  // namespace

NationLooks NationLooks::Load(const std::string& folder) {
  NationLooks looks;
  const std::string nations = folder + "/nations.json", emblems = folder + "/emblems.json";
  ForEachEntry(engine::Files::ReadFrom(nations).value_or(""), nations,
               [&](const std::string& id, const auto& value, const std::string&) {
                 DataFields fields(value);
                 NationLook look{fields.Text("name"), {}, {}, {}};
                 std::ranges::copy(ReadColors(fields, "paint", 3), look.paint.begin());
                 if (fields.Has("skin")) {
                   const auto skin = ReadColors(fields, "skin", 5);
                   // The order in the file is the order of the members: chitin, bone, rim, glow,
                   // engine.
                   look.skin = {skin[0], skin[1], skin[2], skin[3], skin[4]};
                 }
                 // Has to follow the last read; a new field must be read above it.
                 fields.ExpectNoMore();
                 looks.looks_[id] = std::move(look);
               });
  ForEachEntry(engine::Files::ReadFrom(emblems).value_or(""), emblems,
               [&](const std::string& id, const auto& value, const std::string&) {
                 // An emblem needs its nation in the table already. The reverse is allowed: a
                 // nation without an entry here keeps an empty emblem.
                 const auto look = looks.looks_.find(id);
                 if (look == looks.looks_.end()) throw std::runtime_error("there is no such nation");
                 look->second.emblem = ReadEmblem(value);
               });
  if (!looks.looks_.count(kPlayer)) throw std::runtime_error(nations + ": the player's look is missing");
  return looks;
}

const NationLooks& NationLooks::Get() {
  static const NationLooks looks = Load(engine::Resources::Folder() + "/art");
  return looks;
}

// The reference points into the table and lives as long as this object.
const NationLook& NationLooks::Of(const std::string& nation) const {
  const auto found = looks_.find(nation);
  return found == looks_.end() ? looks_.at(kPlayer) : found->second;
}

}  // namespace game
