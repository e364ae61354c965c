// Finds campaigns and holds what is known of them. There is one for the built-in ones and one for those of players.
#pragma once

#include <string>
#include <vector>

#include "logic/campaigns/CampaignData.h"

namespace game {

class CampaignLoader {
 public:
  static constexpr size_t kLargestCampaign = 2 << 20;  // bytes: all are read at every start

  virtual ~CampaignLoader() = default;
  virtual eCampaignType CampaignType() const = 0;
  virtual void Load() = 0;

  CampaignDataPtr GetData(const std::string& id) const;
  // A project that is open in the editor stands for its stored form.
  void InjectWorkingProject(const std::string& id, const CampaignDataPtr& data);

 protected:
  CampaignDataPtr Read(const std::string& text) const;  // none when it is no campaign

  std::vector<CampaignDataPtr> campaigns;
};

}  // namespace game
