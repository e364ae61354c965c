#include "logic/campaigns/SocialCampaignLoader.h"

#include "base/Text.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "state/player/Player.h"

namespace game {
namespace {

// Of a stranger's campaign. The game's own longest story has some 750 nodes.
constexpr size_t kMostNodes = 5000;
constexpr int kMostLetters = 200;           // of its name and its tagline, which the menu shows
constexpr size_t kMostPages = 10;           // of its introduction: the editor makes no more
constexpr int kMostLettersOnPage = 10'000;  // with tags; there is room for a fraction of that

void CutTo(int letters, std::string& text) {
  text.resize(engine::CutCharacters(text, 0, letters).size());
}

}  // namespace

bool SocialCampaignLoader::CanDownload(const std::string& text) {
  const CampaignDataPtr data = SocialCampaignLoader().ReadDownload(text);
  return data && data->logicData;
}

CampaignDataPtr SocialCampaignLoader::ReadDownload(const std::string& text) const {
  const CampaignDataPtr data = Read(text);
  if (!data) return nullptr;
  if (data->logicData && engine::JsonItems(engine::JsonMember(*data->logicData, "nodes")).size() > kMostNodes)
    data->logicData = nullptr;
  CutTo(kMostLetters, data->name);
  CutTo(kMostLetters, data->tagline);
  data->intro.resize(std::min(data->intro.size(), kMostPages));
  for (std::string& page : data->intro) CutTo(kMostLettersOnPage, page);
  return data;
}

std::vector<std::string> SocialCampaignLoader::GetCampaignList() {
  std::vector<std::string> ids = Player::GetEditorCampaignsIds();
  const std::vector<std::string>& downloaded = Player::GetDownloadedSocialCampaignsIds();
  ids.insert(ids.end(), downloaded.begin(), downloaded.end());
  return ids;
}

void SocialCampaignLoader::Load() {
  campaigns.clear();
  for (const std::string& id : GetCampaignList()) {
    const bool isDownload = Player::IsTypeDownloadedSocialCampaignId(id);
    const std::string text = SaveWrapper::GetString(ProjectKey(id));
    const CampaignDataPtr data = isDownload ? ReadDownload(text) : Read(text);
    if (!data) continue;
    if (isDownload) data->saveID = id;  // inside stands its author's project
    campaigns.push_back(data);
  }
}

}  // namespace game
