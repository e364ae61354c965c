// The texts of built-in campaigns, which stand among the game's own texts under keys made from the campaign's id.
#pragma once

#include <map>
#include <optional>
#include <string>

namespace game {

class StandardCampaignLocalization {
 public:
  static std::string FormatKey(const std::string& pid, const std::string& textID) { return "tQV" + pid + "_" + textID; }
  static std::string GetTrl(const std::string& textID);  // of the current campaign
  // What a save keeps of a name: in a built-in campaign its key, since the player may change the language.
  static std::string KeyOr(const std::string& textID, const std::string& ownText);
  static std::string GetTitleTrl(const std::string& cid);
  static std::optional<std::string> GetTaglineTrl(const std::string& cid);
  static std::optional<std::string> GetIntroTrl(const std::string& cid, int idx);

  // For the campaign editor, which reads a campaign's block of the English text file.
  static void Load(const std::string& pid);
  static std::map<std::string, std::string> GetData(const std::string& projectId);
  static void LoadEditor(const std::string& pid, const std::map<std::string, std::string>& texts);
};

}  // namespace game
