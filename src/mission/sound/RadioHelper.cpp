/*
 * Passes hits on to Radio, each kind held back by its own time.
 */
#include "mission/sound/RadioHelper.h"

#include "mission/sound/Radio.h"
#include "scene/Time.h"

namespace game {
namespace {

constexpr double kHitCallGap = 5;  // seconds

}  // namespace

void RadioHelper::HitPlayer() {
  if (hitTime > engine::Time::Now()) return;
  hitTime = engine::Time::Now() + kHitCallGap;
  Radio::Message(eRadio::Player_Ship_Attacked);
}

void RadioHelper::HitPlayerCritical() {
  if (hitTimeCritical > engine::Time::Now()) return;
  // The urgent call silences the plain one too, but a plain call does not delay this one.
  hitTime = hitTimeCritical = engine::Time::Now() + kHitCallGap;
  Radio::Message(eRadio::Computer_Low_HP);
}

}  // namespace game
