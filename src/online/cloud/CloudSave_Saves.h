// An ordered set of named saves, as the cloud stores them. Letter case does not tell names apart.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

struct CloudSave_Save {
  using Properties = std::vector<std::pair<std::string, std::string>>;  // for the server and other devices

  std::string save;
  Properties properties;
  bool operator==(const CloudSave_Save&) const = default;
};

class CloudSave_Saves {
 public:
  void AddSave(const std::string& name, std::string save, CloudSave_Save::Properties properties = {});
  void Clear() { saves.clear(); }
  int GetSavesCount() const { return int(saves.size()); }
  const std::string& GetSaveName(int idx) const;  // "", and an error line, when there is none
  const std::string& GetSave(int idx) const;
  const std::string& GetSave(std::string_view name) const;  // "" when there is none
  bool HaveSave(std::string_view name) const { return Find(name) != nullptr; }
  const CloudSave_Save::Properties& GetSaveProperties(int idx) const;
  CloudSave_Save::Properties GetSaveProperties(std::string_view name) const;

 private:
  using Entry = std::pair<std::string, CloudSave_Save>;
  const Entry* Find(std::string_view name) const;
  const Entry* At(int idx, std::string_view operation) const;

  std::vector<Entry> saves;
};

}  // namespace game
