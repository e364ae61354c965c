#include "ui/layout/KeepOnScreen.h"

#include "ui/services/MUI_Screen.h"

namespace game {

BEHAVIOUR_TABLE(KeepOnScreen) {}

namespace {

float Aspect() {
  return float(MUI_Screen::width()) / float(MUI_Screen::height());
}

}  // namespace

void KeepOnScreen::OnCreate() {
  scale = Place().LocalScale();
  builtFor = Aspect();
  checksum = MUI_Screen::Checksum();
}

void KeepOnScreen::OnFrame() {
  if (checksum == MUI_Screen::Checksum()) return;
  checksum = MUI_Screen::Checksum();
  Place().SetLocalScale(scale * std::min(Aspect() / builtFor, 1.0f));
}

}  // namespace game
