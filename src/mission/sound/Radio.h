// The voices of pilots, computers and stations: one line after the other, each in one of its recorded versions. Where
// there is no recording, the subtitle alone tells it, and its texts are the versions. Hits set lines off, so queueing
// and showing one allocates nothing.
#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "audio/AudioSource.h"
#include "mission/sound/eRadio.h"
#include "scene/Behaviour.h"

namespace game {

class Radio : public engine::Behaviour {
  BEHAVIOUR(Radio, Behaviour)

 public:
  // The same message is taken only once in three seconds.
  static void Message(eRadio t, const std::string& speaker = {});  // a name; none: whoever says such things
  static void MessageD(eRadio t);  // that something was destroyed: all of these count as the same
  static void MessageIfFree(eRadio t);
  static void MessageO(eRadio t);              // from the folder of orders
  static void MessageT(const std::string& t);  // of the tutorial
  static void MessageI(const std::string& t);  // of the intro
  static void PlayFile(const std::string& t, eRadio delayType = eRadio::none, const std::string& speaker = {});
  static void ResetDelay(eRadio t);
  static void Stop();
  static bool IsPlaying() { return audios && audios->IsPlaying(); }
  static void Init();
  static void PrepareSubtitles();  // of all kinds of messages

  static bool HasVoices();  // anything is recorded, in whatever language
  // In which language the pilots speak.
  static const std::string& GetRadioDir();
  static void NextRadioDir();  // the next voiced language, remembered
  static void UpdateRadioDir(bool resetPrefs);

  void OnCreate() override;
  void OnFrame() override;

 private:
  struct Recordings {
    int count = 0;
    std::string speaker;     // as it was last asked for
    bool wasMissed = false;  // the log has told it
  };
  using Lines = std::map<std::string, Recordings>;  // by name; none is ever removed
  using Line = Lines::value_type;

  static void Choose(const std::string& voice);
  static std::string PathOf(const std::string& voice, const std::string& line, int version);
  static int CountVersions(const std::string& line);
  static int CountTexts(const std::string& line);
  static const std::string& KeyOf(const std::string& line, int version);  // of its subtitle; until the next call
  static Line& LineNamed(const std::string& name);
  void Load(Line& next);
  void Speak();
  void ReportMissing();

  bool loadingClip = false;
  Line* line = nullptr;  // the one that is loaded or spoken
  int version = 1;
  std::shared_ptr<engine::AudioClip> clip;
  static inline engine::Ref<Radio> instance;
  static inline engine::Ref<engine::AudioSource> audios;
  static inline std::vector<Line*> radioList;                        // the next line first
  static inline std::array<double, size_t(eRadio::num)> quietUntil;  // game time, by kind of message
  static inline Lines data;
  static inline std::string radioDir;
  static inline std::string subtitleKey;  // kept for the sake of its room
};

}  // namespace game
