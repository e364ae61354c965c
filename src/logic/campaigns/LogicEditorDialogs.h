// The dialogue texts of campaigns that players made, by number.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace game {

class LogicEditorDialogs {
 public:
  static std::string GetSave();
  static void Load(std::string_view save);
  static void Clear() { dialogs.clear(); }
  static std::string Get(const std::string& id);  // "" when there is none
  static std::string GetTrl(const std::string& id) { return Get(id); }
  static void Set(const std::string& id, const std::string& text);
  static void Remove(const std::string& id);
  static void RenameSpeaker(const std::string& from, const std::string& to);  // in all texts

 private:
  static inline std::map<int, std::string> dialogs;
};

}  // namespace game
