// How far the campaigns of a "gameplay" save have come. Of two such saves, this tells what one would lose if the other
// took its place. Tests of own projects take no part: each is a playthrough of its own.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "state/saves/CampaignSave.h"
#include "state/saves/CommonData.h"
#include "state/saves/CommonSave.h"

namespace game {

class CloudProgress {
 public:
  explicit CloudProgress(const std::string& gameplay);

  const CommonSaveInfo& GetCommon() const { return common_; }
  bool HasOtherPlaythroughThan(const CloudProgress& other) const;  // of the same campaign
  bool IsFurtherThan(const CloudProgress& other) const;  // in some campaign; the other may be so in another one
  bool IsFurtherThan(const CloudProgress& other, const std::string& campaign) const;
  bool HasGameSince(const std::string& date) const;  // one that began later

  // Of two saves of one playthrough. Each repair or purchase is a save, so their number counts only within the hour.
  static bool IsFurtherOn(const CampaignSaveInfo& save, const CampaignSaveInfo& other);

 private:
  CommonSaveInfo common_;
  std::map<std::string, CampaignSaveInfo> saves_;  // by campaign id
  std::vector<ValStringUInt> deleted_;
};

}  // namespace game
