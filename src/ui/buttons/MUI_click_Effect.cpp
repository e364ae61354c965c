/*
 * Down shrinks and moves the button and Up puts back what Down has saved; Disable and Enable do
 * the same for the disabled look and the colliders. The flags down and disabled pair each change
 * with its way back. Both looks save the former material in the one field orgMaterial, so they
 * must not overlap: Disable ends a press first, and Down does nothing while disabled.
 */
#include "ui/buttons/MUI_click_Effect.h"

#include "graphics/Renderer.h"
#include "physics/BoxCollider.h"
#include "physics/MeshCollider.h"
#include "ui/common/MUI_Sound.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_Effect) {
  table.Fields<&MUI_click_Effect::offset2, &MUI_click_Effect::scaleMul, &MUI_click_Effect::material,
               &MUI_click_Effect::materialDisabled, &MUI_click_Effect::SoundNumDown, &MUI_click_Effect::SoundNumUp,
               &MUI_click_Effect::SoundNumClick>();
  table.Operation<&MUI_click_Effect::Down>("Down");
  table.Operation<&MUI_click_Effect::Up>("Up");
  table.Operation<&MUI_click_Effect::Click>("Click");
  table.Operation<&MUI_click_Effect::SetEnabled>("SetEnabled");
  table.Operation<&MUI_click_Effect::SetDisabled>("SetDisabled");
  table.Operation<&MUI_click_Effect::IsDown>("IsDown");
}

void MUI_click_Effect::OnCreate() {
  r = Object().Get<Renderer>();
}

void MUI_click_Effect::Down() {
  // A second Down would save the shrunk scale as the original: from 1 it would go to 0.95 and
  // 0.9025, and Up would return to 0.95 only.
  if (disabled || down) return;
  down = true;
  orgScale = Place().LocalScale();
  Place().SetLocalScale(orgScale * scaleMul);
  orgPos = Place().LocalPosition();
  Place().SetLocalPosition(orgPos + offset2);
  ShowInstead(material);
  if (SoundNumDown >= 0) MUI_Sound::Play(SoundNumDown);
}

void MUI_click_Effect::Up() {
  if (disabled || !down) return;
  down = false;
  Place().SetLocalScale(orgScale);
  Place().SetLocalPosition(orgPos);
  if (r && material) r->SetMaterial(orgMaterial);
  if (SoundNumUp >= 0) MUI_Sound::Play(SoundNumUp);
}

void MUI_click_Effect::Click() {
  if (SoundNumClick >= 0) MUI_Sound::Play(SoundNumClick);
}

void MUI_click_Effect::Disable() {
  if (disabled) return;
  // Has to come before the flag is set, as Up does nothing on a disabled button.
  if (down) Up();
  disabled = true;
  ShowInstead(materialDisabled);
  if (!materialDisabled) Object().SetOpacity(Theme::Get().motion.disabledOpacity);
  SetColliders(false);
}

void MUI_click_Effect::Enable() {
  if (!disabled) return;
  disabled = false;
  if (r && materialDisabled) r->SetMaterial(orgMaterial);
  Object().SetOpacity(1);
  SetColliders(true);
}

void MUI_click_Effect::ShowInstead(const MaterialPtr& look) {
  if (!r || !look) return;
  orgMaterial = r->GetMaterial();
  r->SetMaterial(look);
}

void MUI_click_Effect::SetColliders(bool on) {
  for (BoxCollider* box : Object().GetAll<BoxCollider>()) box->SetEnabled(on);
  for (engine::MeshCollider* mesh : Object().GetAll<engine::MeshCollider>()) mesh->SetEnabled(on);
}

}  // namespace game
