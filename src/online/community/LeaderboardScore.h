// One row of a campaign's leaderboard.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

struct LeaderboardScore {
  // One row for each account, in the server's order.
  static std::vector<LeaderboardScore> ParseLeaderboard(std::string_view reply);

  uint32_t account_id = 0;
  std::string playerName;  // anything: show it as plain text
  int position = 0;        // from 1; 0 for none
  int gamesCnt = 0, points = 0;
};

}  // namespace game
