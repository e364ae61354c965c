// Stand-in: settings of the cloud-save client.
#pragma once

namespace game {

class CloudSave_Config {
 public:
  static constexpr const char* gameID = "Thalvoren";
  static constexpr const char* cloudSaveSceneName = "CloudSave";
};

}  // namespace game
