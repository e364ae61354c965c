#include "mission/sound/Radio.h"

#include <array>
#include <set>

#include "base/Log.h"
#include "base/Random.h"
#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "data/Store.h"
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
constexpr double kGap = 3;  // seconds between two messages of a kind
constexpr float kLowestVolume = 0.1f;

[[maybe_unused]] const bool registered = [] {
  engine::Templates::Register(kTemplate, [](engine::SceneObject& top) { top.Add<Radio>(); });
  return true;
}();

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
  UpdateRadioDir(false);
}

void Radio::Message(eRadio t) {
  PlayFile(engine::NameOf(t), t);
}
void Radio::MessageD(eRadio t) {
  PlayFile(engine::NameOf(t), eRadio::Target_Destroyed);
}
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

void Radio::PlayFile(const std::string& t, eRadio delayType) {
  if (!instance) Init();
  if (delayType != eRadio::none) {
    const auto last = lastPlayTimes.find(delayType);
    if (last != lastPlayTimes.end() && engine::Time::Now() < last->second + kGap) return;
    lastPlayTimes[delayType] = engine::Time::Now();
  }
  if (std::ranges::find(radioList, t) == radioList.end()) radioList.push_back(t);
}

void Radio::Stop() {
  if (IsPlaying()) audios->Stop();
  Subtitles::Clear();
  radioList.clear();
}

void Radio::OnFrame() {
  if (radioList.empty() || loadingClip || IsPlaying() || Subtitles::AreVisible()) return;
  std::string line = std::move(radioList.front());
  radioList.pop_front();
  Run(Speak(std::move(line)));
}

std::string Radio::PathOf(const std::string& voice, const std::string& line, int version) {
  return fmt::format("RADIO/{}/{}_{:02}", voice, line, version);
}

int Radio::CountVersions(const std::string& line) {
  const auto known = data.find(line);
  if (known != data.end()) return known->second;
  int count = 0;
  for (const std::string& voice : {GetRadioDir(), std::string(kVoices[0])}) {
    while (AudioClip::Load(PathOf(voice, line, count + 1))) ++count;
    if (count > 0) break;
  }
  return data[line] = count;
}

engine::Routine Radio::Speak(std::string line) {
  loadingClip = true;
  const int version = engine::Random::Int(1, CountVersions(line) + 1);
  std::string path = PathOf(GetRadioDir(), line, version);
  std::shared_ptr<AudioClip> clip = AudioClip::Load(path);
  if (!clip) clip = AudioClip::Load(path = PathOf(kVoices[0], line, version));
  if (clip) co_await engine::Answered(clip);

  if (!audios) co_return;
  audios->clip = clip;
  audios->volume = MUI_data::GetFloat(eSlider::volumeInterface);
  if (!clip) {
    static std::set<std::string> missed;
    if (missed.insert(line).second) engine::Log::Warning("ClipNotFound  " + path);  // the subtitle tells it
  } else if (audios->volume > kLowestVolume) {
    audios->Play();
  }
  if (!clip || MUI_data::Get(eCheck::showSubtitles)) {
    const std::string key = fmt::format("t_{}_{:02}", line, version);
    if (Trl::Has(key)) {
      Subtitles::Show(Trl::Get(key), clip ? clip->Length() : -1);
    } else {
      Subtitles::Clear();
    }
  }
  loadingClip = false;
}

const std::string& Radio::GetRadioDir() {
  if (radioDir.empty()) UpdateRadioDir(false);
  return radioDir;
}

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
  const size_t next = now == kVoices.end() ? 0 : size_t(now - kVoices.begin() + 1) % kVoices.size();
  Choose(kVoices[next]);
}

void Radio::Choose(const std::string& voice) {
  radioDir = voice;
  Store::Plain().SetText(kKey, voice);
  Store::Flush();
}

}  // namespace game
