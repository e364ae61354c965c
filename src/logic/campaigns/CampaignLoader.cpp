/*
 * Keeps campaigns in a plain list that is searched from the front by saveID. Read turns a file's
 * text into a campaign. Injecting swaps the pointer in the list, so whoever holds the earlier
 * pointer keeps the earlier data.
 */
#include "logic/campaigns/CampaignLoader.h"

#include <nlohmann/json.hpp>

namespace game {

CampaignDataPtr CampaignLoader::GetData(const std::string& id) const {
  const auto found = std::ranges::find(campaigns, id, [](const CampaignDataPtr& data) { return data->saveID; });
  return found == campaigns.end() ? nullptr : *found;
}

void CampaignLoader::InjectWorkingProject(const std::string& id, const CampaignDataPtr& data) {
  const auto found = std::ranges::find(campaigns, id, [](const CampaignDataPtr& known) { return known->saveID; });
  found == campaigns.end() ? campaigns.push_back(data) : void(*found = data);
}

CampaignDataPtr CampaignLoader::Read(const std::string& text) const {
  if (text.size() > kLargestCampaign) return nullptr;
  const engine::Json file = engine::ParseJson(text).value_or(engine::Json());
  const engine::Json& campaign = engine::JsonMember(file, "ld");
  if (!campaign.is_object()) return nullptr;
  const auto data = std::make_shared<CampaignData>();
  // Set before Load, which chooses by it between translations and the file's own texts.
  data->type = CampaignType();
  data->Load(campaign);
  return data;
}

}  // namespace game
