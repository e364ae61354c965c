// Brings random games together, as devices do that have gone on by themselves: it must not matter who is first.
#include <random>

#include "state/GameSaves.h"
#include "state/saves/CloudGame.h"
#include "state/saves/DeletedSaves.h"

namespace game {
namespace {

// Draws from a fixed seed, so a failing round comes again on the next run. The ranges are kept
// narrow so that two games often meet on the same campaign, guid, hour or change count; with wide
// ranges, ties and conflicts would hardly ever come up.
class AnyGames : public testing::Test {
 protected:
  int Draw(int sides) { return int(dice() % unsigned(sides)); }

  void DrawNumbers(NumbersByGuid& numbers) {
    for (int count = Draw(3); count > 0; --count) numbers.Set(Draw(4), Draw(5));
  }

  // All are of one player, and of each campaign there is one playthrough.
  CloudGame DrawGame() {
    CloudGame game("");
    CommonData& common = game.common;
    // One game in nine gets 0 instead of the shared 5, so a merge also meets two sides whose uids
    // differ.
    common.commonSaveUID = Draw(9) == 0 ? 0 : 5;
    common.commonChangesCounter = Draw(3);
    game.info.saveDate = std::to_string(++date);
    for (const char* const id : {"2", "4", kCampaignA, "Social__8", "Social__9"}) {
      // The uid is the code of the id's first character: "2" gives 50, and both Social ids give
      // 83. A campaign thus has the same uid in both games and counts as the same playthrough.
      const uint32_t uid = uint32_t(id[0]);
      // Deleted or saved, not both: one in five is deleted, and two thirds of the others have a
      // save.
      if (Draw(5) == 0) {
        DeletedSaves::Add(common, id, {.saveUID = uid, .time = Draw(4)});
      } else if (Draw(3) > 0) {
        AddSave(game, id, uid);
      }
    }
    // A saved social campaign is listed with its download in every case, because isSource below
    // looks up the version of a side that has the save. "Social__7" has no save here, so it also
    // tries a download alone.
    for (const char* const id : {"Social__7", "Social__8", "Social__9"})
      if (game.saves.contains(id) || Draw(2) == 0) {
        common.downloadedCampaignsIds.push_back(id);
        game.downloaded[id] = "version " + std::to_string(Draw(3));
      }
    for (NumbersByGuid* numbers : {&common.customCampaignRatedDifficulty, &common.customCampaignRatedRating,
                                   &common.customCampaignResultsForSend})
      DrawNumbers(*numbers);
    // Zeros and repeats are wanted: 2 * 1 and 1 * 2 both enter 2.
    for (int guid = Draw(4); guid > 0; --guid) common.customCampaignFinished.push_back(guid * Draw(3));
    return game;
  }
  void AddSave(CloudGame& game, const std::string& id, uint32_t uid) {
    // Hour and changes make up the whole text after the id, so saves that tie in both are also
    // equal in content.
    const int hour = Draw(4), changes = Draw(4);
    CampaignSaveInfo info;
    info.saveUID = uid;
    info.time = hour;
    info.changesCounter = changes;
    game.common.startedCampaignsIds.push_back(id);
    game.saves[id] = {fmt::format("{} at {}, {}", id, hour, changes), info};
  }

  std::mt19937 dice{7};
  int date = 0;
};

// What a test's failure shows.
std::string Described(const CloudGame& game) {
  return game.Write();
}

TEST_F(AnyGames, ComeToTheSameWhoeverIsFirst) {
  const LastShared before;
  const auto both = [&before](const CloudGame& one, const CloudGame& other) {
    return CloudGame::BringTogether(one, other, before);
  };
  for (int round = 0; round < 2000; ++round) {
    const CloudGame one = DrawGame(), other = DrawGame(), together = both(one, other);
    const std::string games = Described(one) + "\n" + Described(other) + "\n" + Described(together);
    ASSERT_TRUE(together.HoldsTheSameAs(both(other, one))) << games;
    // Merging a side into the result once more must change nothing, from either direction;
    // otherwise devices that keep exchanging games would never settle.
    ASSERT_TRUE(together.HoldsTheSameAs(both(together, one))) << games << "\n" << Described(both(together, one));
    ASSERT_TRUE(together.HoldsTheSameAs(both(other, together))) << games << "\n" << Described(both(other, together));
    for (const CloudGame* side : {&one, &other}) {
      ASSERT_FALSE(side->IsFurtherThan(together)) << games;
      for (const auto& [guid, score] : side->common.customCampaignResultsForSend.Entries())
        ASSERT_GE(together.common.customCampaignResultsForSend.Get(guid), score) << games;
      for (const int64_t guid : side->common.customCampaignFinished)
        ASSERT_THAT(together.common.customCampaignFinished, testing::Contains(guid)) << games;
    }
    for (const auto& [id, save] : together.saves) {
      // A save in the result has to come from one side together with that side's download. If only
      // the save played on "version 0" is as far as the result's, the result must not pair it with
      // the other side's "version 2".
      const auto isSource = [&](const CloudGame& side) {
        const auto found = side.saves.find(id);
        return found != side.saves.end() && found->second.IsAsFarAs(save) &&
               (!together.downloaded.contains(id) || side.downloaded.at(id) == together.downloaded.at(id));
      };
      ASSERT_TRUE(isSource(one) || isSource(other)) << id << " and its version: " << games;
    }
  }
}

}  // namespace
}  // namespace game
