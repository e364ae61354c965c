/*
 * Applies the graphics mode 16 frames after the start, then again in each frame where the setting
 * differs from `lowRes`. Change records the mode, so one switch is handled once.
 */
#include "scenery/light/GraphicQuality.h"

#include "core/services/MUI_data.h"
#include "graphics/Quality.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/Weather.h"

namespace game {

BEHAVIOUR_TABLE(GraphicQuality) {}

void GraphicQuality::OnStart() {
  Run(ApplyWhenPlaceIsBuilt());
}

engine::Routine GraphicQuality::ApplyWhenPlaceIsBuilt() {
  co_await engine::Frames(16);
  Change();
  ready = true;
}

void GraphicQuality::OnFrame() {
  if (!ready || MUI_data::Get(eCheck::optimizedMode) == lowRes) return;
  Change();
  ColorSetup::Change();
}

void GraphicQuality::Change() {
  lowRes = MUI_data::Get(eCheck::optimizedMode);
  // Weather clears this request in its own OnFrame and then publishes the haze for the mode.
  Weather::changeQuality = true;
  if (forest) forest->SetActive(!lowRes);
  if (clouds) clouds->SetActive(!lowRes);
  engine::Quality::SetShaderDetail(lowRes ? engine::Quality::kSimpleShaders : maxShadersLOD);
}

}  // namespace game
