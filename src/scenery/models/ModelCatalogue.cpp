/*
 * Reads four JSON files into lookup tables and checks on the way that the models they name have
 * recipes, so a wrong name stops the loading instead of showing up later in a scene. Load walks
 * through the files one after the other and hands each entry to a small reader function.
 * Afterwards the tables are only looked up: an unknown id gives null for entries and libraries,
 * and an empty list for station pieces and elements. Get keeps one catalogue for the whole
 * program, built on the recipes of the ModelStore.
 */
#include "scenery/models/ModelCatalogue.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "data/Files.h"
#include "data/Resources.h"
#include "scenery/models/DataFields.h"
#include "scenery/models/ModelStore.h"

namespace game {
namespace {

using engine::Vec3;
using Json = DataFields::Json;

// The whole text must be the number: "12" gives 12, while "12a", an empty text and a number too
// big for an int throw. Without the comparison with the end, "12a" would pass as 12.
int ReadId(const std::string& text) {
  int id = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
  if (error != std::errc() || end != text.data() + text.size()) throw std::runtime_error("an id was expected");
  return id;
}

// [x, y, z, pitch, yaw]
ModelPlace ReadPlace(DataFields& fields, const char* key) {
  // Only three numbers are required, yet five are read, so this relies on Row to fill up the rest.
  // The pitch changes its sign because the data lifts the nose with a positive pitch and the
  // engine lowers it.
  const auto row = DataFields::Row(fields.Need(key), 3, 5, key);
  return {{row[0], row[1], row[2]}, {-row[3], row[4], 0}};
}

CatalogueEntry::Dock ReadDock(const Json& value) {
  DataFields fields(value);
  const CatalogueEntry::Dock dock{ReadPlace(fields, "mouth"), fields.Pair("size", {}), ReadPlace(fields, "parked"),
                                  fields.Number("above", 0)};
  fields.ExpectNoMore();
  return dock;
}

CatalogueEntry ReadEntry(const Json& value) {
  DataFields fields(value);
  fields.Ignore("note");
  CatalogueEntry entry{fields.Text("name"), fields.Text("model"), {}, {}};
  if (fields.Has("turrets")) {
    for (const auto& row : fields.Rows("turrets", 3, 5)) {  // x, y, z, yaw, roll
      entry.turrets.push_back({{row[0], row[1], row[2]}, {0, row[3], row[4]}});
      // A turret off the middle line is written once and gets its twin here: x 3 with yaw 20 adds
      // one at x -3 with yaw -20. At x 0 the twin would sit on the same spot.
      if (row[0] != 0) entry.turrets.push_back(entry.turrets.back().Twin());
    }
  }
  if (fields.Has("dock")) entry.dock = ReadDock(fields.Need("dock"));
  fields.ExpectNoMore();
  return entry;
}

// Gives back the names once each is known to be a text with a recipe; the first one that is not
// throws.
std::vector<std::string> CheckedModels(const Json& value, const ModelRecipes& recipes) {
  std::vector<std::string> models;
  for (const Json& name : value) {
    if (!name.is_string() || !recipes.Find(name.get<std::string>())) {
      throw std::runtime_error(fmt::format("there is no model {}", name.dump()));
    }
    models.push_back(name.get<std::string>());
  }
  return models;
}

ShipLibrary ReadLibrary(const Json& value, const ModelRecipes& recipes) {
  ShipLibrary library;
  for (const auto& [group, models] : value.items()) {
    // "length" is the one key that is not a group of models: [2, 5] means two to five middle
    // sections. Without it both bounds stay 1.
    if (group == "length") {
      const auto length = DataFields::Row(models, 2, 2, "length");
      library.fewestMiddles = int(length[0]);
      library.mostMiddles = int(length[1]);
    } else {
      library.groups[group] = CheckedModels(models, recipes);
    }
  }
  return library;
}

// The value for a key, or an empty one that lives as long as the program.
template <typename Map>
const typename Map::mapped_type& ValueOrEmpty(const Map& map, const typename Map::key_type& key) {
  // Callers get a reference, so the empty value must outlive the call. There is one for each type
  // of map.
  static const typename Map::mapped_type none;
  const auto found = map.find(key);
  return found == map.end() ? none : found->second;
}

}  // namespace

ModelCatalogue ModelCatalogue::Load(const std::string& folder, const ModelRecipes& recipes) {
  ModelCatalogue catalogue;
  const auto read = [&](const std::string& name, const auto& readEntry) {
    const std::string file = folder + "/" + name;
    ForEachEntry(engine::Files::ReadFrom(file).value_or(""), file,
                 [&](const std::string& key, const Json& value, const std::string&) { readEntry(key, value); });
  };
  read("catalogue.json", [&](const std::string& id, const Json& value) {
    const CatalogueEntry& entry = catalogue.entries_[ReadId(id)] = ReadEntry(value);
    // The single name is wrapped in an array so that the same check serves here; its result is not
    // needed.
    CheckedModels(Json::array({entry.model}), recipes);
  });
  read("libraries.json", [&](const std::string& id, const Json& value) {
    catalogue.libraries_[ReadId(id)] = ReadLibrary(value, recipes);
  });
  read("stations.json", [&](const std::string& id, const Json& value) {
    for (const auto& [group, models] : value.items()) {
      catalogue.stations_[ReadId(id)][group] = CheckedModels(models, recipes);
    }
  });
  read("elements.json",
       [&](const std::string& size, const Json& value) { catalogue.elements_[size] = CheckedModels(value, recipes); });
  return catalogue;
}

// The first call loads the files, and may therefore throw.
const ModelCatalogue& ModelCatalogue::Get() {
  static const ModelCatalogue catalogue = Load(engine::Resources::Folder() + "/art", ModelStore::Get().Recipes());
  return catalogue;
}

const CatalogueEntry* ModelCatalogue::Find(int id) const {
  const auto found = entries_.find(id);
  return found == entries_.end() ? nullptr : &found->second;
}

const ShipLibrary* ModelCatalogue::Library(int id) const {
  const auto found = libraries_.find(id);
  return found == libraries_.end() ? nullptr : &found->second;
}

const std::vector<std::string>& ModelCatalogue::StationPieces(int id, const std::string& group) const {
  // An unknown id gives an empty set of groups, in which the second lookup then finds nothing
  // either.
  return ValueOrEmpty(ValueOrEmpty(stations_, id), group);
}

const std::vector<std::string>& ModelCatalogue::Elements(const std::string& size) const {
  return ValueOrEmpty(elements_, size);
}

}  // namespace game
