/*
 * A click stores a moment in `until`, and each late frame picks the pressed or normal material by
 * it; another click extends the glow.
 */
#include "flight/hud/PressedLook.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(PressedLook) {
  table.Operation<&PressedLook::Click>("Click");
}

void PressedLook::Click() {
  until = engine::Time::Unscaled() + double(Theme::Get().motion.release);
}

void PressedLook::OnLateFrame() {
  face->SetMaterial(engine::Time::Unscaled() < until ? pressed : normal);
}

}  // namespace game
