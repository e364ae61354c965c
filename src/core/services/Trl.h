// The game's texts: every user-facing text is a key that begins with "t" and is looked up here in the language in
// force. English always lies underneath, and a key that no language has shows itself.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>

#include "base/Callbacks.h"

namespace game {

class Trl {
 public:
  using Texts = std::unordered_map<std::string, std::string>;

  static constexpr const char* defaultLang = "EN";

  static const std::string& Get(const std::string& key);
  static bool Has(const std::string& key);
  static bool HasTranslated(const std::string& key);  // in the chosen language itself
  static std::string GetNoBreaks(const std::string& key);
  // "{0}" and so on stand for the parameters; a parameter that begins with "t" is looked up itself.
  template <class... Parameters>
  static std::string GetFormat(const std::string& key, const Parameters&... parameters) {
    return Format(Get(key), {std::string(parameters)...});
  }
  static const std::string& credits_letter() { return Get("t_credits_letter"); }
  static const std::string& credits_letter2() { return credits_letter(); }

  static const std::string& GetLanguage();
  static std::string GetCurrentLanguageCode();  // the one in force, or the one that will be chosen
  static std::string GetSystemLanguageID();     // the device's

  static void SetLanguage(const std::string& lan);  // the player's choice, remembered
  static void SetLanguage(const std::string& lan, bool reportDuplicates, bool setIfIsCurrent);
  static void SetDownloadedLanguage(const std::string& lan, bool setInPrefs);
  static void SetLanguageFromText(const std::string& lan, std::string_view text, bool reportDuplicates);
  static void UpdateChangedSystemLanguageID();
  static void Init();
  static inline engine::Callbacks<> OnVoicedLanguageDownloaded;  // one in which the radio speaks, too

  // Texts added while the game runs, consulted after those of the language.
  static void AddKey(const std::string& key, const std::string& value) { extraData.emplace(key, value); }
  static void RemoveKey(const std::string& key) { extraData.erase(key); }
  static void AddKeys(const Texts& texts) { extraData.insert(texts.begin(), texts.end()); }
  static void RemoveKeys(const Texts& texts);

  // For developers. Texts that were handed out by reference do not outlive the last two.
  static const Texts& GetDictionary();
  static void Reload();
  static void Test(const std::string& lan);  // logs the keys that the language has too many or too few

 private:
  static std::string Format(const std::string& format, std::initializer_list<std::string> parameters);
  static const std::string* Find(const std::string& key);
  static void RefreshLabels();
  static Texts TakeTexts();  // the next look-up sets the language up afresh

  static inline Texts data;
  static inline Texts extraData;
  static inline std::unordered_set<std::string> translatedTexts;  // keys of the chosen language, unless it is English
  static inline bool hasTranslatedTexts = false;
  static inline bool initialized = false;
  static inline std::string current;
  static inline bool updatedCHangedSystemLanguageID = false;
};

}  // namespace game
