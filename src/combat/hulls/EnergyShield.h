// The bubble round a ship, which shots meet before the hull. It hands their damage to its generator and is seen only
// for half a second after a hit, and while it collapses.
#pragma once

#include "combat/hulls/EnergyShieldGenerator.h"
#include "graphics/Renderer.h"
#include "physics/Collider.h"

namespace game {

class EnergyShield : public engine::Behaviour {
  BEHAVIOUR(EnergyShield, Behaviour)

 public:
  // A bubble bears the name of its side, by which shots of that side know to pass.
  static std::string_view NameFor(eParty party) { return party == eParty::enemy ? "e" : "p"; }

  void Hit(int damage, engine::Vec3 point);
  void Deactivate();
  void SetGenerator(EnergyShieldGenerator& g) { generator = g; }

  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  void Flash(float strength);
  void Collapse();
  void Show(engine::Name value, float number);

  engine::Ref<EnergyShieldGenerator> generator;
  engine::Ref<engine::Renderer> _renderer;
  float power = 1;          // of the flash; below 0 there is none
  bool deactivate = false;  // it collapses
  float holes = 0;          // seconds since it began to
  engine::Ref<engine::Collider> colider;
};

}  // namespace game
