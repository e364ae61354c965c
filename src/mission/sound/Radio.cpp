/*
 * Queues radio lines by name and speaks them one at a time, with sound, subtitle or both. The
 * Message functions build a name and end in PlayFile, which filters repeats and queues the line;
 * OnFrame loads the front one when nothing is heard or shown, and Speak starts it once its clip is
 * done loading. The queue, the table of lines and the chosen voice are static and thus shared,
 * while the line in progress belongs to the one living Radio.
 */
#include "mission/sound/Radio.h"

#include <array>

#include "base/Log.h"
#include "base/Random.h"
#include "base/Text.h"
#include "combat/hulls/HullManager.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "data/Resources.h"
#include "data/Store.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/sound/Subtitles.h"
#include "scene/Templates.h"
#include "scene/Time.h"

namespace game {

using engine::AudioClip;
using engine::Store;

namespace {

constexpr std::array<const char*, 2> kVoices{"EN", "RU"};  // the first is the default
constexpr const char* kKey = "VOLanguage";
constexpr const char* kTemplate = "_PARAMETERS/RadioMission";
// The first version of Player_Ship_Attacked has the key t_Player_Ship_Attacked_01.
constexpr const char* kSubtitleKey = "t_{}_{:02}";  // of a line and its version
constexpr double kGap = 3;                          // seconds between two messages of a kind
constexpr float kLowestVolume = 0.1f;
constexpr size_t kKeyRoom = 80;  // bytes

[[maybe_unused]] const bool registered = [] {
  engine::Templates::Register(kTemplate, [](engine::SceneObject& top) { top.Add<Radio>(); });
  return true;
}();

const std::string kComputer = "tChar_INFO", kStation = "tChar_FLIGHT_CONTROL", kWingman = "tChar_WINGMAN",
                  kPlayer = "tChar_PLAYER";

bool HasFriendlyFighter() {
  const HullManager::Slots hulls = HullManager::All();
  return std::ranges::any_of(hulls, [](const engine::Ref<Hull>& hull) {
    return hull && hull->party == eParty::friend_ && hull->IsSmallShip() &&
           !PlayerSquadron::IsCurrentPlayerShip(hull.Get());
  });
}

// Whoever flies alone says himself what a wingman would.
const std::string& SpeakerOf(std::string_view line) {
  if (line.starts_with("Computer_")) return kComputer;
  if (line.starts_with("NPC_")) return kStation;
  // A line without one of the prefixes goes to the wingman while a small friendly ship other than
  // the player's own exists.
  return line.starts_with("Player_") || !HasFriendlyFighter() ? kPlayer : kWingman;
}

}  // namespace

BEHAVIOUR_TABLE(Radio) {}

void Radio::Init() {
  if (const engine::SceneObject* radio = engine::Templates::Find(kTemplate)) engine::SceneObject::Copy(*radio);
}

void Radio::OnCreate() {
  if (instance) {
    engine::SceneObject::Destroy(&Object());
    return;
  }
  instance = this;
  audios = Object().GetOrAdd<engine::AudioSource>();
  audios->isFlat = true;
  Object().SetName("____RADIO____");
  Object().KeepAcrossScenes();
  // The voice is settled before the lines are entered, because their versions are counted in its
  // folder.
  UpdateRadioDir(false);
  // Enters each kind of message now, so that searching for files and allocating entries does not
  // happen when it is first called in a fight.
  for (const eRadio kind : engine::ValuesOf<eRadio>()) LineNamed(engine::NameOf(kind));
  radioList.reserve(data.size());
  subtitleKey.reserve(kKeyRoom);
}

// Versions are numbered from 1 without gaps: the first missing text ends the search for a line.
void Radio::PrepareSubtitles() {
  std::vector<std::string> keys;
  for (const auto& [name, recordings] : data)
    for (int number = 1; Trl::Has(KeyOf(name, number)); ++number) keys.push_back(subtitleKey);
  Subtitles::Prepare(keys, {kComputer, kStation, kWingman, kPlayer});
}

void Radio::Message(eRadio t, const std::string& speaker) {
  PlayFile(engine::NameOf(t), t, speaker);
}
// Plays the line of its own kind but uses the quiet time of Target_Destroyed, so two different
// losses within three seconds give one call.
void Radio::MessageD(eRadio t) {
  PlayFile(engine::NameOf(t), eRadio::Target_Destroyed);
}
// Only waiting lines count. One that is being spoken has already left the queue and does not hold
// the message back.
void Radio::MessageIfFree(eRadio t) {
  if (radioList.empty()) Message(t);
}
void Radio::MessageO(eRadio t) {
  PlayFile("OrdersIntro/" + engine::NameOf(t));
}
void Radio::MessageT(const std::string& t) {
  PlayFile("Tutorial/" + t);
}
void Radio::MessageI(const std::string& t) {
  PlayFile("Intro/" + t);
}

// A message taken at second 10 blocks its kind until 13. That time is set before the search for
// duplicates, so a line already waiting renews it too, though it is not queued twice and keeps its
// speaker.
void Radio::PlayFile(const std::string& t, eRadio delayType, const std::string& speaker) {
  if (!instance) Init();
  if (delayType > eRadio::none && delayType < eRadio::num) {
    double& until = quietUntil[size_t(delayType)];
    if (engine::Time::Now() < until) return;
    until = engine::Time::Now() + kGap;
  }
  Line* const wanted = &LineNamed(t);
  if (std::ranges::find(radioList, wanted) != radioList.end()) return;
  radioList.push_back(wanted);
  wanted->second.speaker = speaker;
}

void Radio::ResetDelay(eRadio t) {
  if (size_t(t) < quietUntil.size()) quietUntil[size_t(t)] = 0;
}

void Radio::Stop() {
  if (IsPlaying()) audios->Stop();
  Subtitles::Clear();
  radioList.clear();
}

void Radio::OnFrame() {
  // Waits for the subtitle as well as the sound, since a line without a recording has only the
  // subtitle to last by.
  if (!loadingClip && !radioList.empty() && !IsPlaying() && !Subtitles::AreVisible()) {
    Load(*radioList.front());
    radioList.erase(radioList.begin());
  }
  if (loadingClip && (!clip || clip->IsDone())) Speak();
}

std::string Radio::PathOf(const std::string& voice, const std::string& line, int version) {
  return fmt::format("RADIO/{}/{}_{:02}", voice, line, version);
}

// Counts files from 01 up to the first gap, in the chosen voice; only if that has none does the
// default voice count.
int Radio::CountVersions(const std::string& line) {
  int count = 0;
  for (const std::string& voice : {GetRadioDir(), std::string(kVoices[0])}) {
    while (!engine::Resources::File(PathOf(voice, line, count + 1), {"ogg"}).empty()) ++count;
    if (count > 0) break;
  }
  return count;
}

int Radio::CountTexts(const std::string& line) {
  int count = 0;
  while (Trl::Has(KeyOf(line, count + 1))) ++count;
  return count;
}

const std::string& Radio::KeyOf(const std::string& line, int version) {
  subtitleKey.clear();
  fmt::format_to(std::back_inserter(subtitleKey), kSubtitleKey, line, version);
  return subtitleKey;
}

// Pointers to entries stay valid in a std::map when others are added, which the queue of Line
// pointers relies on.
Radio::Line& Radio::LineNamed(const std::string& name) {
  const auto [entry, isNew] = data.try_emplace(name);
  if (isNew) entry->second.count = CountVersions(name);
  return *entry;
}

void Radio::Load(Line& next) {
  const auto& [name, recordings] = next;
  loadingClip = true;
  line = &next;
  // The upper bound is left out: three recordings give Int(1, 4), so 1, 2 or 3.
  version = engine::Random::Int(1, (recordings.count > 0 ? recordings.count : CountTexts(name)) + 1);
  clip = nullptr;
  if (recordings.count == 0) return;
  clip = AudioClip::Load(PathOf(GetRadioDir(), name, version));
  if (!clip) clip = AudioClip::Load(PathOf(kVoices[0], name, version));
}

void Radio::Speak() {
  loadingClip = false;
  if (!audios) return;
  audios->clip = clip;
  audios->volume = MUI_data::GetFloat(eSlider::volumeInterface);
  if (!clip) {
    ReportMissing();
  } else if (audios->volume > kLowestVolume) {
    audios->Play();
  }
  // The setting can hide subtitles only for lines that have a clip; without one the text is the
  // whole message.
  if (clip && !MUI_data::Get(eCheck::showSubtitles)) return;
  if (Trl::Has(KeyOf(line->first, version))) {
    const std::string& named = line->second.speaker;
    Subtitles::Show(subtitleKey, clip ? clip->Length() : -1, named.empty() ? SpeakerOf(line->first) : named);
  } else {
    Subtitles::Clear();
  }
}

// Once for each line; where nothing at all is recorded, the first line speaks for all.
void Radio::ReportMissing() {
  const bool isVoiced = std::ranges::any_of(data, [](const Line& one) { return one.second.count > 0; });
  // Has to be read before this line is marked below, or it would find its own mark and never be
  // logged.
  const bool wasTold = isVoiced ? line->second.wasMissed
                                : std::ranges::any_of(data, [](const Line& one) { return one.second.wasMissed; });
  line->second.wasMissed = true;
  if (!wasTold) engine::Log::Warning("ClipNotFound  " + PathOf(kVoices[0], line->first, version));
}

bool Radio::HasVoices() {
  return std::ranges::any_of(
      kVoices, [](const std::string& voice) { return !engine::Resources::List("RADIO/" + voice, {"ogg"}).empty(); });
}

const std::string& Radio::GetRadioDir() {
  if (radioDir.empty()) UpdateRadioDir(false);
  return radioDir;
}

// A stored voice wins, then the one that matches the game's language, then the default. Choose
// stores the result, so a later change of language has no effect unless resetPrefs deletes it
// first.
void Radio::UpdateRadioDir(bool resetPrefs) {
  if (resetPrefs) Store::Plain().Delete(kKey);
  std::string voice = Store::Plain().GetText(kKey);
  if (voice.empty()) {
    voice = kVoices[0];
    for (const char* offered : kVoices)
      if (engine::EqualIgnoringCase(offered, Trl::GetCurrentLanguageCode())) voice = offered;
  }
  Choose(voice);
}

void Radio::NextRadioDir() {
  const auto now = std::ranges::find(kVoices, GetRadioDir());
  // Goes round: EN leads to index 1, RU to 2 % 2 = 0, and a voice not in the list to the first.
  const size_t next = now == kVoices.end() ? 0 : size_t(now - kVoices.begin() + 1) % kVoices.size();
  Choose(kVoices[next]);
}

void Radio::Choose(const std::string& voice) {
  radioDir = voice;
  // The counts belong to a voice, so all known lines are counted anew.
  for (auto& [name, recordings] : data) recordings.count = CountVersions(name);
  Store::Plain().SetText(kKey, voice);
  Store::Flush();
}

}  // namespace game
