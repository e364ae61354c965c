// Two lists of texts of equal length: keys and their values.
#pragma once

#include <string>
#include <vector>

namespace game {

struct TwoStringArrays {
  std::vector<std::string> array1;
  std::vector<std::string> array2;
};

}  // namespace game
