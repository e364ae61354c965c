// The pool of effects, which lives across scenes. It is stocked for a large battle, and grows until the scene
// ends if one needs more.
#pragma once

#include <array>

#include "mission/effects/FX_Effect.h"

namespace game {
inline namespace FX_Manager_Namespace {

class FX_Manager : public engine::Behaviour {
  BEHAVIOUR(FX_Manager, Behaviour)

 public:
  static void Init();
  static void Stock();  // makes as many of each kind as "stock" in effects.json names, unless they are there
  static FX_Effect* GetEffect(eFX type, engine::Vec3 position);
  static engine::SceneObject* GetTransform() { return instance ? &instance->Object() : nullptr; }

  void OnCreate() override;
  void OnDestroy() override;

  int effectsNum = 0;  // made so far
  static inline engine::Ref<FX_Manager> instance;

 private:
  void LoadTemplates();
  void ShrinkToStock();
  FX_Effect* GetPrivate(eFX type, engine::Vec3 position);
  FX_Effect* Make(eFX type);

  std::vector<engine::Ref<FX_Effect>> pool;
  std::array<engine::Ref<FX_Effect>, size_t(eFX::num)> templates;
  int sceneListener = 0;
};

}  // namespace FX_Manager_Namespace
}  // namespace game
