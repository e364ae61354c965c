// One campaign in the community's list.
#pragma once

#include "online/community/ServerCustomCampaignItem.h"
#include "ui/common/Common.h"

namespace game {

class WindowCommunityItemLine : public Behaviour {
  BEHAVIOUR(WindowCommunityItemLine, Behaviour)

 public:
  void Fill(const ServerCustomCampaignItem& campaign, int index, Color finishedColour);

  Ref<Text3D> infoLine1, infoLine2, infoLine2r;  // title, author, rating
  Ref<SceneObject> rateButton, finishedIcon, downloadIcon, star;
};

}  // namespace game
