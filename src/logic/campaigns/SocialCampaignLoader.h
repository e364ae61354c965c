// The campaigns that players made: the player's own projects, and what was downloaded.
#pragma once

#include "logic/campaigns/CampaignLoader.h"

namespace game {

class SocialCampaignLoader : public CampaignLoader {
 public:
  eCampaignType CampaignType() const override { return eCampaignType::Social; }
  void Load() override;
  void Reload() { Load(); }

  static bool CanDownload(const std::string& text);
  static std::vector<std::string> GetCampaignList();  // own projects first

 private:
  CampaignDataPtr ReadDownload(const std::string& text) const;  // without a story when that is too large to be played
};

}  // namespace game
