/*
 * Hands a place's colours, haze and sun direction to the shaders as global values, and a second
 * set to the ambient light of models. OnStart does this once, in an order where later steps use
 * what earlier ones changed. Afterwards OnFrame only answers the two request flags, `updateNow`
 * and `changeQuality`, clearing each as it reads it. Clouds are asked for by a routine some frames
 * later.
 */
#include "scenery/light/Weather.h"

#include "base/Random.h"
#include "core/services/MUI_data.h"
#include "graphics/Light.h"
#include "graphics/Material.h"
#include "mission/effects/LensFlare2.h"
#include "scenery/light/CloudArea.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/DistantClouds.h"
#include "scenery/light/SunFlare.h"
#include "state/player/Player.h"

namespace game {
namespace {

using engine::Color;
using engine::Light;
using engine::Material;
using engine::Vec2;
using engine::Vec3;

constexpr float kLowestSunInBase = 33;  // degrees
constexpr float kFogHeight = 100;
constexpr float kFogOnModels = 0.8f;  // they stay seen in the thickest haze
// In the order of "uFog": start, length, strength. The haze starts a million away and has no
// strength.
constexpr Vec3 kNoFog{1e6f, 1, 0};

// The curve of shaders/tone.glsl.
Vec3 Toned(Color light) {
  // The power 1/2.2 turns the toned value into a display value: linear 1 becomes about 0.80 on the
  // curve and 0.91 in the end, and black stays black.
  const Vec3 c(light.r, light.g, light.b);
  return glm::pow(glm::clamp(c * (2.51f * c + 0.03f) / (c * (2.43f * c + 0.59f) + 0.14f), 0.0f, 1.0f), Vec3(1 / 2.2f));
}

Color Brightened(Color light, float share, float more) {
  return {light.r * share + more, light.g * share + more, light.b * share + more, light.a};
}

}  // namespace

BEHAVIOUR_TABLE(Weather) {
  table.Fields<&Weather::type, &Weather::changeSunInBase, &Weather::colorLight, &Weather::colorAmbient,
               &Weather::colorWater, &Weather::colorClouds, &Weather::colorSky, &Weather::colorSkySun,
               &Weather::colorHorizon, &Weather::colorHorizonSun, &Weather::colorBackLight, &Weather::colorBottomLight,
               &Weather::fogStart, &Weather::fogEnd, &Weather::sunLight, &Weather::colorStyle, &Weather::closeCloudsNum,
               &Weather::distantCloudsNum, &Weather::lensFlareMul, &Weather::updateNow, &Weather::sunPower,
               &Weather::thin, &Weather::brightenModels>();
}

void Weather::OnStart() {
  if (colorStyle) ColorSetup::Set(colorStyle);
  LensFlare2::SetMul(lensFlareMul);
  // Chosen before PublishColors, which sends the alpha along with the colour.
  colorClouds.a = engine::Random::Float(0.3f, 1);
  PublishColors();
  PublishFog(false);
  if (sunLight) PlaceSun();
  // Comes after PlaceSun, which may raise the sun, so that the rim light has the final direction.
  LightModels();
  sunColor = colorLight;
  Run(AskForClouds());
}

void Weather::PublishColors() const {
  Material::SetGlobalColor("_ColorSun", colorLight);
  Material::SetGlobalColor("_ColorAmbient", colorAmbient);
  Material::SetGlobalColor("_ColorSky", colorSky);
  Material::SetGlobalColor("_ColorSkySun", colorSkySun);
  Material::SetGlobalColor("_ColorClouds", colorClouds);
  Material::SetGlobalColor("_ColorWater", colorWater);
  Material::SetGlobalColor("_lightAmbient", colorBackLight);
  Material::SetGlobalColor("_lightAmbientBottom", colorBottomLight);
  Material::SetGlobalFloat("_FogStart", fogStart);
  Material::SetGlobalFloat("_FogHeight", kFogHeight);
  Material::SetGlobalFloat("_SunPower", sunPower);
  Material::SetGlobalVector("uThin", thin);
}

void Weather::PublishFog(bool oneColor) const {
  // Seven tenths of the way to the sunward colour. Given to both names, it makes the haze alike in
  // all directions.
  const Color between = engine::Lerp(colorHorizon, colorHorizonSun, 0.7f);
  Material::SetGlobalColor("_ColorFog", oneColor ? between : colorHorizon);
  Material::SetGlobalColor("_ColorFogSun", oneColor ? between : colorHorizonSun);
  Material::SetGlobalFloat("_FogLength", fogEnd - fogStart);
}

void Weather::PlaceSun() const {
  engine::Transform& light = sunLight->Place();
  const Vec3 angles = light.LocalEuler();
  // Only the height changes: a sun at 20 degrees goes to 33 and keeps its heading. The direction
  // is published after this, so shaders and disc follow the raised sun.
  if (changeSunInBase && Player::IsInBase() && angles.x < kLowestSunInBase)
    light.SetLocalEuler({kLowestSunInBase, angles.y, angles.z});
  Material::SetGlobalVector("_SunDir", light.Forward());
  if (auto* const lamp = sunLight->Get<Light>()) lamp->color = colorLight;

  // Without the small step a light set to exactly 200 degrees could come back as 200.0005 and fall
  // into the wrong range below.
  const float heading = angles.y - 0.001f;  // angles come back from a turn a little off
  lightmapSunDir = heading > 200 ? Vec2(-1, 0) : heading > 135 ? Vec2(0, -1) : Vec2(1, 0);

  sun = SunFlare::t;
  if (!sun) return;
  sun->Place().SetTurn(light.Turn());
  // The light looks away from the sun, so the disc stands against its forward direction.
  sun->Place().SetLocalPosition(-light.Forward() * (type == eWeather::space ? 1000.0f : 2000.0f));
}

void Weather::LightModels() const {
  // A share of 0.8 plus 0.1 lifts black to 0.1, keeps 0.5 and lowers 1 to 0.9.
  Light::ambient.above = brightenModels ? Brightened(colorAmbient, 0.8f, 0.1f) : colorAmbient;
  Light::ambient.below = brightenModels ? Brightened(colorBottomLight, 1, 0.04f) : colorBottomLight;
  Light::ambient.rim = colorBackLight;
  const bool inSpace = type == eWeather::space;
  // In space or without a sun the default direction is put back, so none is left over from an
  // earlier place.
  Light::ambient.toRim = sunLight && !inSpace ? -sunLight->Place().Forward() : Light::Ambient().toRim;
  Material::SetGlobalVector("uLights", brightenModels ? Vec3(3.2f, 2, 0.95f) : Vec3(1, 0.82f, 0.5f));
  // The length is kept at 1 or more: a start and end of 300 would otherwise give 0.
  Material::SetGlobalVector("uFog", inSpace ? kNoFog : Vec3(fogStart, std::max(fogEnd - fogStart, 1.0f), kFogOnModels));
  // Models get the haze colour already toned, unlike "_ColorFog", which is sent as linear light.
  Material::SetGlobalVector("uFogCol", Toned(colorHorizon));
}

engine::Routine Weather::AskForClouds() {
  co_await engine::Frames(3);
  if (distantCloudsNum >= 0) DistantClouds::Create(distantCloudsNum);
  co_await engine::Frames(6);
  // The count is read only now, nine frames after the start, so a SetDesert before that still
  // prevents close clouds.
  CloudArea::Create(closeCloudsNum);
}

void Weather::OnFrame() {
  if (std::exchange(updateNow, false)) SetDesert();
  if (std::exchange(changeQuality, false)) PublishFog(MUI_data::Get(eCheck::optimizedMode));
}

// The menu's ships must not stand in the haze of the last planet.
void Weather::OnDestroy() {
  // The next weather may have entered itself in `instance` already; its haze must then stay.
  if (!instance || instance == this) Material::SetGlobalVector("uFog", kNoFog);
}

void Weather::SetDesert() {
  Material::SetGlobalColor("_ColorFog", Color::Hex(0xD6CDBD));
  Material::SetGlobalColor("_ColorFogSun", Color::Hex(0xF4E6CE));
  Material::SetGlobalFloat("_FogStart", 400);
  if (instance) instance->closeCloudsNum = 0;
}

}  // namespace game
