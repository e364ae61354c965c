// The light, sky and haze of a place, which stay as they are for the whole flight. It tells them to all shaders, stands
// the sun in the sky and asks for the clouds. Its colours are linear light.
#pragma once

#include "base/EnumNames.h"
#include "scene/Behaviour.h"

namespace engine {
class Material;
}

namespace game {

NAMED_ENUM(eWeather, morning, morningCloudy, noon, noonCloudy, sunSet, sunSetCloudy, night, space, num)

class Weather : public engine::Behaviour {
  BEHAVIOUR(Weather, Behaviour)

 public:
  static bool IsNight() { return !instance || instance->type == eWeather::night; }  // also without any weather
  static void SetDesert();                                                          // sandy haze, no close clouds

  void OnCreate() override { instance = this; }
  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

  eWeather type = eWeather::noon;
  bool changeSunInBase = true;  // seen from a hangar, the sun stands at least 33 degrees high
  engine::Color colorLight, colorAmbient, colorWater, colorClouds;
  engine::Color colorSky, colorSkySun, colorHorizon, colorHorizonSun;  // away from the sun and toward it
  engine::Color colorBackLight{56 / 255.0f, 70 / 255.0f, 79 / 255.0f, 0}, colorBottomLight = colorBackLight;
  float fogStart = 0, fogEnd = 0;
  engine::Ref<engine::SceneObject> sunLight;
  std::shared_ptr<engine::Material> colorStyle;  // for the whole picture, see ColorSetup
  int closeCloudsNum = 0;
  int distantCloudsNum = 10;
  float lensFlareMul = 0.3f;
  bool updateNow = false;  // the next frame sets the desert's haze

  float sunPower = 1;           // on land and in the sky; models have the intensity of `sunLight`
  engine::Vec3 thin{6, 1, 0};   // how fast the horizon's colour fades upward, glow round the sun, mist in the lowlands
  bool brightenModels = false;  // they get more light from all around than the land, and never turn black

  static inline engine::Ref<Weather> instance;
  static inline engine::Ref<engine::SceneObject> sun;  // its disc; it looks along the light
  static inline engine::Color sunColor;
  static inline engine::Vec2 lightmapSunDir{1, 0};  // the pixel step of tree shadows
  static inline bool changeQuality = false;         // asks for the haze of the present graphics mode

 private:
  void PublishColors() const;
  void PublishFog(bool oneColor) const;
  void LightModels() const;
  void PlaceSun() const;
  engine::Routine AskForClouds();
};

}  // namespace game
