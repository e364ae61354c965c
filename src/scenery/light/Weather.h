// Stand-in: the weather and time of day of a place.
#pragma once

#include "base/EnumNames.h"
#include "scene/Behaviour.h"

namespace game {

NAMED_ENUM(eWeather, morning, morningCloudy, noon, noonCloudy, sunSet, sunSetCloudy, night, space, num)

class Weather : public engine::Behaviour {
  BEHAVIOUR(Weather, Behaviour)

 public:
  static bool IsNight() { return !instance || instance->type == eWeather::night; }  // also without any weather

  void OnCreate() override { instance = this; }

  eWeather type = eWeather::noon;

  static inline engine::Ref<Weather> instance;
};

}  // namespace game
