/*
 * Reads each campaign that the resource folder lists into the loader's list. The names are listed
 * once and kept for the rest of the run.
 */
#include "logic/campaigns/StandardCampaignLoader.h"

#include "base/Log.h"
#include "data/Resources.h"

namespace game {
namespace {

constexpr const char* kFolder = "LOGIC/Campaigns";

}  // namespace

const std::vector<std::string>& StandardCampaignLoader::GetCampaignList() {
  static const std::vector<std::string> names = engine::Resources::List(kFolder, {"json"});
  return names;
}

void StandardCampaignLoader::Load() {
  for (const std::string& name : GetCampaignList()) {
    const std::string path = fmt::format("{}/{}", kFolder, name);
    const auto text = engine::Resources::Text(path);
    const CampaignDataPtr data = text ? Read(*text) : nullptr;
    // Campaigns are looked up by the id inside, so it has to match the file's name.
    if (data && data->saveID == name) {
      campaigns.push_back(data);
    } else {
      engine::Log::Error(path + ": this is no campaign with the id " + name);
    }
  }
}

}  // namespace game
