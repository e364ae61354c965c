// Settings of the cloud-save client.
#pragma once

namespace game {

class CloudSave_Config {
 public:
  static constexpr const char* cloudSaveSceneName = "CloudSave";
};

}  // namespace game
