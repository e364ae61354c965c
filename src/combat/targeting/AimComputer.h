// The player's aim assistance. While it is asked for in every frame, it holds the enemy that was nearest to the middle
// of the view: it leads the shots, pulls the stick towards the target, zooms in, and slows the ship down close to it.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Hull;
class PlaneBody;

class AimComputer : public engine::Behaviour {
  BEHAVIOUR(AimComputer, Behaviour)

 public:
  static constexpr float aimPosYnull = -10000, aimPosYmin = -9999;  // the height of "no point"

  static constexpr float kBoltSpeed = 1300;  // units a second: shots are led by it, whatever the weapon

  static void Aim(PlaneBody* plane, bool backCannonsMode);  // for one frame
  static engine::Vec2 ModifyJoystick(engine::Vec2 joystick);
  static engine::Vec3 GetAimPos();  // the crosshair's place while there is no better one
  static Hull* GetAimTarget() { return aimTarget.Get(); }
  static bool IsAiming() { return aimMode >= 1 && aimTarget; }
  static float GetDistance() { return targetDistance; }
  static void Disengage();
  static bool IsValidPos(engine::Vec3 pos) { return pos.y > aimPosYmin; }

  void OnFrame() override;

 private:
  static void Lock();
  static void ZoomIn(float fov);
  static engine::Vec3 Track(PlaneBody& plane);  // the direction to steer in
  static void AimBack(const PlaneBody& plane, engine::Vec3 direction);
  static void AimForward(PlaneBody& plane, engine::Vec3 direction);
  static void CloseIn(PlaneBody& plane);
  static void Release();

  static constexpr float aimArea = 0.97f;  // the cosine within which shots are led

  static inline int aimMode = 0;  // frames of aiming left
  static inline engine::Ref<Hull> aimTarget, lastAimTarget;
  static inline engine::Ref<PlaneBody> aimTargetPlane;
  // From then on it looks for a target, as nobody was in reach or a fighter has flown past. Who fell is not replaced.
  static inline double searchTime = INFINITY;
  static inline bool isHeld = false;  // the lock has outlasted the call that made it, so its end is heard
  static inline engine::Vec2 aimJoystick{0};
  static inline float aimMul = 0;  // its weight against the player's stick, 0..1
  static inline engine::Vec3 aimPos{0, aimPosYnull, 0};
  static inline float targetDistance = 0;
  static inline double evadeTime = -1;
};

}  // namespace game
