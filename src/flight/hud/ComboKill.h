// Turns the player's kills into experience and, in campaigns with a leaderboard, into score. Kills in quick succession
// score 1, 2, 3 and so on, and each leaves a second less for the next.
#pragma once

#include "ui/common/Common.h"

namespace engine {
class AudioSource;
}

namespace game {

class Hull;

class ComboKill : public Behaviour {
  BEHAVIOUR(ComboKill, Behaviour)

 public:
  static void Kill(Hull* hull, bool doesCriticalStrike);  // after every hit by the player, deadly or not

  void OnCreate() override { instance = nullptr; }
  void OnStart() override { Run(Prepare()); }
  void OnFrame() override;

  Ref<Text3D> text;
  Ref<SceneObject> name;              // of the bar, in the text's place
  Ref<Renderer> progress, progress2;  // the time that is left
  Ref<engine::AudioSource> audioSource;

 private:
  static constexpr float initialTimeSpan = 12;

  Routine Prepare();
  void Score();
  void ShowBars(bool shown);

  double lastComboTime = 0;  // the sound is not played again before

  static inline Ref<ComboKill> instance;  // only where there is a leaderboard
  static inline Ref<Hull> lastHull;
  static inline double time = 0;  // of the last kill
  static inline float timeSpan = 15;
  static inline int combo = 2;  // what the next kill scores
};

}  // namespace game
