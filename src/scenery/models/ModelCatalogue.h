// Which model a catalogue id has, and which pieces ships and stations are put together from at run time.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "scenery/models/ModelRecipes.h"

namespace game {

struct CatalogueEntry {
  struct Dock {
    ModelPlace mouth;  // its z axis points out of the hangar
    engine::Vec2 size{0};
    ModelPlace parked;
    float above = 0;  // so much higher do ships find in, too: over land nobody can dive to a mouth on the ground
  };
  std::string name, model;
  std::vector<ModelPlace> turrets;  // middle of each turning base; both sides are listed
  std::optional<Dock> dock;
};

// Sections and add-ons of a kind of ship: the groups are "_Back", "_Mid", "_Front", "_Top_A" and so on.
struct ShipLibrary {
  int fewestMiddles = 1, mostMiddles = 1;
  std::map<std::string, std::vector<std::string>> groups;
};

class ModelCatalogue {
 public:
  // Throws std::runtime_error with file, line and fault, also for a model that has no recipe.
  static ModelCatalogue Load(const std::string& folder, const ModelRecipes& recipes);
  // The game's own.
  static const ModelCatalogue& Get();

  const CatalogueEntry* Find(int id) const;
  const std::map<int, CatalogueEntry>& Entries() const { return entries_; }
  const ShipLibrary* Library(int id) const;
  // Models of a group ("separator", "hubs", ...) of the station builder with this catalogue id; empty when unknown.
  const std::vector<std::string>& StationPieces(int id, const std::string& group) const;
  // Models for a decoration place of this size; empty when unknown.
  const std::vector<std::string>& Elements(const std::string& size) const;

 private:
  using Groups = std::map<std::string, std::vector<std::string>>;

  std::map<int, CatalogueEntry> entries_;
  std::map<int, ShipLibrary> libraries_;
  std::map<int, Groups> stations_;
  Groups elements_;
};

}  // namespace game
