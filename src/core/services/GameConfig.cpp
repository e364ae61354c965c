/*
 * Reads the game's configuration and keeps it and the language texts up to date from a server.
 * Initialize chooses between the built-in file and a stored download by their versions, and the
 * getters call it first, so they work before the object exists. The GameConfig object downloads
 * the configuration at the start and then at intervals; a newer one is stored, replaces the values
 * in use and is announced through configUpdatedEvents. After that the device's language may be
 * offered or a newer language file fetched. Language texts come from the store first and from the
 * built-in resources otherwise.
 */
#include "core/services/GameConfig.h"

#include <array>

#include "base/Clock.h"
#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/Trl.h"
#include "data/Resources.h"
#include "data/Store.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"
#include "online/services/WWWwrapper.h"

namespace game {

using engine::Log;
using engine::Resources;
using engine::Store;

BEHAVIOUR_TABLE(GameConfig) {
  table.Fields<&GameConfig::serverUrl, &GameConfig::serverUrl_iOS, &GameConfig::serverUrl_OSX,
               &GameConfig::serverUrl_WindowsStore, &GameConfig::serverUrl_Steam>();
}

namespace {

std::string Path(const std::string& name) {
  return std::string(GameConfig::languageLocalizationDir) + "/" + name;
}
std::string LanguageKey(std::string_view code) {
  return GameConfig::languageFilePrefix + std::string(code);
}

// Adds up the parts, each times its weight. An empty version, or one with more than four parts,
// gives 0; a part that is not a number is logged and counts as 0, while the others still count.
int WeightedVersion(std::string_view ver, const std::array<int, 4>& weights, std::string_view operation) {
  ver = engine::Trim(ver);
  if (ver.empty()) return 0;
  const auto parts = engine::Split(ver, '.');
  if (parts.size() > weights.size()) {
    Log::Error(fmt::format("{} - too many parts in version (max 4): {}", operation, ver));
    return 0;
  }
  // Summed in 64 bits, since a large part times 1000000 would overflow an int; the result is
  // clamped to the range of int afterwards.
  int64_t sum = 0;
  for (size_t i = 0; i < parts.size(); ++i) {
    const auto part = engine::ParseInt(parts[i]);
    if (!part) Log::Error(fmt::format("{} - not a number in version: {}", operation, ver));
    sum += int64_t(part.value_or(0)) * weights[i];
  }
  return int(std::clamp<int64_t>(sum, INT32_MIN, INT32_MAX));
}

constexpr size_t kLargestFile = 2 << 20;  // bytes: what is downloaded is read at every start

// A web page or an empty answer must never take the place of a language.
bool HoldsTexts(const std::string& text) {
  // Texts need at least one line that starts with t and contains an equals sign. A reply that
  // begins with < is taken for a web page.
  if (text.size() > kLargestFile || engine::Trim(text).starts_with('<')) return false;
  for (const std::string_view line : engine::Split(std::string_view(text), '\n'))
    if (line.starts_with('t') && line.find('=') != line.npos) return true;
  return false;
}

}  // namespace

// Cuts the line at its first slash, so "speed=5 // fast" becomes "speed=5". If that slash follows
// http:, https: or ftp:, the whole line is kept, with whatever comes after the address.
std::string_view GameConfig::WithoutComment(std::string_view line) {
  const std::string_view head = line.substr(0, line.find('/'));
  for (const std::string_view scheme : {"http:", "https:", "ftp:"})
    if (head.size() >= scheme.size() && engine::EqualIgnoringCase(head.substr(head.size() - scheme.size()), scheme))
      return line;
  return engine::Trim(head);
}

// Keeps the pairs in their order and keeps repeated keys, which GetConfigValues and ReadLanguages
// rely on. A line is split at its first equals sign: "a=b=c" gives the key a and the value b=c.
GameConfig::Values GameConfig::Parse(std::string_view text) {
  Values values;
  // The byte order mark takes three bytes in UTF-8; left in place, it would become part of the
  // first key.
  if (text.starts_with("\ufeff")) text.remove_prefix(3);
  for (std::string_view line : engine::Split(text, '\n')) {
    line = engine::Trim(line);
    if (line.empty() || line.starts_with("//")) continue;
    line = WithoutComment(line);
    const size_t equals = line.find('=');
    if (equals == line.npos) {
      Log::Error(fmt::format("GameConfig - incorrect line without = : {}", line));
      continue;
    }
    values.emplace_back(engine::Trim(line.substr(0, equals)), engine::Trim(line.substr(equals + 1)));
  }
  return values;
}

void GameConfig::Initialize() {
  if (isInitialized) return;
  // Set before the work, because HaveConfigValue and GetConfigValueAsBool below call Initialize
  // again.
  isInitialized = true;
  Trl::UpdateChangedSystemLanguageID();

  if (const auto builtIn = Resources::Text(Path(configFile))) {
    resourcesConfigValues = Parse(*builtIn);
    // Taken from the built-in file alone, so a downloaded configuration cannot change which
    // version the application believes it is.
    applicationVersion = Find(resourcesConfigValues, keyApplicationVersion);
  }
  const Values stored = Parse(Store::Protected().GetText(configFile));
  // The stored download must be strictly newer. With equal versions, or with nothing stored, the
  // built-in values win and the old downloads are dropped.
  if (GetVersionNumber(Find(resourcesConfigValues, keyConfigVersion)) <
      GetVersionNumber(Find(stored, keyConfigVersion))) {
    configValues = stored;
  } else {
    configValues = resourcesConfigValues;
    DropOldDownloads();
  }
  if (HaveConfigValue("DefUseNationalVoices"))
    MUI_data::defUseNationalVoices = GetConfigValueAsBool("DefUseNationalVoices");
}

// Deletes the stored configuration and the stored texts of the languages in the built-in list, so
// that the built-in ones are used again. Languages marked as coming soon are not looked at.
void GameConfig::DropOldDownloads() {
  if (Store::Protected().Has(configFile)) {
    Store::Protected().Delete(configFile);
    Store::Flush();
    Log::Info("GameConfig: GameConfig: Deleted old downloaded GameConfig");
  }
  for (const LocalizationInfo& language : ReadLanguages(resourcesConfigValues, false)) {
    const std::string name = StripExtFromLanguageFileName(language.fileName);
    if (!Store::Plain().Has(name) && !Store::Plain().Has(name + "_ver")) continue;
    Store::Plain().Delete(name);
    Store::Plain().Delete(name + "_ver");
    Log::Info("GameConfig: Deleted old downloaded localization " + name);
  }
}

// Ignores case and returns the first match, or an empty view. The view points into the given
// values, so it must not outlive them or be used after they are replaced.
std::string_view GameConfig::Find(const Values& values, std::string_view key) {
  for (const auto& [name, value] : values)
    if (engine::EqualIgnoringCase(name, key)) return value;
  return {};
}

bool GameConfig::HaveConfigValue(std::string_view key) {
  Initialize();
  return std::ranges::any_of(configValues,
                             [&](const auto& pair) { return engine::EqualIgnoringCase(pair.first, key); });
}

std::string GameConfig::GetConfigValue(std::string_view key) {
  Initialize();
  // A copy, since a later download replaces configValues and would leave a view dangling.
  return std::string(Find(configValues, key));
}

// Reads the values that came with the application, even when a downloaded configuration is in use.
std::string GameConfig::GetBuiltInValue(std::string_view key) {
  Initialize();
  return std::string(Find(resourcesConfigValues, key));
}

int GameConfig::GetConfigValueAsInt(std::string_view key) {
  const std::string value = GetConfigValue(key);
  const auto number = engine::ParseInt(value);
  // A missing or empty value quietly gives 0; other text that is not a number gives 0 as well, but
  // is logged.
  if (!number && !value.empty()) Log::Error(fmt::format("GetConfigValueAsInt({}) - value is not int: {}", key, value));
  return number.value_or(0);
}

float GameConfig::GetConfigValueAsFloat(std::string_view key) {
  const std::string value = GetConfigValue(key);
  const auto number = engine::ParseFloat(value);
  if (!number && !value.empty())
    Log::Error(fmt::format("GetConfigValueAsFloat({}) - value is not float: {}", key, value));
  return number.value_or(0);
}

std::vector<std::string> GameConfig::GetConfigValues(std::string_view key) {
  Initialize();
  std::vector<std::string> found;
  for (const auto& [name, value] : configValues)
    if (engine::EqualIgnoringCase(name, key)) found.push_back(value);
  return found;
}

// Returns two arrays that run in step: the value at an index belongs to the key at the same index.
TwoStringArrays GameConfig::GetConfigKeysAndValuesStartingWith(std::string_view key) {
  Initialize();
  TwoStringArrays found;
  for (const auto& [name, value] : configValues) {
    if (!engine::StartsWithIgnoringCase(name, key)) continue;
    found.array1.push_back(name);
    found.array2.push_back(value);
  }
  return found;
}

std::string GameConfig::GetApplicationVersion() {
  Initialize();
  return applicationVersion;
}

void GameConfig::RegisterConfigValuesDownloadedCallback(const engine::Callback<>& callback) {
  configUpdatedEvents.Add(callback);
}

void GameConfig::UnregisterConfigValuesDownloadedCallback(const engine::Callback<>& callback) {
  configUpdatedEvents.Remove(callback);
}

// Two decimal places for each part after the first: 1.2.3 gives 1000000 + 20000 + 300 = 1020300.
// The order holds as long as these parts stay below 100; 1.100 would equal 2.0.
int GameConfig::GetVersionNumber(std::string_view ver) {
  return WeightedVersion(ver, {1000000, 10000, 100, 1}, "GetVersionNumber");
}

int GameConfig::GetVersionNumberShort(std::string_view ver) {
  const int number = WeightedVersion(ver, {1000, 100, 10, 1}, "GetVersionNumberShort");
  if (number < 0x8000) return number;
  Log::Error("GetVersionNumberShort - version number too big");
  return 0x7fff;
}

// Turns the loc lines into language entries; faulty lines are logged and left out. The value
// "locEN.txt 1.2 British_English Switch to it?" gives the code EN, the text "British English" and
// the question "Switch to it?".
std::vector<LocalizationInfo> GameConfig::ReadLanguages(const Values& values, bool inclAvailableSoon) {
  std::vector<LocalizationInfo> languages;
  for (const auto& [key, value] : values) {
    const bool soon = engine::EqualIgnoringCase(key, "loc-");
    if (!engine::EqualIgnoringCase(key, "loc") && !(soon && inclAvailableSoon)) continue;
    std::vector<std::string> fields;
    // Several spaces in a row produce empty pieces, which would shift the fields.
    for (const std::string_view field : engine::Split(std::string_view(value), ' '))
      if (!field.empty()) fields.emplace_back(field);
    if (fields.size() < 4) {
      Log::Error("GetLocalizationsInfo - not enough params in GameConfig loc=" + value);
      continue;
    }
    // Nine characters as in locEN.txt, because the code is cut out by position, here and in
    // StripExtFromLanguageFileName.
    if (fields[0].size() != 9) {
      Log::Error("GetLocalizationsInfo - invalid file name length in GameConfig loc=" + value);
      continue;
    }
    languages.push_back({soon, fields[0], fields[0].substr(3, 2), fields[1], engine::ReplaceAll(fields[2], "_", " "),
                         engine::Join({fields.begin() + 3, fields.end()}, " ")});
  }
  return languages;
}

std::vector<LocalizationInfo> GameConfig::GetLocalizationsInfo(bool inclAvailableSoon) {
  Initialize();
  return ReadLanguages(configValues, inclAvailableSoon);
}

// A stored text goes before the built-in one, even if it has no version; it then counts as "0". A
// language found in neither place also gives "0".
std::string GameConfig::GetLanguageDataVersion(const std::string& lanCode) {
  Initialize();
  const std::string key = LanguageKey(lanCode);
  if (Store::Plain().Has(key)) return Store::Plain().GetText(key + "_ver", "0");
  for (const LocalizationInfo& language : ReadLanguages(resourcesConfigValues, false))
    if (engine::EqualIgnoringCase(language.languageCode, lanCode)) return language.version;
  return "0";
}

bool GameConfig::HaveLanguageData(const std::string& lanCode) {
  if (GetLanguageDataVersion(lanCode) == "0") return false;
  return Store::Plain().Has(LanguageKey(lanCode)) || Resources::Text(Path(LanguageKey(lanCode)));
}

// The main text comes from the store or else from the resources, and without either the result is
// empty. The extra pieces are always the built-in ones, even behind a downloaded main text, and
// those that do not exist are skipped.
std::string GameConfig::GetLanguageData(const std::string& lanCode) {
  const std::string name = LanguageKey(lanCode);
  std::string text = Store::Plain().GetText(name);
  if (text.empty()) {
    const auto builtIn = Resources::Text(Path(name));
    if (!builtIn) return "";
    text = *builtIn;
  }
  const auto append = [&](const std::string& piece) {
    if (const auto more = Resources::Text(Path(piece))) text += "\n" + *more;
  };
  append(name + "2");
  append(name + "3");
  for (int n = 0; n < 32; ++n) append(fmt::format("locCamp{}{}", n, lanCode));
  return text;
}

std::string GameConfig::StripExtFromLanguageFileName(const std::string& fileName) {
  if (fileName.size() == 9) return fileName.substr(0, 5);
  Log::Error("StripExtFromLanguageFileName - invalid file name length: " + fileName);
  return Trl::defaultLang;
}

// Fetching the message counts as having made the offer: the language is marked as available, so
// that OfferDeviceLanguage does not offer it again, and its code moves on to wait for
// OnApplyNewLanguageChange.
std::string GameConfig::GetNewLanguageInfoMessage() {
  if (HaveNewLanguageInfo()) {
    Store::Plain().SetInt(LanguageKey(newLanguageInfoCode) + "_available", 1);
    Store::Flush();
    applyNewLanguageInfoCode = std::exchange(newLanguageInfoCode, "");
  }
  return newLanguageInfoMessage;
}

void GameConfig::OnApplyNewLanguageChange() {
  // Taken out and cleared in one step, so a second call does nothing.
  const std::string code = std::exchange(applyNewLanguageInfoCode, "");
  if (code.empty()) return;
  // Counted before the download begins, so that this one remembers the new number, while those
  // already running see that their language is no longer wanted.
  ++languageChoices;
  if (HaveLanguageData(code)) {
    Trl::SetDownloadedLanguage(code, true);
  } else {
    Run(DownloadLanguageFromServer(code, newLanguageInfoVersion, true, true));
  }
}

const std::string& GameConfig::GetServerUrl() const {
  if (Platform::iOS) return serverUrl_iOS;
  // Asked before macOS, so a Steam build there uses the Steam address.
  if (Platform::steam) return serverUrl_Steam;
  if (Platform::macOsStandalone) return serverUrl_OSX;
  if (Platform::winStore) return serverUrl_WindowsStore;
  return serverUrl;
}

void GameConfig::OnCreate() {
  // A second object removes itself before it takes over the instance or starts a download;
  // OnDestroy likewise clears the instance only for its owner.
  if (instance) {
    Log::Error("GameConfig - duplicated object");
    engine::SceneObject::Destroy(&Object());
    return;
  }
  instance = this;
  Object().KeepAcrossScenes();
  Initialize();
  if (!Platform::nintendoSwitch) Run(DownloadConfigFromServer(true));
}

void GameConfig::OnDestroy() {
  if (instance == this) instance = nullptr;
}

void GameConfig::OnFrame() {
  // The clock is read once in 1001 frames, which is enough for an interval of three hours.
  if (++stepsCounter <= 1000) return;
  stepsCounter = 0;
  if (!Platform::nintendoSwitch && engine::Clock::Now().HoursSince(lastDownloadingConfigTime) >= 3.0)
    Run(DownloadConfigFromServer(false));
}

engine::Routine GameConfig::DownloadConfigFromServer(bool firstTime) {
  // Noted before the attempt, so that OnFrame does not start another one meanwhile, and a failed
  // attempt also waits three hours.
  lastDownloadingConfigTime = engine::Clock::Now();
  // Stands when no download is possible, so that case takes the path of a failure below.
  std::string error = "no server address";
  std::string text;
  if (CanDownload()) {
    const std::string url = CloudSave_Utils::GetUrlWithSecureProtocol(GetServerUrl() + "/" + configFile + ".txt");
    Log::Info("GameConfig: Downloading GameConfig from: " + url);
    const WWWwrapper www(CloudSave_Utils::GetWebGLUrlProxy(url));
    co_await www.Finished();
    error = www.error().value_or("");
    text = www.text();
    if (text.size() > kLargestFile) error = "too long";
  }
  newConfigValuesDownloaded = false;
  // Assumed until the last branch says otherwise: a file that the server does not have still
  // proves that the connection works.
  isDownloadConnectionSucceeded = true;
  if (error.empty()) {
    Log::Info("GameConfig: Download GameConfig succeeded.");
    TakeOverConfig(text);
  } else if (error.find("404") != error.npos || error.find("java.io.FileNotFoundException") != error.npos) {
    Log::Info("GameConfig: Download GameConfig connection succeeded but there is no file on server.");
  } else {
    Log::Info("GameConfig: Download GameConfig failed with error: " + error);
    isDownloadConnectionSucceeded = false;
  }
  isDownloadAttemptFinished = true;
  // Announced when the new values and the flags are in place, so listeners can read them at once.
  if (newConfigValuesDownloaded) configUpdatedEvents();
  // If the device's language is already being fetched, the present language is not updated
  // alongside it. The check below also runs after a failed download, with the values in use.
  if (firstTime && OfferDeviceLanguage()) co_return;
  CheckDownloadNewerLanguage(Trl::GetCurrentLanguageCode(), firstTime, false);
}

// Accepts a download only if it carries this game's gameID and a higher version than the values in
// use. A text without a gameID is dropped without an error in the log.
void GameConfig::TakeOverConfig(const std::string& text) {
  const Values values = Parse(text);
  const std::string_view id = Find(values, keyGameID);
  if (id != CloudSave_Config::gameID) {
    if (!id.empty()) Log::Error(fmt::format("GameConfig: !!! invalid gameID={} on server !!!!", id));
    return;
  }
  const std::string_view version = Find(values, keyConfigVersion);
  const std::string_view application = Find(values, keyApplicationVersion);
  // Noted before the version of the configuration is compared, so news of a newer application is
  // not lost when the configuration itself is no newer.
  if (GetVersionNumber(application) > GetVersionNumber(applicationVersion))
    newerApplicationVersionAvailable = application;
  if (GetVersionNumber(version) <= GetVersionNumber(Find(configValues, keyConfigVersion))) return;
  Log::Info(fmt::format("GameConfig: Downloaded newer GameConfig with version={}", version));
  Store::Protected().SetText(configFile, text);
  Store::Flush();
  configValues = values;
  newConfigValuesDownloaded = true;
}

// Runs after the first download and returns true only if it started fetching a language. A listed
// language not yet marked as available is just marked if it is in use, fetched and set at the
// first meeting if the player has chosen nothing, and otherwise kept as a question for
// GetNewLanguageInfoMessage.
bool GameConfig::OfferDeviceLanguage() {
  const std::string code = Trl::GetSystemLanguageID();
  const auto languages = GetLocalizationsInfo(false);
  const auto listed = std::ranges::find_if(
      languages, [&](const auto& language) { return engine::EqualIgnoringCase(language.languageCode, code); });
  Store& store = Store::Plain();
  const std::string checkedKey = LanguageKey(code) + "_syschecked";
  const std::string availableKey = LanguageKey(code) + "_available";
  // Must be read before the next line sets the key.
  const bool seenBefore = store.Has(checkedKey);
  store.SetInt(checkedKey, 1);
  bool fetching = false;
  if (listed != languages.end() && !store.Has(availableKey)) {
    if (Trl::GetCurrentLanguageCode() == code) {
      store.SetInt(availableKey, 1);
    } else if (!seenBefore && languageChoices == 0) {
      // Marked ahead of the download; DownloadLanguageFromServer takes the mark away if it fails.
      store.SetInt(availableKey, 1);
      Run(DownloadLanguageFromServer(code, listed->version, true, false));
      fetching = true;
    } else {
      newLanguageInfoCode = code;
      newLanguageInfoVersion = listed->version;
      newLanguageInfoMessage = listed->changeLanguageQuestion;
    }
  }
  Store::Flush();
  return fetching;
}

void GameConfig::CheckDownloadNewerLanguage(const std::string& lan, bool setLanguageAfterDownload,
                                            bool setLanguageInPrefs) {
  const std::string current = GetLanguageDataVersion(lan);
  // A language that is not listed stays at "0", which is not above the present version, so nothing
  // is fetched.
  std::string offered = "0";
  for (const LocalizationInfo& language : GetLocalizationsInfo(false)) {
    if (!engine::EqualIgnoringCase(language.languageCode, lan)) continue;
    offered = language.version;
    break;
  }
  const int currentNumber = GetVersionNumber(current), offeredNumber = GetVersionNumber(offered);
  Log::Info(
      fmt::format("GameConfig: CheckDownloadNewerLanguage curr={} verCurr={} verCurrNum={} verNew={} verNewNum={}", lan,
                  current, currentNumber, offered, offeredNumber));
  if (currentNumber < offeredNumber)
    Run(DownloadLanguageFromServer(lan, offered, setLanguageAfterDownload, setLanguageInPrefs));
}

// For a language the player has picked: counting the choice first keeps an earlier download that
// ends late from switching the language back.
void GameConfig::CheckUpdateChangedLanguage(const std::string& lan) {
  ++languageChoices;
  CheckDownloadNewerLanguage(lan, true, true);
}

// The texts are taken by value, because the routine goes on after its callers, and their local
// strings, are gone.
engine::Routine GameConfig::DownloadLanguageFromServer(std::string locCode, std::string locVer,
                                                       bool setLanguageAfterDownload, bool setLanguageInPrefs) {
  const std::string name = LanguageKey(locCode);
  // Compared again at the end, to learn whether another language was chosen during the wait.
  const int choicesBefore = languageChoices;
  std::string error = "no server address";
  std::string text;
  if (CanDownload()) {
    const std::string url = CloudSave_Utils::GetUrlWithSecureProtocol(GetServerUrl() + "/" + name + ".txt");
    Log::Info("GameConfig: Downloading localization file from: " + url);
    const WWWwrapper www(CloudSave_Utils::GetWebGLUrlProxy(url));
    co_await www.Finished();
    error = www.error().value_or("");
    text = www.text();
    // Checked only when there is no error yet, so that the reason given by the connection is the
    // one logged.
    if (error.empty() && !HoldsTexts(text)) error = "no texts in the reply";
  }
  if (!error.empty()) {
    Log::Info("GameConfig: Download localization file failed with error: " + error);
    // The device's own language is offered at the next start.
    if (setLanguageAfterDownload && !setLanguageInPrefs && locCode != Trl::GetCurrentLanguageCode()) {
      Store::Plain().Delete(name + "_available");
      Store::Flush();
    }
    co_return;
  }
  Log::Info(fmt::format("GameConfig: Download localization file {} with version {} succeeded.", name, locVer));
  // Text and version are stored together, even if the language is no longer wanted, so it need not
  // be fetched again for this version.
  Store::Plain().SetText(name, text);
  Store::Plain().SetText(name + "_ver", locVer);
  Store::Flush();
  if (setLanguageAfterDownload && languageChoices == choicesBefore)
    Trl::SetDownloadedLanguage(locCode, setLanguageInPrefs);
}

}  // namespace game
