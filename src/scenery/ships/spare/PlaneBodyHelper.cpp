/*
 * Builds a table as one flat list, seven numbers to a row, from ranges of ids.
 */
#include "scenery/ships/spare/PlaneBodyHelper.h"

namespace game {

BEHAVIOUR_TABLE(PlaneBodyHelper) {
  table.Fields<&PlaneBodyHelper::param, &PlaneBodyHelper::updateNow, &PlaneBodyHelper::parent, &PlaneBodyHelper::gos>();
}

std::vector<int> PlaneBodyHelper::FirstTable() {
  constexpr std::pair<int, int> kIds[] = {{730, 734}, {740, 744}, {750, 754}, {760, 764}, {770, 774}, {460, 463},
                                          {470, 474}, {480, 484}, {490, 492}, {500, 502}, {600, 602}, {610, 612}};
  constexpr std::array kFirstRow = {60, 0, 130, 13, 13, 8}, kLastRow = {60, 60, 60, 3, 4, 3};
  std::vector<int> table;
  // The first pair alone gives the five rows 730 to 734, with six zeros after each id.
  for (const auto& [first, last] : kIds)
    for (int id = first; id <= last; ++id) table.insert(table.end(), {id, 0, 0, 0, 0, 0, 0});
  // Skips the id at the front; the last row's values end the list.
  std::ranges::copy(kFirstRow, table.begin() + 1);
  std::ranges::copy(kLastRow, table.end() - kLastRow.size());
  return table;
}

}  // namespace game
