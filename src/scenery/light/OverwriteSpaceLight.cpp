/*
 * Looks the icon up in a table and writes its colour both to the shaders and to the ambient light
 * of models. Weather::OnStart writes the same two values, so an earlier call would be lost.
 */
#include "scenery/light/OverwriteSpaceLight.h"

#include "graphics/Light.h"
#include "graphics/Material.h"

namespace game {

void OverwriteSpaceLight::SetIcon(eSpaceLocationIcon icon) {
  using enum eSpaceLocationIcon;
  static constexpr std::pair<eSpaceLocationIcon, engine::Color> kShine[] = {
      {earth, {0, 0.1f, 0.1f}},        {europa, {0.1f, 0.1f, 0.1f}},  {io, {0.22f, 0.2f, 0.1f}},
      {titan, {0, 0.15f, 0.1f}},       {uran, {0, 0.15f, 0.1f}},      {giant_cyan, {0, 0.15f, 0.1f}},
      {neptune, {0, 0.1f, 0.3f}},      {giant_blue, {0, 0.1f, 0.3f}}, {giant_green, {0, 0.2f, 0}},
      {giant_orange, {0.2f, 0.1f, 0}}, {giant_red, {0.3f, 0, 0}},     {giant_violet, {0.2f, 0, 0.2f}}};
  // An icon without an entry leaves both as they are.
  for (const auto& [body, shine] : kShine) {
    if (body != icon) continue;
    engine::Material::SetGlobalColor("_lightAmbientBottom", shine);
    engine::Light::ambient.below = shine;
  }
}

}  // namespace game
