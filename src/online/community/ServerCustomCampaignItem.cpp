#include "online/community/ServerCustomCampaignItem.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

ServerCustomCampaignItem ServerCustomCampaignItem::ParseSaveParams(std::string_view row) {
  constexpr int kMostLetters = 100;
  constexpr size_t kLongestRow = 64 << 10;  // bytes
  constexpr float kBestRating = 5;
  const auto pairs = CloudSave_Utils::ParseKeysAssignedValues(row.substr(0, kLongestRow), ',');
  std::map<std::string, std::string, engine::LessIgnoringCase> values(pairs.begin(), pairs.end());
  const auto whole = [&](const char* key) { return engine::IntOr(values[key], 0); };
  const auto real = [&](const char* key) { return engine::FloatOr(values[key], 0); };
  const auto name = [&](const char* key) {
    return std::string(engine::CutCharacters(CloudSave_Utils::DecodeBase64(values[key]), 0, kMostLetters));
  };
  return {.guid = engine::ParseInt64(values["id"]).value_or(0),
          .title = name("title"),
          .player_name = name("player_name"),
          .account_id = whole("account_id"),
          .author_difficulty = whole("author_difficulty"),
          .missions = whole("missions"),
          .nation = whole("nation"),
          .rating_cnt = whole("rating_cnt"),
          .rating_avrg = std::clamp(real("rating_avrg"), 0.0f, kBestRating),
          .rating_weight = real("rating_weight"),
          .difficulty_cnt = whole("difficulty_cnt"),
          .difficulty_avrg = real("difficulty_avrg"),
          .difficulty_lvl = whole("difficulty_lvl"),
          .totalgames_cnt = whole("totalgames_cnt"),
          .totalgames2_cnt = whole("totalgames2_cnt")};
}

std::string ServerCustomCampaignItem::GetAuthor() const {
  return player_name.empty() ? Trl::Get("tCommunityLeaderboardPlayerAnonymous") : player_name;
}

}  // namespace game
