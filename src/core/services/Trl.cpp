/*
 * Looks texts up by key in one table that is filled in layers: Init parses English first, and the
 * chosen language then overwrites the keys that it has. The first look-up triggers Init, which
 * settles the language from the stored choice or else from the device. Texts added at run time lie
 * in a second table that is asked after the first. A key found in neither is kept in a set, so
 * that Get can hand out a reference for it too.
 */
#include "core/services/Trl.h"

#include <set>

#include "base/Log.h"
#include "base/Text.h"
#include "core/services/GameConfig.h"
#include "core/services/MUI_data.h"
#include "core/services/Translate.h"
#include "data/Store.h"
#include "device/Device.h"
#include "graphics/letters/Font.h"
#include "scene/Scenes.h"

namespace game {

using engine::Log;
using engine::Store;

namespace {

// The game's own codes for the languages that a device names; all others are shown English.
// clang-format off
constexpr std::pair<std::string_view, const char*> kLanguageCodes[] = {
    {"af", "AF"}, {"ar", "AR"}, {"eu", "BS"}, {"be", "BL"}, {"bg", "BG"}, {"ca", "CL"}, {"zh", "ZH"}, {"cs", "CZ"},
    {"da", "DN"}, {"nl", "NL"}, {"en", "EN"}, {"et", "ET"}, {"fo", "FA"}, {"fi", "FI"}, {"fr", "FR"}, {"de", "DE"},
    {"el", "GR"}, {"he", "IL"}, {"iw", "IL"}, {"hu", "HU"}, {"is", "IC"}, {"id", "ID"}, {"in", "ID"}, {"it", "IT"},
    {"ja", "JP"}, {"ko", "KO"}, {"lv", "LV"}, {"lt", "LT"}, {"nb", "NO"}, {"nn", "NO"}, {"no", "NO"}, {"pl", "PL"},
    {"pt", "PT"}, {"ro", "RO"}, {"ru", "RU"}, {"bs", "SC"}, {"hr", "SC"}, {"sh", "SC"}, {"sr", "SC"}, {"sk", "SK"},
    {"sl", "SL"}, {"es", "ES"}, {"sv", "SE"}, {"th", "MS"}, {"tr", "TR"}, {"uk", "UK"}, {"vi", "VT"}};
// clang-format on

constexpr const char* kLastSystemLanguage = "LastSystemLanguageID";

// Languages written without blanks: lines may break between any two of their characters.
bool HasNoBlanks(std::string_view lan) {
  return lan == "ZH" || lan == "KO" || lan == "JP";
}

std::string OrEnglish(const std::string& code) {
  return GameConfig::HaveLanguageData(code) ? code : Trl::defaultLang;
}

// Every start stores its language. If that is only the device's own, it must not keep a start option from replacing it.
std::string ChosenLanguage() {
  const std::string stored = Store::Plain().GetText(GameConfig::languagePlayerProfileKey);
  const std::string device = Store::Plain().GetText(kLastSystemLanguage);
  // Init stores a code after the fallback to English, so the device's code takes the same fallback
  // before the two are compared. With "DE" under both keys and a replaced device language the
  // result is empty, and the caller asks the device. A stored "FR" differs from "DE", counts as
  // the player's choice and wins over the start option.
  const bool isDevices = !device.empty() && stored == OrEnglish(device);
  return isDevices && engine::Device::IsLanguageReplaced() ? "" : stored;
}

bool IsSectionLine(std::string_view line) {
  return line.starts_with('[') && engine::Trim(line).ends_with(']');
}

// Callers hold these by reference. Most are finished sentences with names and numbers in them, so there is no end of
// new ones: they are kept until the scene changes.
std::unordered_set<std::string>& TextsWithoutKey() {
  static std::unordered_set<std::string> texts;
  // Being static, the listener is registered once, at the first key without a text.
  [[maybe_unused]] static const int listener = engine::Scenes::OnLoaded([] { texts.clear(); });
  return texts;
}

}  // namespace

// The pointer leads into the table itself. A later switch of language changes the text behind it,
// and RemoveKey ends the life of an added one.
const std::string* Trl::Find(const std::string& key) {
  if (!initialized) Init();
  if (const auto found = data.find(key); found != data.end()) return &found->second;
  if (extraData.empty()) return nullptr;
  const auto extra = extraData.find(key);
  return extra == extraData.end() ? nullptr : &extra->second;
}

const std::string& Trl::Get(const std::string& key) {
  if (const std::string* text = Find(key)) return *text;
  // Elements of an unordered_set stay in place when it grows, so references handed out earlier
  // remain good until the set is cleared. A key that is already there yields its existing element.
  return *TextsWithoutKey().insert(key).first;
}

bool Trl::Has(const std::string& key) {
  return Find(key) != nullptr;
}

bool Trl::HasTranslated(const std::string& key) {
  if (!initialized) Init();
  // For English translatedTexts stays empty and Has answers instead, which counts texts added at
  // run time as well.
  return hasTranslatedTexts ? translatedTexts.contains(key) : Has(key);
}

std::string Trl::GetNoBreaks(const std::string& key) {
  return engine::ReplaceAll(Get(key), "\n", " ");
}

// A placeholder without its parameter, or a lone brace, stays as it stands.
std::string Trl::Format(const std::string& format, std::initializer_list<std::string> parameters) {
  std::string text;
  for (size_t i = 0; i < format.size(); ++i) {
    const char c = format[i];
    // A doubled brace stands for a single one: "{{0}}" comes out as "{0}" and takes no parameter.
    if ((c == '{' || c == '}') && i + 1 < format.size() && format[i + 1] == c) {
      text += c;
      ++i;
      continue;
    }
    // One digit is read, so placeholders run from {0} to {9}. Whatever is no placeholder gets 10,
    // which is out of range for up to ten parameters. A character below '0' wraps round to a huge
    // index and is out of range, too.
    const size_t index = c == '{' && i + 2 < format.size() && format[i + 2] == '}' ? size_t(format[i + 1] - '0') : 10;
    if (index >= parameters.size()) {
      text += c;
      continue;
    }
    const std::string& parameter = parameters.begin()[index];
    // A parameter such as "tiger" that begins with "t" but is no key comes back from Get
    // unchanged.
    text += parameter.starts_with('t') ? Get(parameter) : parameter;
    // Together with the loop's own step this passes the three characters of the placeholder.
    i += 2;
  }
  return text;
}

// The order matters. A changed device language may delete the stored choice, so that is settled
// before the choice is read. The code is read before English is loaded, because loading sets
// current, and GetCurrentLanguageCode prefers current to everything else. English goes in first so
// that the other language can overwrite it.
void Trl::Init() {
  UpdateChangedSystemLanguageID();
  const std::string lan = GetCurrentLanguageCode();
  SetLanguage(defaultLang, true, false);
  if (lan != defaultLang) SetLanguage(lan, false, false);
  if (engine::Device::IsLanguageReplaced()) return;  // the next start knows nothing of that
  Store::Plain().SetText(GameConfig::languagePlayerProfileKey, lan);
  Store::Flush();
}

const std::string& Trl::GetLanguage() {
  if (!initialized) Init();
  return current;
}

std::string Trl::GetCurrentLanguageCode() {
  if (!current.empty()) return current;
  const std::string chosen = ChosenLanguage();
  return OrEnglish(chosen.empty() ? GetSystemLanguageID() : chosen);
}

std::string Trl::GetSystemLanguageID() {
  const std::string device = engine::Device::Language();
  const auto known = std::ranges::find(kLanguageCodes, device, [](const auto& pair) { return pair.first; });
  return known == std::end(kLanguageCodes) ? defaultLang : known->second;
}

void Trl::UpdateChangedSystemLanguageID() {
  // The flag is set on the first call whatever follows, so the comparison is made once in a run.
  if (std::exchange(updatedCHangedSystemLanguageID, true) || engine::Device::IsLanguageReplaced()) return;
  Store& store = Store::Plain();
  const std::string now = GetSystemLanguageID();
  // On a first start nothing is stored, and the present code as default makes that count as
  // unchanged.
  const std::string before = store.GetText(kLastSystemLanguage, now);
  if (before != now) {
    // With "DE" remembered and "FR" now, the stored language goes, even one that the player chose,
    // and this start follows the device. The "_syschecked" entries of both codes go with it.
    store.Delete(GameConfig::languagePlayerProfileKey);
    for (const std::string& code : {before, now}) store.Delete(GameConfig::languageFilePrefix + code + "_syschecked");
  }
  store.SetText(kLastSystemLanguage, now);
  Store::Flush();
}

// Labels already on the screen keep their old text until their TranslateText runs again.
void Trl::SetLanguage(const std::string& lan) {
  Store::Plain().SetText(GameConfig::languagePlayerProfileKey, lan);
  Store::Flush();
  SetLanguage(lan, false, false);
}

void Trl::SetLanguage(const std::string& lan, bool reportDuplicates, bool setIfIsCurrent) {
  if (initialized && lan == current && !setIfIsCurrent) return;
  // Set before the data is read, so a language without data does not bring Init back at each
  // look-up; current and the texts then stay as they were.
  initialized = true;
  const std::string text = GameConfig::GetLanguageData(lan);
  if (text.empty()) return Log::Info("Trl.SetLanguage " + lan + " no langauge data -> not changing");
  current = lan;
  MUI_data::lineBreakCH = HasNoBlanks(lan);
  MUI_data::dontRemoveLineBreaks = HasNoBlanks(lan);
  engine::Font::SetLanguage(lan);
  SetLanguageFromText(lan, text, reportDuplicates);
}

// Before any look-up, English is put underneath first; that also marks the texts as set up, so
// Init no longer runs and the stored choice does not replace this language. Passing true for
// setIfIsCurrent makes new data of the language in force be parsed again.
void Trl::SetDownloadedLanguage(const std::string& lan, bool setInPrefs) {
  if (!initialized) SetLanguage(defaultLang, true, false);
  if (setInPrefs) {
    Store::Plain().SetText(GameConfig::languagePlayerProfileKey, lan);
    Store::Flush();
  }
  SetLanguage(lan, false, true);
  RefreshLabels();
  if (lan == "RU") OnVoicedLanguageDownloaded();
}

void Trl::RemoveKeys(const Texts& texts) {
  for (const auto& [key, text] : texts) RemoveKey(key);
}

const Trl::Texts& Trl::GetDictionary() {
  if (!initialized) Init();
  return data;
}

void Trl::Reload() {
  Log::Info("Trl.Reload()");
  initialized = false;
  data.clear();
  translatedTexts.clear();
  // GetLanguage runs Init, which loads English and then the language still held in current. The
  // outer call finds that language in force and just stores it.
  SetLanguage(std::string(GetLanguage()));
}

// Unlike Reload this clears current too, so the next Init goes by the stored choice again.
Trl::Texts Trl::TakeTexts() {
  initialized = false;
  current.clear();
  return std::exchange(data, {});
}

// Each language is loaded alone into an emptied table, since English underneath would hide the
// missing keys. The last TakeTexts leaves the table empty for the next look-up to fill.
void Trl::Test(const std::string& lan) {
  TakeTexts();
  SetLanguage(defaultLang, true, false);
  const Texts english = TakeTexts();
  SetLanguage(lan, true, false);
  const Texts other = TakeTexts();

  const auto onlyIn = [](const Texts& texts, const Texts& without) {
    std::set<std::string> keys;
    for (const auto& [key, text] : texts)
      if (!without.contains(key)) keys.insert(key);
    return keys;
  };
  const std::set<std::string> extra = onlyIn(other, english), missing = onlyIn(english, other);
  std::string list, full;
  for (const std::string& key : extra) list += key + "\n";
  if (!extra.empty()) Log::Info(fmt::format("----------- loc{} - {} extra keys:\n{}", lan, extra.size(), list));
  if (missing.empty()) return;
  list.clear();
  for (const std::string& key : missing) {
    list += key + "\n";
    // Written in the form that SetLanguageFromText reads: a blank after each line break marks the
    // next line as part of the same text.
    full += key + "=" + engine::ReplaceAll(english.at(key), "\n", "\n ") + "\n";
  }
  Log::Info(fmt::format("----------- loc {} - {} missing keys:\n{}\n\n----------- Full\n{}", lan, missing.size(), list,
                        full));
}

void Trl::RefreshLabels() {
  for (Translate* label : engine::SceneObject::FindAll<Translate>(engine::Search::all)) label->TranslateText();
}

// Adds to data without clearing it, which lets one language lie over another. The lines "t_a =
// One" and " Two" give the key "t_a" the text "One", a line break and "Two".
void Trl::SetLanguageFromText(const std::string& lan, std::string_view text, bool reportDuplicates) {
  // The byte order mark takes three bytes in UTF-8. Left in, it would hide the "t" of a first
  // line.
  if (text.starts_with("\ufeff")) text.remove_prefix(3);
  // Non-breaking blanks become plain ones, so that the tests for ' ' below see them.
  const std::string plain = engine::ReplaceAll(text, "\u00a0", " ");
  translatedTexts.clear();
  hasTranslatedTexts = !engine::EqualIgnoringCase(lan, defaultLang);

  std::string lastKey;
  std::string* lastText = nullptr;
  // Lines are counted from zero in the error message.
  int number = -1;
  for (std::string_view line : engine::Split(std::string_view(plain), '\n')) {
    ++number;
    if (line.empty() || line == "\r" || line.starts_with("//") || IsSectionLine(line)) continue;
    // A "t" at the very start opens an entry, so a further line of a text needs its leading blank
    // even when its first word begins with "t".
    if (line.starts_with('t')) {
      const size_t equals = line.find('=');
      if (equals == line.npos) continue;
      std::string_view key = line.substr(0, equals), value = line.substr(equals + 1);
      if (key.ends_with(' ')) key = engine::WithoutTrailing(key);
      if (value.starts_with(' ')) value.remove_prefix(1);
      if (value.ends_with('\r')) value = engine::WithoutTrailing(value);
      if (value.empty()) Log::Error(fmt::format("######################## Error in  entry: {} empty string", key));
      lastKey = key;
      const auto [entry, isNew] = data.insert_or_assign(lastKey, std::string(value));
      if (!isNew && reportDuplicates) Log::Error("Trl ERROR: Duplicate Entry: " + lastKey);
      if (hasTranslatedTexts) translatedTexts.insert(lastKey);
      // Elements of an unordered_map do not move when others are added, so the pointer holds while
      // further lines are appended.
      lastText = &entry->second;
      continue;
    }
    if (!lastText) lastText = &(data[lastKey] = "");
    *lastText += '\n';
    // A line of one blank is an empty line within the text: its break has just been added and
    // nothing else follows.
    if (engine::CountCharacters(line) < 2) continue;
    if (line[0] != ' ')
      Log::Error(fmt::format("######################## Error in  entry: {} line: {}", lastKey, number));
    engine::TakeCharacter(line);
    *lastText += line;
  }
}

}  // namespace game
