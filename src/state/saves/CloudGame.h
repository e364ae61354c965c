// The game of a player as devices share it: what the save "gameplay" of a set holds. Two of them can be compared, and
// brought together without a loss on either side:
//
//   a campaign's save        the one that is further on, unless it was deleted and nobody has flown on since
//   a downloaded campaign    the version that its save was played with
//   waiting scores           the best ones
//   votes, finished marks    all
//
// What one side lacks may also have been removed there: LastShared tells. Whichever side comes first, and however often
// it is done, the outcome is the same. So no upload of it replaces anything worth keeping, and devices come to rest.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "state/saves/CampaignSave.h"
#include "state/saves/CommonData.h"
#include "state/saves/CommonSave.h"
#include "state/saves/LastShared.h"

namespace game {

class CloudGame {
 public:
  struct Save {
    std::string text;
    CampaignSaveInfo info;
    // Of two saves of one playthrough. Each repair or purchase is a save, so their number counts only within the hour.
    bool IsFurtherThan(const Save& other) const;
    bool IsAsFarAs(const Save& other) const;  // the same save, but perhaps for its date
  };

  explicit CloudGame(const std::string& gameplay);
  std::string Write() const;  // as saved here, now

  bool HasOtherPlaythroughThan(const CloudGame& other) const;  // of the same campaign
  bool IsFurtherThan(const CloudGame& other) const;            // in some campaign; the other may be so in another one
  bool IsFurtherThan(const CloudGame& other, const std::string& campaign) const;
  // Past which the other's save, which was deleted here, would be kept.
  std::optional<uint32_t> GetHourOfDeletion(const CloudGame& other, const std::string& campaign) const;
  bool HasGameSince(const std::string& date) const;  // one that began later
  bool HoldsTheSameAs(const CloudGame& other) const;

  CloudGame WithoutOtherPlaythroughsThan(const CloudGame& other) const;
  static CloudGame BringTogether(const CloudGame& one, const CloudGame& other, const LastShared& before);
  void KeepResults(const CommonData& player);
  LastShared::Things GetThings() const;  // that can be removed or replaced

  bool isDamaged = false;
  CommonSaveInfo info;  // also when the common data cannot be read
  CommonData common;
  std::map<std::string, Save> saves;              // by campaign
  std::map<std::string, std::string> downloaded;  // projects in Base64, by campaign

 private:
  using Entry = std::pair<const std::string, Save>;

  bool HasOtherPlaythroughThan(const CloudGame& other, const std::string& campaign) const;
  bool HasDeleted(const Entry& save) const;
  void KeepScores(const CloudGame& newer, const CloudGame& older, const LastShared& before);
  void KeepCampaigns(const CloudGame& newer, const CloudGame& older, const LastShared& before);
  void ListCampaigns();  // in the common data
};

}  // namespace game
