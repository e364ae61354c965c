// The body of every ship, from fighter to station. No forces move it: each frame it turns its pilot's stick into pitch,
// heading and bank, lets its speed approach what the throttle asks for, and moves along its nose. It also keeps out of
// obstacles, and takes a destroyed ship to its explosion.
//
// The ship's own object carries pitch and heading only. The bank that one sees is on the child "Roll", which gets all
// other children in the ship's first frame. PlaneBody.cpp has the ship's life, PlaneBodyFlight.cpp its flight.
#pragma once

#include <string>

#include "base/EnumNames.h"
#include "flight/ship/Altimeter.h"
#include "flight/ship/ShipInputInterface.h"
#include "flight/ship/ShipRig.h"
#include "graphics/Texture.h"
#include "mission/effects/eFX.h"
#include "state/player/Handles.h"

namespace engine {
class AudioSource;
struct RayHit;
}  // namespace engine

namespace game {

class PlaneSmoke;
class Weapons;

NAMED_ENUM(eShipType, interceptor, fighter, spaceFighter, bomber, gunboat, transporter, spaceTransporter, capital,
           carrier, station)

class PlaneBody : public engine::Behaviour {
  BEHAVIOUR(PlaneBody, Behaviour)

 public:
  static constexpr float maxH = 1000, minH = -700;  // beyond these heights a ship levels out

  static PlaneBody* GetPlaneBody(const engine::SceneObject* node);  // on the object or its nearest ancestor
  static std::string GetShipTypeName(eShipType t);

  std::string GetPlaneName() const;  // two lines when it has a class
  std::string GetPlaneNameShort() const;
  std::string GetShipTypeName() const { return GetShipTypeName(shipType); }
  engine::TexturePtr GetPicture() const;  // for lists; of a template, too
  bool IsInterceptor() const { return shipType == eShipType::interceptor; }

  PlayerShipPtr GetPlayerPlane() const { return playerPlane; }
  void SetPlayerPlane(PlayerShipPtr p) { playerPlane = std::move(p); }
  void ApplyUpgrades();  // those of its record, once

  void Stop() { landing = true; }  // for good: a ship of the player's side coasts to rest
  void SetHeading(float h) { heading = h; }
  void DisableColissionCheck() { avoidCollisions = false; }
  float GetPitch() const { return pitch; }
  float GetTrottle() const { return trottle; }
  float GetZoome() const { return zoom * std::max(1.0f, trottle - 1); }
  bool IsAlive() const { return !dead; }
  float LevellingStick() const { return pitch / -25; }  // the stick's y that brings the nose back to the horizon
  static bool IsAutoAvoiding();

  float GetH() { return altimeter.Height(Place()); }  // above the ground
  void ResetGetH() { altimeter.Reset(); }
  float GetGroundH(float front) const { return Altimeter::GroundAhead(Place(), front); }

  void CallbackHit();
  void CallbackDie() { Dead(); }
  void ActivateSmoke();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  // What the template says.
  std::string myName = "tSpitfire", myClass;  // keys of texts
  eShipType shipType = eShipType::interceptor;
  int spaceSpeed = 150;  // units a second
  int turnSpeed = 2;     // it turns by 5 times as many degrees a second
  int overdrive = 4;     // seconds of boost
  int shootTime = 5;     // seconds of fire of its energy weapons
  float zoom = 12;       // the camera's distance
  int decalsNum = 0;
  eFX explHit = eFX::none, explGround = eFX::none;  // in the air, on the ground
  bool initLOD = false;
  engine::Ref<engine::SceneObject> mainBone;

  // How it flies now. Angles are degrees: positive pitch lowers the nose, positive heading turns right.
  int maxSpeed = 100;  // at throttle 1
  float rollSpeed = 7;
  float climbAngle = 30, climbAngleAI = 30;
  float speed = 0;
  float roll = 0, pitch = 0, heading = 0;
  float trottle = 1;
  bool dead = false;
  bool landing = false;

  PlayerShipPtr playerPlane;  // the record it was made from; none for others' ships
  engine::Ref<Hull> hull;     // from its first frame on
  engine::Ref<Weapons> weapons;
  engine::Ref<ShipInputInterface> sii;
  engine::Ref<PlaneSmoke> smoke;
  engine::Ref<engine::SceneObject> rollNode;  // from its first frame on

 private:
  engine::Routine SetBankLater();
  void FindEngines(engine::SceneObject& node);
  static bool CreateEngineHeat(engine::SceneObject& part);
  void Dead();
  void Bum(bool onGround);

  void ShowBoost();
  void Land();
  void ReadJoystickAndTrottleFromSII();
  void Trusters(bool on);
  bool IsFlownByPlayer() const;
  bool SeesObstacle(float distance, engine::RayHit& hit) const;
  bool Crash();  // true: it did
  void Avoid();
  void FindWayOut();
  void Bump(const engine::RayHit& hit);
  void CheckTrees();
  void Rotate();
  void TurnWithTrusters(float side);
  bool FallDown();  // true: it is gone
  void ApproachSpeed();
  void MoveAhead();

  ShipFlames flames;
  Altimeter altimeter;
  engine::Ref<engine::AudioSource> audios;
  engine::Vec2 joystick{0};
  engine::Vec2 avoidJoystick{0};  // points away from the last obstacle
  float avoidMul = 0;             // its weight against the pilot's stick
  engine::Vec3 lastCollisionNormal = engine::kUp;
  float newTrottle = 1;
  float trustersSpeed = 0;  // about -1..1
  double timeTree = 0, deadTime = 0;
  bool avoidCollisions = true;
  bool dontFlyWhenDead = false;  // it has crashed
  bool firstEngineParentMerge = false;
};

}  // namespace game
