// One campaign: what players read of it, and the graph that tells its story.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "data/Json.h"
#include "logic/files/SavedEnum.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

NAMED_ENUM(eCampaignType, Standard, Social, Num)  // built in, or made by players
NAMED_ENUM(eIntroType, Black, Stars, StarsWithPlanet, Num)

class CampaignData {
 public:
  std::string name;
  std::string tagline;
  std::vector<std::string> intro;
  SavedEnum<eIntroType> introBkg = eIntroType::Black;
  SavedEnum<eSpaceLocationIcon> planetIcon = eSpaceLocationIcon::earth;
  bool ready = false;
  std::string saveID = "__cid_p";
  std::string characters;
  bool useLeaderboard = false;
  std::shared_ptr<engine::Json> logicData;  // none without a graph
  eCampaignType type = eCampaignType::Standard;

  void Load(const engine::Json& save);
  engine::Json GetSave() const;
};
using CampaignDataPtr = std::shared_ptr<CampaignData>;

}  // namespace game
