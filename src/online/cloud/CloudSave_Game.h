// Stand-in: what the cloud-save client must know of this game.
#pragma once

#include "core/services/Platform.h"
#include "online/services/CloudSave_Config.h"

namespace game {

class CloudSave_Game {
 public:
  static constexpr const char* gameID = CloudSave_Config::gameID;
  static constexpr bool IsCloudEnabled() { return !Platform::testVersionWithoutSaves && !Platform::nintendoSwitch; }
};

}  // namespace game
