// A story of 1,000 nodes and 1,200 edges in rows of 40: fleets, texts and conditions in one chain, with short cuts.
#pragma once

#include <nlohmann/json.hpp>

#include "data/Json.h"
#include "logic/files/LogicFields.h"

namespace game {

inline engine::Json LargeStory() {
  constexpr int kNodes = 1000, kInRow = 40, kMostEdges = 1200;
  constexpr int kCreateFleet = 13, kDialogue = 15, kFleetAlive = 16, kAddGold = 2, kProtectFleet = 70;
  engine::Json nodes = engine::Json::array();
  std::string dialogs;
  // The chain takes 999 edges. The short cuts add 200 from the fleet nodes and one from node 3,
  // which reaches 1,200 exactly.
  int edges = kNodes - 1;
  for (int i = 0; i < kNodes; ++i) {
    // Five nodes in a row share one fleet: nodes 5 to 9 all use F1.
    const int step = i % 5, fleet = i / 5;
    std::vector<int> next;
    if (i + 1 < kNodes) next.push_back(i + 1);
    // Node 0 leads to 1 and 2, node 3 to 4 and 7. The count rises just for nodes that may have a
    // short cut.
    if ((step == 0 || i == 3) && edges++ < kMostEdges) next.push_back(step == 0 ? i + 2 : 7);
    const std::pair<int, std::string> kinds[] = {
        {kCreateFleet, fmt::format("2;1;0;P3_o;301;1;F{0};Raiders {0};1", fleet)},
        {kDialogue, FieldText(fleet)},
        {kFleetAlive, fmt::format("F{}", fleet)},
        {kProtectFleet, fmt::format("F{}", fleet)},
        {kAddGold, "500"}};
    // Odd rows run backwards, so node 40 sits right below node 39, both in column 39.
    const int row = i / kInRow, column = row % 2 == 0 ? i % kInRow : kInRow - 1 - i % kInRow;
    nodes.push_back({{"t", step == 2 ? 1 : 0},
                     {"n", next},
                     {"x", 2 * column},
                     {"y", -2 * row},
                     {"i", kinds[step].first},
                     {"s", kinds[step].second}});
    // The key is the fleet number that the text node refers to. The first entry, at node 1, has no
    // bar before it.
    if (step == 1)
      dialogs += fmt::format("{}{}@#0\nRaiders ahead. Keep them away from the station.", i > 1 ? "|" : "", fleet);
  }
  return {{"nodes", nodes}, {"dialogs", dialogs}, {"nations", "OOOOOOOOOOOOOO"}};
}

}  // namespace game
