/*
 * Fades to battle or ambient music once, two seconds after the start; enemies that come or fall
 * later change nothing here.
 */
#include "scenery/behaviours/presenting/MusicMixer.h"

#include "mission/control/Mission.h"
#include "mission/sound/MusicManager2.h"

namespace game {

using engine::Routine;

BEHAVIOUR_TABLE(MusicMixer) {}

Routine MusicMixer::Choose() {
  co_await engine::Seconds(2);
  MusicManager2::PlayFade(Mission::IsAnyEnemyAlive() ? eMusic::battle : eMusic::ambient);
}

}  // namespace game
