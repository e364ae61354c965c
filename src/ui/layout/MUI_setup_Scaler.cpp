/*
 * Estimates the screen's height in millimetres and shrinks the layout if that exceeds the limit.
 * This happens once, in OnCreate or in OnStart as updateOnAwake says. The factor also goes into
 * MUI_data::scale, which other layout code reads.
 */
#include "ui/layout/MUI_setup_Scaler.h"

#include "core/services/MUI_data.h"
#include "graphics/Screen.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/MUI_Screen.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_Scaler) {
  table.Fields<&MUI_setup_Scaler::updateOnAwake, &MUI_setup_Scaler::myScale>();
}

const std::vector<MUI_setup_Scaler::TestResolutionConfig> MUI_setup_Scaler::testResolutions = {
    {2560, 1440, 577, false, "Screen_Android_Phone_16_9_2560_x_1440"},
    {1920, 1200, 323, false, "Screen_Android_Tablet_16_10_1920_x_1200"},
    {2560, 1600, 300, false, "Screen_Android_Tablet_16_10_2560_x_1600"},
    {3840, 2160, 0, true, "Screen_PC_16_9_3840_x_2160"},
};

void MUI_setup_Scaler::UpdateScale() {
  // Keeps the first scale, so that repeated calls don't shrink an already shrunken layout.
  if (myScale == Vec3(0)) myScale = Place().LocalScale();
  const int height = std::min(MUI_Screen::width(), MUI_Screen::height());  // also of a game that starts upright
  // 1200 pixels at a density of 254 are 120 mm, which gives a scale of 0.75. The clamp to 150 mm
  // keeps the scale from falling below 0.6.
  const float millimetres = std::clamp(float(height) * 25.4f / engine::Screen::Density(), 40.0f, 150.0f);
  if (millimetres < maxScreenHeightInMM) return;
  MUI_data::scale = maxScreenHeightInMM / millimetres;
  Place().SetLocalScale(myScale * MUI_data::scale);
}

void MUI_setup_Scaler::OnCreate() {
  if (myScale != Vec3(0)) return;  // it was scaled while it was built, and may have been fitted to the window since
  myScale = Place().LocalScale();
  if (updateOnAwake) UpdateScale();
}

void MUI_setup_Scaler::OnStart() {
  MUI_ClippedScroll::UpdateMaterialsForObjectsWithoutClippedScroll(Object());
  if (!updateOnAwake) UpdateScale();
}

}  // namespace game
