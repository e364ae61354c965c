// Breaks a big ship in two when its hull dies: the halves go dark and drift apart, and their turrets blow up one by
// one.
#pragma once

#include "graphics/Renderer.h"
#include "mission/effects/eFX.h"
#include "scene/Behaviour.h"

namespace game {

class DestroyBigShip : public engine::Behaviour {
  BEHAVIOUR(DestroyBigShip, Behaviour)

 public:
  void Destroy();
  static void GoDark(const engine::SceneObject& body);       // engines and lights go out, turrets blow up soon
  void ChangeTextures(const engine::SceneObject& t0) const;  // good material to broken, below it

  void OnCreate() override;

  eFX explosion = eFX::capitalShipBreakExplosion;  // at each torn end
  engine::MaterialPtr goodMaterial, brokenMaterial;
  bool outpost = false;  // the halves part upward and downward

 private:
  static engine::SceneObject* FindBody(const engine::SceneObject& t0);
  static void HideEngines(const engine::SceneObject& t0);
  static void ChangeShaderColorInMaterials(engine::Renderer& r, engine::Name id, engine::Color color);
  void ChangeMaterials(engine::Renderer& r) const;
  static void TimelyDestroyAllHulls(const engine::SceneObject& t0);
  static void LightsOff(const engine::SceneObject& t0);
  void TearOpen(engine::SceneObject* slot, float wallYaw) const;
  void SetAdrift(std::span<engine::SceneObject* const> sections, bool front) const;
};

}  // namespace game
