#include "logic/campaigns/SocialCampaignLoader.h"

#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "state/player/Player.h"

namespace game {

std::vector<std::string> SocialCampaignLoader::GetCampaignList() {
  std::vector<std::string> ids = Player::GetEditorCampaignsIds();
  const std::vector<std::string>& downloaded = Player::GetDownloadedSocialCampaignsIds();
  ids.insert(ids.end(), downloaded.begin(), downloaded.end());
  return ids;
}

void SocialCampaignLoader::Load() {
  campaigns.clear();
  for (const std::string& id : GetCampaignList()) {
    const CampaignDataPtr data = Read(SaveWrapper::GetString(ProjectKey(id)));
    if (!data) continue;
    if (Player::IsTypeDownloadedSocialCampaignId(id)) data->saveID = id;  // inside stands its author's project
    campaigns.push_back(data);
  }
}

}  // namespace game
