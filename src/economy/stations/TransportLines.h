// Stand-in: the lines on which convoys carry wares between the player's stations.
#pragma once

#include <string>
#include <string_view>

namespace game {

class TransportLines {
 public:
  static void Reset() { saved.clear(); }
  static std::string GetSaveString() { return saved; }
  static void LoadFromString(std::string_view s) { saved = s; }

 private:
  static inline std::string saved;  // as it was read: no line runs yet
};

}  // namespace game
