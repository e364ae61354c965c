// The wreck that a ship carries hidden. When the ship is destroyed, it takes over its speed and smoke, loses parts, and
// spins down until it meets something.
#pragma once

#include "mission/effects/eFX.h"
#include "scene/Behaviour.h"

namespace game {

class PlaneBody;
class PlaneSmoke;

class PlaneDestroyed : public engine::Behaviour {
  BEHAVIOUR(PlaneDestroyed, Behaviour)

 public:
  static constexpr float kSplashHeight = 15;  // wrecks and debris that end below it have hit the sea

  static bool SetupWreck(PlaneBody* plane);  // false when none is among its children and theirs

  // Shared by ships, wrecks and debris.
  static void ShowDriftingBlast(eFX kind, const engine::SceneObject& source, float speed);
  static void ShowCrash(eFX kind, engine::Vec3 at, float splashHeight);
  static void FeelContacts(engine::SceneObject& object);
  static bool IsSolid(const engine::Collider& other);

  void OnFrame() override;
  void OnTriggerEnter(engine::Collider& other) override;

  eFX explGround = eFX::planeGroundExplosion;

 private:
  void Setup(PlaneBody& plane);
  void LoseParts();
  engine::Routine ExplodeLater();
  void Bum();

  float speed = 0;
  float pitch = 0, heading = 0, roll = 0;
  engine::Ref<PlaneSmoke> smoke;
};

}  // namespace game
