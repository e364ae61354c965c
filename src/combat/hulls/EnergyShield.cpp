/*
 * Runs two effects on one renderer: a flash that fades after a hit, and a collapse that ends by
 * switching the object off. Enabling the object resets both, which is how the generator raises the
 * bubble again. While it collapses, hits are ignored and the fading of the flash is suspended.
 */
#include "combat/hulls/EnergyShield.h"

#include "combat/hulls/TesterDamage.h"
#include "physics/Layers.h"
#include "scene/Time.h"

namespace game {

namespace {

const engine::Name shStrength("_strength"), shHoles("_holes"), shHitDir("_HitDir");
constexpr float kFadePerSecond = 2;
constexpr float kCollapseFades = 0.7f, kCollapseEnds = 1.1f;  // seconds

}  // namespace

BEHAVIOUR_TABLE(EnergyShield) {
  // The generator sends this message by name, so the two names must stay the same.
  table.Operation<&EnergyShield::Deactivate>("Deactivate");
}

void EnergyShield::OnCreate() {
  _renderer = Object().Get<engine::Renderer>();
  colider = Object().Get<engine::Collider>();
  Object().SetLayer(engine::Layers::kEnergyShield);
  power = -1;
  if (!_renderer) return;
  _renderer->SetEnabled(false);
  _renderer->SetVector(shHitDir, engine::Vec4(0));  // no ripple before the first hit
}

void EnergyShield::OnEnable() {
  deactivate = false;
  Show(shHoles, 0);
  Flash(1);
  if (colider) colider->SetEnabled(true);
}

void EnergyShield::OnFrame() {
  if (deactivate) return Collapse();
  if (power < 0) return;
  power -= kFadePerSecond * engine::Time::Delta();
  if (power >= 0) return Show(shStrength, power);
  if (_renderer) _renderer->SetEnabled(false);
}

void EnergyShield::Hit(int damage, engine::Vec3 point) {
  const Hull* hull = generator ? generator->GetHull() : nullptr;
  // Returns before the generator is told, so a spared side neither loses charge nor flashes.
  if (deactivate || (hull && TesterDamage::Spares(hull->party))) return;
  if (generator) generator->Hit(damage);
  Flash(1);
  // Points from the middle of the bubble to the hit, with length 1.
  if (_renderer) _renderer->SetVector(shHitDir, {engine::Normalized(point - Place().Position()), 0});
}

void EnergyShield::Deactivate() {
  // From here on shots pass through to the hull, although the bubble can still be seen.
  if (colider) colider->SetEnabled(false);
  deactivate = true;
  holes = 0;
  Flash(1.5f);
}

void EnergyShield::Flash(float strength) {
  power = strength;
  Show(shStrength, power);
  if (_renderer) _renderer->SetEnabled(true);
}

void EnergyShield::Collapse() {
  holes += engine::Time::Delta();
  // Full strength up to 0.7 seconds, none from 1.1. At 0.9 it is half faded, so the 1.5 of the
  // flash shows as 0.75.
  const float faded = engine::Clamp01((holes - kCollapseFades) / (kCollapseEnds - kCollapseFades));
  Show(shHoles, holes);
  Show(shStrength, (1 - faded) * power);
  if (holes > kCollapseEnds) Object().SetActive(false);
}

void EnergyShield::Show(engine::Name value, float number) {
  if (_renderer) _renderer->SetFloat(value, number);
}

}  // namespace game
