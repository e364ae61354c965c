// The makers' other games, read from a file that the configuration names in "GamesPromoFile". It is fetched once for
// each "GamesPromoVer" and read once in a process. Of the game this knows only the four functions of Init.
//
//   NewGameID=moles              // the first one counts
//   ID=moles                     // begins a game
//   Title=Moles                  // or Title_EN; likewise Info_, Descr_ and NewLabel_. English fills in
//   Icon=moles.png               // beside the file; so is each Screen
//   GoogleLink=https://...       // a game needs this, for the target's store, or an OpenLink
//
// A line's first "/" begins a comment, unless it is that of a web address. Keys of the configuration that begin with
// "GamesPromo_" are lines in front of the file.
#pragma once

#include <functional>
#include <optional>

#include "online/services/TwoStringArrays.h"
#include "online/services/WWWwrapper.h"
#include "scene/Behaviour.h"

namespace game {

class GamesPromoConfig : public engine::Behaviour {
  BEHAVIOUR(GamesPromoConfig, Behaviour)

 public:
  static constexpr const char* kFileKey = "GamesPromoFile";
  static constexpr const char* kNoLink = "null";  // as a game's web link: it is listed for its details alone

  struct GameInfo {
    bool isNew = false;
    std::string ID, title;
    std::string info, descr;  // for the list, and for its own screen
    std::string newLabel;
    std::string iconFile;  // addresses
    std::vector<std::string> screensFiles;
    std::string boundleID, installLink;  // in the target's store
    std::string openLink;
  };

  static void Init(std::function<std::string()> getCurrentLanguageCodeFunc,
                   std::function<void(bool)> setNewsletterSetting,
                   std::function<std::string(std::string_view)> getConfigValue,
                   std::function<TwoStringArrays(std::string_view)> getConfigKeysAndValuesStartingWith);
  static const std::vector<GameInfo>* GetGames();            // none until they are read; the first call sets that going
  static bool HasFailed() { return initialized && !games; }  // for the rest of the process
  static const std::string& GetNewGameID() { return newGameID; }
  static void ReadConfig(std::string_view text);

  void OnStart() override;
  void OnFrame() override;

  static inline std::function<std::string()> Trl_GetCurrentLanguageCode;
  static inline std::function<void(bool)> WWWRequest_SetNewsletterSetting;
  static inline std::function<std::string(std::string_view)> GameConfig_GetConfigValue;
  static inline std::function<TwoStringArrays(std::string_view)> GameConfig_GetConfigKeysAndValuesStartingWith;

 private:
  static std::string StoredKey() { return "GamesPromoConfig_" + configVer; }
  static bool ReadField(GameInfo& game, std::string_view key, std::string_view value);  // false: no such key
  static void List(const GameInfo& game);

  static inline engine::Ref<GamesPromoConfig> instance;
  static inline std::string configPath, configVer;
  static inline bool initialized = false;
  static inline std::optional<WWWwrapper> configRequest;  // goes on when the scene changes
  static inline std::optional<std::vector<GameInfo>> games;
  static inline std::string newGameID;
};

}  // namespace game
