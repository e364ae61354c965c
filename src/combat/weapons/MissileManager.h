// The templates of all projectiles, and the pool of their copies. Both are made at the first request and outlast every
// scene. A projectile keeps its type for life; a full pool replaces a free one.
#pragma once

#include <array>
#include <vector>

#include "combat/weapons/Missile.h"

namespace game {

class MissileManager : public engine::Behaviour {
  BEHAVIOUR(MissileManager, Behaviour)

 public:
  static constexpr const char* kCatalogue = "_PARAMETERS/MissileManager";
  static constexpr int kMostMissiles = 256;

  // A free one, still switched off; none for a type without a template, or when the pool is full.
  static Missile* Get(eMissile type);
  static void Stock(eMissile type, int count);  // so many can fly at once in this scene without one being made
  static Missile* TemplateOf(eMissile type);    // for its values; none for a type without one
  static float GetDamage(eMissile type);        // 0 for a type without a template, and so is the speed
  static float GetSpeed(eMissile type);
  static bool IsHomingMissile(eMissile type);
  static std::vector<Missile*> GetMissilesByGroup(eMissileGroup mg);  // their templates, in the order of the types
  static void Initialize();

  void OnCreate() override { instance = this; }

 private:
  static engine::SceneObject& Parent();  // of all copies
  static void CreateInstance();
  static void FillTemplates(const engine::SceneObject& t0);
  static void InitializeData();

  static inline int missilesNum = 0;
  static inline engine::Ref<MissileManager> instance;
  static inline std::array<engine::Ref<Missile>, kMostMissiles> data;
  static inline std::array<engine::Ref<Missile>, size_t(eMissile::num)> templates;
  static inline engine::Ref<engine::SceneObject> parent;
};

}  // namespace game
