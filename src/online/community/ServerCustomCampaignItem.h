// A campaign of another player, as the community server describes it.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

struct ServerCustomCampaignItem {
  static ServerCustomCampaignItem ParseSaveParams(std::string_view row);  // "id=90,title=QQ==,..."
  std::string GetAuthor() const;                                          // also when the author has no name yet

  int64_t guid = 0;
  std::string title, player_name;  // anything: show them as plain text
  int account_id = 0, author_difficulty = 0, missions = 0, nation = 0;
  int rating_cnt = 0;
  float rating_avrg = 0, rating_weight = 0;  // the average is 1..5, or 0 without a vote
  int difficulty_cnt = 0;
  float difficulty_avrg = 0;
  int difficulty_lvl = 0, totalgames_cnt = 0, totalgames2_cnt = 0;
  std::string save;  // the project; only when it was asked for
};

}  // namespace game
