/*
 * Swaps the disc's material once at the start; IsNight is also true without a weather, so the moon
 * shows then too.
 */
#include "scenery/light/SunMoonTexture.h"

#include "graphics/Renderer.h"
#include "scenery/light/Weather.h"

namespace game {

BEHAVIOUR_TABLE(SunMoonTexture) {
  table.Fields<&SunMoonTexture::moonMaterial>();
}

void SunMoonTexture::OnStart() {
  auto* const disc = Object().Get<engine::Renderer>();
  if (disc && Weather::IsNight()) disc->SetMaterial(moonMaterial);
}

}  // namespace game
