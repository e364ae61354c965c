// The campaigns that come with the game: files in LOGIC/Campaigns, each named by its campaign's id.
#pragma once

#include "logic/campaigns/CampaignLoader.h"

namespace game {

class StandardCampaignLoader : public CampaignLoader {
 public:
  eCampaignType CampaignType() const override { return eCampaignType::Standard; }
  void Load() override;

  static const std::vector<std::string>& GetCampaignList();  // in the order of their names
};

}  // namespace game
