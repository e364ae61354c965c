// Where the ship's power goes: factors for the recharge of the shield, the cooling of the boost and the recharge of
// energy weapons. Asking for a system first favours it, then starves it, then shares equally again.
#pragma once

#include "scene/Behaviour.h"

namespace engine {
class Renderer;
}

namespace game {

class EnergyConfig : public engine::Behaviour {
  BEHAVIOUR(EnergyConfig, Behaviour)

 public:
  static constexpr float minval = 0.1f;

  static float GetShieldMul() { return shield; }
  static float GetEngineMul() { return engine; }
  static float GetWeaponMul() { return weapon; }
  static engine::Vec2 GetOffset(float f);  // which of a gauge's four pictures shows that factor

  void Shield();
  void Engine();
  void Weapon();
  void Equal();
  void Print();

  void OnStart() override { Print(); }
  void OnFrame() override;

  std::array<engine::Ref<engine::Renderer>, 3> r;  // the gauges of shield, engine and weapons

 private:
  void Favour(float& system, const char* favoured, const char* starved);
  void NextSetting();

  static inline float shield = 1, engine = 1, weapon = 1;
  static inline std::string msg;  // tells the last change
};

}  // namespace game
