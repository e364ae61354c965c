/*
 * Waits for intercepting pirates to show up and then to be gone, checking every two seconds,
 * before it sends the message.
 */
#include "universe/travel/InterceptorsChecker.h"

#include "mission/control/Mission.h"
#include "mission/sound/Radio.h"
#include "universe/travel/Pirates.h"

namespace game {

BEHAVIOUR_TABLE(InterceptorsChecker) {}

engine::Routine InterceptorsChecker::Watch() {
  if (!Pirates::WasIntercepted()) co_return;
  co_await engine::Seconds(2);
  // If none are present by now, the routine ends without a message.
  if (!Mission::AreInterceptorsPresent()) co_return;
  co_await engine::Seconds(5);
  while (Mission::AreInterceptorsPresent()) co_await engine::Seconds(2);
  Radio::Message(eRadio::Squadron_All_Interceptors_Destroyed);
}

}  // namespace game
