// Stand-in: a campaign project of the editor, as far as the game needs to know it.
#pragma once

#include <string>

#include "base/Callbacks.h"
#include "logic/campaigns/CampaignData.h"
#include "online/cloud/CloudSave_Saves.h"

namespace game {

class Project {
 public:
  std::string ID;
  CampaignDataPtr campaignData;

  static inline bool IsTesting = false;  // it is being tried out in flight
  static inline engine::Callbacks<const Project&> OnProjectLoaded;
};

class ProjectUtility {
 public:
  // What the server and other devices are told about a stored project.
  static CloudSave_Save::Properties GetSaveCloudProperties(const std::string& uid);
};

}  // namespace game
