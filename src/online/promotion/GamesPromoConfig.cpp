/*
 * Turns a text of key=value lines into a list of games to promote. GetGames creates the object;
 * its OnStart then reads the text kept in the store, or starts a download that OnFrame finishes.
 * Both ways lead to ReadConfig, which gives single fields to ReadField and completed games to
 * List. The state is static, so a later object goes on where an earlier one stopped. Init has to
 * come first, as the reading calls the functions it sets.
 */
#include "online/promotion/GamesPromoConfig.h"

#include "base/Log.h"
#include "base/Text.h"
#include "core/services/GameConfig.h"
#include "core/services/Platform.h"
#include "data/Store.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

using engine::EqualIgnoringCase;
using engine::Store;

BEHAVIOUR_TABLE(GamesPromoConfig) {}

namespace {

using PromotedGame = GamesPromoConfig::GameInfo;

struct StoreKeys {
  std::string_view id, link;
  bool isOurs;
};
// Steam on a Mac takes the Steam row alone. If the OSX row counted there too, both would write the
// same two fields and the later line in the file would win.
constexpr StoreKeys kStoreKeys[] = {
    {"GoogleBundleID", "GoogleLink", Platform::google},
    {"AmazonAppstoreBundleID", "AmazonAppstoreLink", Platform::amazon},
    {"SteamAppId", "SteamLink", Platform::steam || Platform::winStandalone},
    {"WinStoreBundleID", "WinStoreLink", Platform::winStore},
    {"IOSBundleID", "IOSLink", Platform::iOS},
    {"OSXBundleID", "OSXLink", Platform::macOsStandalone && !Platform::steam},
};

// The prefixes end in an underscore, so a bare Title does not match here and is left for the end
// of ReadField.
constexpr std::pair<std::string_view, std::string PromotedGame::*> kTranslatedFields[] = {
    {"Title_", &PromotedGame::title},
    {"Info_", &PromotedGame::info},
    {"Descr_", &PromotedGame::descr},
    {"NewLabel_", &PromotedGame::newLabel}};

void LogPromoError(std::string_view text) {
  engine::Log::Error(fmt::format("GamesPromo: {}", text));
}

// The file is shared with games that have other codes for four languages.
bool IsPromoLanguage(std::string_view suffix, std::string_view language) {
  using Codes = std::pair<std::string_view, std::string_view>;
  // The file's code stands first and the game's second, so a suffix UK serves the language UA.
  // These pairs are compared with case, unlike the direct match.
  constexpr Codes kSame[] = {{"DE", "GE"}, {"ID", "IN"}, {"UK", "UA"}, {"ZH", "CH"}};
  return EqualIgnoringCase(suffix, language) || std::ranges::count(kSame, Codes(suffix, language)) > 0;
}

std::string WithConfiguredLines(std::string_view text) {
  // The mark has to go before the lines are joined, or it would stand inside the text and stick to
  // the file's first key. A configured GamesPromo_NewGameID with the value moles becomes the line
  // NewGameID=moles. GamesPromoFile and GamesPromoVer have no underscore there and so do not
  // become lines.
  constexpr std::string_view kPrefix = "GamesPromo_", kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.remove_prefix(kByteOrderMark.size());
  const auto [keys, values] = GamesPromoConfig::GameConfig_GetConfigKeysAndValuesStartingWith(kPrefix);
  std::string all;
  for (size_t i = 0; i < keys.size(); ++i) all += fmt::format("\n{}={}", keys[i].substr(kPrefix.size()), values[i]);
  return fmt::format("{}\n{}", all, text);
}

}  // namespace

void GamesPromoConfig::Init(std::function<std::string()> getCurrentLanguageCodeFunc,
                            std::function<void(bool)> setNewsletterSetting,
                            std::function<std::string(std::string_view)> getConfigValue,
                            std::function<TwoStringArrays(std::string_view)> getConfigKeysAndValuesStartingWith) {
  // OnStart takes GameConfig_GetConfigValue as the sign that Init was called, so the four are to
  // be set together.
  Trl_GetCurrentLanguageCode = std::move(getCurrentLanguageCodeFunc);
  WWWRequest_SetNewsletterSetting = std::move(setNewsletterSetting);
  GameConfig_GetConfigValue = std::move(getConfigValue);
  GameConfig_GetConfigKeysAndValuesStartingWith = std::move(getConfigKeysAndValuesStartingWith);
}

// The pointer leads to the static list. Another ReadConfig replaces the games in it, so references
// to single games do not outlast that.
const std::vector<GamesPromoConfig::GameInfo>* GamesPromoConfig::GetGames() {
  if (!instance) instance = engine::SceneObject::Create("GamesPromoConfig").Add<GamesPromoConfig>();
  return games ? &*games : nullptr;
}

void GamesPromoConfig::OnStart() {
  if (!GameConfig_GetConfigValue) return LogPromoError("Init not called");
  // A new object finds the work done, or a download under way that its own OnFrame then completes.
  if (initialized || configRequest) return;
  configPath = GameConfig_GetConfigValue(kFileKey);
  // The version is part of StoredKey, so it must be set before the store is asked. Version 3 is
  // kept under GamesPromoConfig_3, and a new version therefore misses the old text and downloads.
  configVer = GameConfig_GetConfigValue("GamesPromoVer");
  if (configPath.empty()) return LogPromoError("no configPath");
  if (Store::Plain().Has(StoredKey())) {
    ReadConfig(Store::Plain().GetText(StoredKey()));
    initialized = true;
  } else {
    configRequest.emplace(CloudSave_Utils::GetUrlWithSecureProtocol(configPath));
  }
}

void GamesPromoConfig::OnFrame() {
  if (!configRequest || !configRequest->isDone()) return;
  // Error and text are taken out before the reset destroys the request. With the request gone,
  // later frames return at the top.
  std::optional<std::string> error = configRequest->error();
  std::string text = configRequest->text();
  configRequest.reset();
  // This is set on failure as well: games then stays empty, HasFailed becomes true and OnStart
  // does not try again.
  initialized = true;
  // A hotel's login page would stay in the store for as long as the version does.
  if (!error && engine::Trim(text).starts_with('<')) error = "a web page came in its place";
  if (error) return LogPromoError("Finished downloading config - error " + *error);
  ReadConfig(text);
  // What is stored is the text as it came, without the configured lines, because ReadConfig adds
  // those afresh at each reading.
  Store::Plain().SetText(StoredKey(), std::move(text));
  Store::Flush();
}

// Collects one game at a time. With ID=moles followed by ID=ants, moles is listed when the line of
// ants is reached, and ants after the loop.
void GamesPromoConfig::ReadConfig(std::string_view text) {
  newGameID.clear();
  games.emplace();
  const std::string all = WithConfiguredLines(text);
  GameInfo game;
  bool hasBegun = false;  // what stands before the first ID belongs to no game
  int number = 0;
  for (std::string_view line : engine::Split(all, '\n')) {
    // Counts the lines of the joined text, so configured and empty lines are in the number too.
    ++number;
    line = engine::Trim(line);
    if (line.empty() || line.starts_with("//")) continue;
    line = GameConfig::WithoutComment(line);
    // The first = divides the line, so a value may hold more of them: OpenLink=page?id=5 gives the
    // value page?id=5.
    const size_t equals = line.find('=');
    if (equals == line.npos) {
      LogPromoError(fmt::format("Incorrect config line num {} without = : {}", number, line));
      continue;
    }
    const std::string_view key = engine::Trim(line.substr(0, equals)), value = engine::Trim(line.substr(equals + 1));
    if (EqualIgnoringCase(key, "NewGameID")) {
      // Configured lines stand in front, so a NewGameID from the configuration wins over the
      // file's. It must precede the game's ID line, where isNew is decided.
      if (newGameID.empty()) newGameID = value;
    } else if (EqualIgnoringCase(key, "ID")) {
      // False at the first ID, when there is no game to list yet. The reset below also drops
      // fields that were read before that ID.
      if (std::exchange(hasBegun, true)) List(game);
      game = {};
      game.ID = value;
      game.isNew = EqualIgnoringCase(value, newGameID);
    } else if (!ReadField(game, key, value)) {
      LogPromoError(fmt::format("Unknown config key {}", line));
    }
  }
  const size_t listed = games->size();
  if (hasBegun) List(game);
  if (games->size() > listed && game.openLink == kNoLink) games->back().openLink.clear();
}

// True means that the key is known, even if its value is not used. Texts in other languages and
// links to other stores are thus passed over without an entry in the log.
bool GamesPromoConfig::ReadField(GameInfo& game, std::string_view key, std::string_view value) {
  for (const auto& [prefix, field] : kTranslatedFields) {
    if (!engine::StartsWithIgnoringCase(key, prefix)) continue;
    const std::string_view suffix = key.substr(prefix.size());
    // English is taken only while the field is empty, and the player's language replaces it.
    // Title_EN and Title_DE may therefore come in either order.
    const bool fillsIn = EqualIgnoringCase(suffix, "EN") && (game.*field).empty();
    // A value is a single line of the file, so a line break is written in it as a backslash and an
    // n.
    if (fillsIn || IsPromoLanguage(suffix, Trl_GetCurrentLanguageCode()))
      game.*field = engine::ReplaceAll(value, "\\n", "\n");
    return true;
  }
  for (const auto& [id, link, isOurs] : kStoreKeys) {
    if (!EqualIgnoringCase(key, id) && !EqualIgnoringCase(key, link)) continue;
    if (isOurs) (EqualIgnoringCase(key, id) ? game.boundleID : game.installLink) = value;
    return true;
  }
  const size_t slash = configPath.rfind('/');
  const std::string base = slash == configPath.npos ? configPath : configPath.substr(0, slash + 1);
  if (EqualIgnoringCase(key, "Title")) {
    game.title = value;
  } else if (EqualIgnoringCase(key, "Icon")) {
    game.iconFile = base + std::string(value);
  } else if (EqualIgnoringCase(key, "Screen")) {
    game.screensFiles.push_back(base + std::string(value));
  } else if (EqualIgnoringCase(key, "OpenLink")) {
    game.openLink = value;
  } else {
    // Logo is accepted but not kept, so that files which have it cause no error.
    return EqualIgnoringCase(key, "Logo");
  }
  return true;
}

// Leaves out games that this target has no link for, and the running game itself. The word in
// kNoLink is not empty and so counts as a link here.
void GamesPromoConfig::List(const GameInfo& game) {
  const bool hasLink = !game.installLink.empty() || !game.openLink.empty();
  if (hasLink && !EqualIgnoringCase(game.ID, GameConfig_GetConfigValue("GameID"))) games->push_back(game);
}

}  // namespace game
