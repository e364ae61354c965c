// Lets a scene object hold a campaign.
#pragma once

#include "logic/campaigns/CampaignData.h"
#include "scene/Behaviour.h"

namespace game {

class CampaignContainer : public engine::Behaviour {
  BEHAVIOUR(CampaignContainer, Behaviour)

 public:
  CampaignDataPtr data;
};

}  // namespace game
