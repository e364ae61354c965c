// The voices of pilots, computers and stations: one line after the other, each in one of its recorded versions. Where
// there is no recording, the subtitle alone tells it.
#pragma once

#include <deque>
#include <map>
#include <string>

#include "audio/AudioSource.h"
#include "mission/sound/eRadio.h"
#include "scene/Behaviour.h"

namespace game {

class Radio : public engine::Behaviour {
  BEHAVIOUR(Radio, Behaviour)

 public:
  // The same message is taken only once in three seconds.
  static void Message(eRadio t);
  static void MessageD(eRadio t);  // that something was destroyed: all of these count as the same
  static void MessageIfFree(eRadio t);
  static void MessageO(eRadio t);              // from the folder of orders
  static void MessageT(const std::string& t);  // of the tutorial
  static void MessageI(const std::string& t);  // of the intro
  static void PlayFile(const std::string& t, eRadio delayType = eRadio::none);
  static void ResetDelay(eRadio t) { lastPlayTimes.erase(t); }
  static void Stop();
  static bool IsPlaying() { return audios && audios->IsPlaying(); }
  static void Init();

  // In which language the pilots speak.
  static const std::string& GetRadioDir();
  static void NextRadioDir();  // the next voiced language, remembered
  static void UpdateRadioDir(bool resetPrefs);

  void OnCreate() override;
  void OnFrame() override;

 private:
  static void Choose(const std::string& voice);
  static std::string PathOf(const std::string& voice, const std::string& line, int version);
  static int CountVersions(const std::string& line);
  engine::Routine Speak(std::string line);

  bool loadingClip = false;
  static inline engine::Ref<Radio> instance;
  static inline engine::Ref<engine::AudioSource> audios;
  static inline std::deque<std::string> radioList;  // the next line first
  static inline std::map<eRadio, double> lastPlayTimes;
  static inline std::map<std::string, int> data;  // recorded versions of each line
  static inline std::string radioDir;
};

}  // namespace game
