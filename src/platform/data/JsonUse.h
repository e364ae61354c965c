// Which members of JSON were asked for. A test finds with it what a data file says and nobody hears: a typing error in
// a member's name reads as if the member were missing.
#pragma once

#include <unordered_set>

#include "data/Json.h"

namespace engine {

class JsonUse {
 public:
  static void Watch() { isWatched = true; }
  static void Note(const Json& member) {
    if (isWatched) asked.insert(&member);
  }
  // The paths of all others: "ships[3].Hull.armour". What lies below them is not told.
  static std::vector<std::string> UnreadIn(const Json& json);

 private:
  static inline bool isWatched = false;
  static inline std::unordered_set<const Json*> asked;
};

}  // namespace engine
