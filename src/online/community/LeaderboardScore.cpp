#include "online/community/LeaderboardScore.h"

#include <utility>

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "online/services/CloudSave_Utils.h"

namespace game {
namespace {

constexpr size_t kMostScores = 500;  // each becomes a line of a window
constexpr int kMostNameLetters = 60;
constexpr size_t kLongestRow = 64 << 10;  // bytes

LeaderboardScore ReadScore(std::string_view row) {
  LeaderboardScore score;
  for (const auto& [name, value] : CloudSave_Utils::ParseKeysAssignedValues(row.substr(0, kLongestRow), ',')) {
    const std::string key = engine::ToUpper(name);
    const int64_t number = engine::ParseInt64(value).value_or(-1);
    if ((key == "ACCOUNT_ID" || key == "CLAN_ID") && std::in_range<uint32_t>(number))
      score.account_id = uint32_t(number);
    if (key == "NAME") score.playerName = CloudSave_Utils::DecodeBase64(value);
    if (key == "TAG") score.playerName = value;
    if (key.starts_with("GAMES")) score.gamesCnt = engine::IntOr(value, score.gamesCnt);
    if (key.starts_with("POINTS")) score.points = engine::IntOr(value, score.points);
    if (key.starts_with("POSITION")) score.position = engine::IntOr(value, score.position);
  }
  score.playerName = std::string(engine::CutCharacters(score.playerName, 0, kMostNameLetters));
  if (score.playerName.empty()) score.playerName = Trl::Get("tCommunityLeaderboardPlayerAnonymous");
  return score;
}

}  // namespace

std::vector<LeaderboardScore> LeaderboardScore::ParseLeaderboard(std::string_view reply) {
  std::vector<std::string> rows = CloudSave_Utils::GetValuesInsideTags(reply, "SCORE_PLAYER");
  if (rows.size() > kMostScores) rows.erase(rows.begin() + kMostScores - 1, rows.end() - 1);  // the player's is last
  std::vector<LeaderboardScore> scores;
  for (const std::string& row : rows) {
    LeaderboardScore score = ReadScore(row);
    if (score.account_id == 0) continue;
    const auto earlier = std::ranges::find(scores, score.account_id, &LeaderboardScore::account_id);
    if (earlier == scores.end()) {
      scores.push_back(std::move(score));
    } else {
      score.playerName = earlier->playerName;
      *earlier = std::move(score);
    }
  }
  return scores;
}

}  // namespace game
