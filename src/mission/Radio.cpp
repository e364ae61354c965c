/*
 * Keeps the voice language of the radio in memory and in the store. It is looked up at the first
 * request, and each choice is written back at once.
 */
#include "mission/Radio.h"

#include <array>

#include "base/Text.h"
#include "core/Trl.h"
#include "data/Store.h"

namespace game {

using engine::Store;

namespace {

constexpr std::array<const char*, 2> kVoices{"EN", "RU"};  // the first is the default
constexpr const char* kKey = "VOLanguage";

}  // namespace

const std::string& Radio::GetRadioDir() {
  if (radioDir.empty()) UpdateRadioDir(false);
  return radioDir;
}

void Radio::UpdateRadioDir(bool resetPrefs) {
  if (resetPrefs) Store::Plain().Delete(kKey);
  std::string voice = Store::Plain().GetText(kKey);
  // A stored voice wins. Otherwise it is the game's language if that is voiced, and English for
  // all others.
  if (voice.empty()) {
    voice = kVoices[0];
    for (const char* offered : kVoices)
      if (engine::EqualIgnoringCase(offered, Trl::GetCurrentLanguageCode())) voice = offered;
  }
  Choose(voice);
}

void Radio::NextRadioDir() {
  const auto now = std::ranges::find(kVoices, GetRadioDir());
  // From the last voice it returns to the first: RU is at 1, and (1 + 1) % 2 is 0. An unknown
  // stored voice also leads to the first.
  const size_t next = now == kVoices.end() ? 0 : size_t(now - kVoices.begin() + 1) % kVoices.size();
  Choose(kVoices[next]);
}

void Radio::Choose(const std::string& voice) {
  radioDir = voice;
  Store::Plain().SetText(kKey, voice);
  Store::Flush();
}

}  // namespace game
