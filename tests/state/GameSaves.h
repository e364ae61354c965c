// Games for tests of saves: campaigns that players made, and what a full save holds.
#pragma once

#include <string>
#include <vector>

#include "core/services/SaveWrapper.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"

namespace game {

// Two campaigns without a story.
inline constexpr const char* kCampaignA = "11111111";
inline constexpr const char* kCampaignB = "22222222";

inline void AddOwnCampaign(const std::string& id, const std::string& name) {
  SaveWrapper::SetString("LEP" + id, R"({"ld":{"u":")" + id + R"(","r":true,"l":false,"s":{"nodes":[],"dialogs":"",)" +
                                         R"("nations":"OOOOOOOOOOOOOO"},"ib":0,"ip":2,"n":")" + name +
                                         R"(","tl":"","i":[],"ch":""},"v":2})");
  Player::AddEditorCampaignId(id);
  Campaign::ReloadSocial();
}

inline void Play(const std::string& id) {
  Player::LoadCommon();
  Campaign::SetCurrent(id);
  Player::Init();
}

inline std::vector<std::string> FieldsOf(const std::string& save) {
  std::vector<std::string> fields{""};
  for (const char c : save) {
    if (c == ';') {
      fields.emplace_back();
    } else {
      fields.back() += c;
    }
  }
  return fields;
}

}  // namespace game
