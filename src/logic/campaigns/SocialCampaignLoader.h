// The campaigns that players made: the player's own projects, and what was downloaded.
#pragma once

#include "logic/campaigns/CampaignLoader.h"

namespace game {

class SocialCampaignLoader : public CampaignLoader {
 public:
  eCampaignType CampaignType() const override { return eCampaignType::Social; }
  void Load() override;
  void Reload() { Load(); }

  static bool CanRead(const std::string& text) { return SocialCampaignLoader().Read(text) != nullptr; }
  static std::vector<std::string> GetCampaignList();  // own projects first
};

}  // namespace game
