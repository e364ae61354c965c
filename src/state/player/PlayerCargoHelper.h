// Counts and takes away wares across the cargo of the ships that are with the player.
#pragma once

#include <vector>

#include "economy/trade/eWare.h"
#include "state/player/Handles.h"

namespace game {

class PlayerCargoHelper {
 public:
  static std::vector<PlayerShipPtr> GetActiveShipsList();  // at the present station, or flying
  static int GetWareCount(eWare w) { return GetWareCountInShips(GetActiveShipsList(), w); }
  static int GetWareCountInShips(const std::vector<PlayerShipPtr>& ships, eWare w);
  static void RemoveWare(eWare w, int amount) { RemoveWareInShips(GetActiveShipsList(), w, amount); }
  static void RemoveWareInShips(const std::vector<PlayerShipPtr>& ships, eWare w, int amount);
};

}  // namespace game
