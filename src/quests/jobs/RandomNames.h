// Names for ships and stations. The same number always gives the same name.
#pragma once

#include <string>

namespace game {

class RandomNames {
 public:
  static std::string GetShipName(int i);  // a negative number: any
  static int GetRandomShipIndex();
  static std::string GetStationName(int i);
  static int GetRandomStationIndex();
};

}  // namespace game
