// The client of the desktop store. This build is not sold there, so it never starts.
#pragma once

namespace game {

class SteamManager {
 public:
  static constexpr bool Initialized() { return false; }
};

}  // namespace game
