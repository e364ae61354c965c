// What the cloud-save client must know of this game.
#pragma once

#include "core/services/Platform.h"

namespace game {

class CloudSave_Game {
 public:
  static constexpr const char* gameID = "Thalvoren";
  static constexpr bool IsCloudEnabled() { return !Platform::testVersionWithoutSaves && !Platform::nintendoSwitch; }
};

}  // namespace game
