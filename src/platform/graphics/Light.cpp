/*
 * Keeps a list of the enabled lights and passes the first of them, with the ambient light and the
 * time, to the shaders as global values of Material.
 */
#include "graphics/Light.h"

#include "graphics/Material.h"
#include "scene/Scenes.h"
#include "scene/Transform.h"

namespace engine {
namespace {

std::vector<Light*>& Suns() {
  static std::vector<Light*> suns;
  return suns;
}

}  // namespace

Light::Ambient Light::ambient;

COMPONENT_TABLE(Light) {
  table.Fields<&Light::color, &Light::intensity>();
}

void Light::OnEnable() {
  Suns().push_back(this);
}
void Light::OnDisable() {
  std::erase(Suns(), this);
}

Light* Light::Sun() {
  // The light enabled earliest wins; when it goes, the next in the list takes over.
  return Suns().empty() ? nullptr : Suns().front();
}

void Light::Publish() {
  static const Name sun("uSun"), sunColor("uSunCol"), top("uTop"), bottom("uBottom"), rimDirection("uRimDir"),
      rimColor("uRimCol"), time("uTime");
  static const Vec3 kUpperLeft = Normalized({-0.48f, 0.62f, -0.62f});
  const Light* light = Sun();
  // Shaders get the direction towards the sun, hence the minus.
  Material::SetGlobalVector(sun, light ? -light->Place().Forward() : kUpperLeft);
  // The fallback equals a new Light's colour at intensity 1.
  Material::SetGlobalVector(sunColor, light ? light->color.AsVec4() * light->intensity : Vec4(1.66f, 1.50f, 1.28f, 1));
  Material::SetGlobalColor(top, ambient.above);
  Material::SetGlobalColor(bottom, ambient.below);
  Material::SetGlobalVector(rimDirection, Normalized(ambient.toRim));
  Material::SetGlobalColor(rimColor, ambient.rim);
  Material::SetGlobalFloat(time, float(Scenes::SecondsSinceLoad()));
}

}  // namespace engine
