// Random numbers from the operating system, for ids that must never come twice: the game cannot seed these.
#pragma once

#include <string>

namespace engine {

class SystemRandom {
 public:
  static int Int(int min, int maxExclusive);
  static std::string Bytes(int count);
};

}  // namespace engine
