// The values of a ship model that has no flight model. Never beside a PlaneBody: both furnish the same object.
#pragma once

#include "flight/ship/Altimeter.h"
#include "flight/ship/ShipInputInterface.h"
#include "flight/ship/ShipRig.h"
#include "mission/effects/eFX.h"
#include "state/player/Handles.h"

namespace game {

class AIPilot;
class Weapons;

class ShipParams : public engine::Behaviour {
  BEHAVIOUR(ShipParams, Behaviour)

 public:
  static ShipParams* GetShipParams(const engine::SceneObject* parent);  // on the object or its nearest ancestor

  std::string GetPlaneName() const;
  std::string GetPlaneNameShort() const;
  engine::TexturePtr GetPicture() const { return ShipRig::PictureOf(Object()); }

  PlayerShipPtr GetPlayerPlane() const { return playerPlane; }
  void SetPlayerPlane(PlayerShipPtr p) { playerPlane = std::move(p); }
  void ApplyUpgrades();

  float GetH() { return altimeter.Height(Place()); }
  void ResetGetH() { altimeter.Reset(); }
  float GetGroundH(float front) const { return Altimeter::GroundAhead(Place(), front); }

  void OnCreate() override;
  void OnStart() override { Run(PrepareFlight()); }

  std::string myName = "tSpitfire";  // the key of its text
  bool militaryGrade = false, canFlyInAtmosphere = false;
  int spaceSpeed = 150, jumpSpeed = 900;
  int turnSpeed = 2, overdrive = 4;
  float zoom = 12;
  eFX explHit = eFX::none, explGround = eFX::none;

  PlayerShipPtr playerPlane;
  engine::Ref<Hull> hull;
  int cannonShootsThisStep = 0;
  engine::Ref<AIPilot> aiPilot;
  engine::Ref<Weapons> weapons;
  engine::Ref<ShipInputInterface> sii;
  engine::Ref<engine::SceneObject> rollNode;
  ShipFlames flames;
  float rollSpeed = 0;

 private:
  engine::Routine PrepareFlight();

  Altimeter altimeter;
};

}  // namespace game
