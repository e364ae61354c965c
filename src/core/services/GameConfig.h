// The game's key=value configuration: built in, replaced by a newer copy from the game's web server, which this also
// fetches together with newer language files. Look-ups are static and set themselves up on first use.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Callbacks.h"
#include "base/DateTime.h"
#include "core/services/LocalizationInfo.h"
#include "online/services/TwoStringArrays.h"
#include "scene/Behaviour.h"

namespace game {

class GameConfig : public engine::Behaviour {
  BEHAVIOUR(GameConfig, Behaviour)

 public:
  using Values = std::vector<std::pair<std::string, std::string>>;  // in file order; a key may come several times

  static constexpr const char* languageLocalizationDir = "Localization";
  static constexpr const char* languageFilePrefix = "loc";
  static constexpr const char* languagePlayerProfileKey = "Language";
  static constexpr const char* configFile = "GameConfig";
  static constexpr const char* keyGameID = "GameID";
  static constexpr const char* keyConfigVersion = "ConfigVersion";
  static constexpr const char* keyApplicationVersion = "ApplicationVersion";

  // Look-ups in the configuration in force. Keys ignore letter case; what is missing reads as "" or 0.
  static void Initialize();
  static bool HaveConfigValue(std::string_view key);
  static std::string GetConfigValue(std::string_view key);
  static std::string GetBuiltInValue(std::string_view key);  // for what no newer copy may change
  static int GetConfigValueAsInt(std::string_view key);
  static bool GetConfigValueAsBool(std::string_view key) { return GetConfigValueAsInt(key) != 0; }
  static float GetConfigValueAsFloat(std::string_view key);
  static std::vector<std::string> GetConfigValues(std::string_view key);
  static TwoStringArrays GetConfigKeysAndValuesStartingWith(std::string_view key);

  static std::string GetApplicationVersion();
  static std::string GetNewerApplicationVersionAvailable() { return newerApplicationVersionAvailable; }
  static bool IsConfigDownloadAttemptFinished() { return isDownloadAttemptFinished; }
  static bool IsCurrentConfigDownloadConnectionSucceeded() { return isDownloadConnectionSucceeded; }
  static void RegisterConfigValuesDownloadedCallback(const engine::Callback<>& callback);
  static void UnregisterConfigValuesDownloadedCallback(const engine::Callback<>& callback);

  static int GetVersionNumber(std::string_view ver);
  static int GetVersionNumberShort(std::string_view ver);
  static Values Parse(std::string_view text);
  static std::string_view WithoutComment(std::string_view line);  // cut at its first "/", unless that is a link's

  // The languages: which there are, and their texts as they are on the device.
  static std::vector<LocalizationInfo> GetLocalizationsInfo(bool inclAvailableSoon);
  static bool HaveLanguageData(const std::string& lanCode);
  static std::string GetLanguageDataVersion(const std::string& lanCode);
  static std::string GetLanguageData(const std::string& lanCode);
  static std::string StripExtFromLanguageFileName(const std::string& fileName);

  // An offer to switch to the device's language, made once.
  static bool HaveNewLanguageInfo() { return !newLanguageInfoCode.empty(); }
  static std::string GetNewLanguageInfoMessage();
  void OnApplyNewLanguageChange();

  void CheckDownloadNewerLanguage(const std::string& lan, bool setLanguageAfterDownload, bool setLanguageInPrefs);
  void CheckUpdateChangedLanguage(const std::string& lan);  // the player has chosen it
  engine::Routine DownloadConfigFromServer(bool firstTime);
  engine::Routine DownloadLanguageFromServer(std::string locCode, std::string locVer, bool setLanguageAfterDownload,
                                             bool setLanguageInPrefs);
  const std::string& GetServerUrl() const;

  void OnCreate() override;
  void OnFrame() override;
  void OnDestroy() override;

  // Base addresses of the game's web server, without a "/" at the end. An empty one means: no downloads.
  std::string serverUrl, serverUrl_iOS, serverUrl_OSX, serverUrl_WindowsStore, serverUrl_Steam;

  static inline engine::Ref<GameConfig> instance;

 private:
  static std::string_view Find(const Values& values, std::string_view key);
  static std::vector<LocalizationInfo> ReadLanguages(const Values& values, bool inclAvailableSoon);
  static void DropOldDownloads();
  void TakeOverConfig(const std::string& text);
  // True when the device's own language is being fetched already.
  bool OfferDeviceLanguage();
  bool CanDownload() const { return !GetServerUrl().empty(); }

  engine::DateTime lastDownloadingConfigTime;
  int stepsCounter = 0;
  int languageChoices = 0;  // the player's, so far

  static inline std::string applicationVersion, newerApplicationVersionAvailable;
  static inline Values resourcesConfigValues, configValues;
  static inline engine::Callbacks<> configUpdatedEvents;
  static inline bool newConfigValuesDownloaded = false;
  static inline bool isInitialized = false;
  static inline bool isDownloadAttemptFinished = false;
  static inline bool isDownloadConnectionSucceeded = false;
  static inline std::string newLanguageInfoCode, newLanguageInfoVersion, newLanguageInfoMessage;
  static inline std::string applyNewLanguageInfoCode;
};

}  // namespace game
