/*
 * Counts the ships of all fleets in a star system by kind, each through its own mapping to an
 * index, and names the kind with the lowest number, after weighting if the caller wants it.
 */
#include "universe/expansion/ModuleCounts.h"

#include "economy/stations/FactoryManager.h"
#include "universe/fleets/Fleet.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

template <class KindOf>
ModuleCounts ModuleCounts::Collect(const StarSystem& ss, int count, KindOf kindOf) {
  ModuleCounts counts(count);
  for (const FleetPtr& fleet : ss.fleets) {
    for (const Fleet::sShip& ship : fleet->ships) {
      const int kind = kindOf(ship.shipID);
      // Mappings may return any number: whatever is outside the range, such as -1, is not counted.
      if (kind >= 0 && kind < count) ++counts.numbers_[size_t(kind)];
    }
  }
  return counts;
}

ModuleCounts ModuleCounts::OfMines(const StarSystem& ss) {
  return Collect(ss, 5, [](eShip ship) {
    const eFactory factory = FactoryManager::GetFactoryFromShip(ship);
    return FactoryManager::IsMiningUnit(factory) ? int(FactoryManager::GetFactoryMaterial(factory, 2)) : -1;
  });
}

ModuleCounts ModuleCounts::OfRefineries(const StarSystem& ss) {
  return Collect(ss, 4, [](eShip ship) { return int(FactoryManager::GetFactoryFromShip(ship)) - int(eFactory::farm); });
}

ModuleCounts ModuleCounts::OfStations(const StarSystem& ss) {
  return Collect(ss, 7, [](eShip ship) {
    const int id = int(ship);
    // Ids 21 to 27 and 31 to 37 both become 0 to 6. Id 20 gives 9 and 28 to 30 give 7 to 9, which
    // Collect drops.
    return id >= 20 && id <= 37 ? (id - 1) % 10 : -1;
  });
}

void ModuleCounts::Weigh(std::span<const float> weights) {
  // There may be at most seven weights, the size of the array.
  for (size_t i = 0; i < weights.size(); ++i) numbers_[i] *= weights[i];
}

int ModuleCounts::Rarest() const {
  // Starts at the end and moves only for a strictly lower number: 1, 0, 0 gives index 2.
  int rarest = count_ - 1;
  for (int i = rarest; i >= 0; --i)
    if (numbers_[size_t(i)] < numbers_[size_t(rarest)]) rarest = i;
  return rarest;
}

}  // namespace game
