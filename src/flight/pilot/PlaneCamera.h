// The camera of the flight. It keeps no fixed place behind the ship: each frame it moves towards a pivot ahead of the
// ship by about the way that the ship has made, so that it swings out in turns. It always looks at the crosshair, but
// stays with a ship that breaks up: the flown one, or the last big one that had to fall.
#pragma once

#include <optional>

#include "scene/Behaviour.h"

namespace engine {
class Camera;
}

namespace game {

class PlaneCamera : public engine::Behaviour {
  BEHAVIOUR(PlaneCamera, Behaviour)

 public:
  static constexpr float kUsualFOV = 65;

  static void SetTarget(engine::SceneObject* target, float zoom);
  static void LookForward();
  static void WatchLoss(engine::Vec3 place, engine::Vec3 speed);  // of the flown ship, to the end of the flight
  static void WatchFall(engine::Vec3 place, engine::Vec3 speed, float length);  // of a big ship, until `LookForward`
  static bool IsWatchingFall() { return instance && instance->wreck && !instance->isShipLost; }
  static void SwingRound();       // a wall throws the ship round: the camera follows that turn, with the ship in sight
  static void SetFOV(float fov);  // degrees; it eases back to the usual one
  static void SetFOVMin(float fov);
  static float FOVToShow(engine::Vec3 place);  // the narrowest view with the place in it; 180 for one behind the camera
  static void Shake(int frames);
  static bool IsPlayer(const engine::SceneObject* target) { return instance && instance->target == target; }
  static void SetBomb(bool b);
  static float ClampAngle(float a) { return a > 180 ? a - 360 : a; }

  void OnCreate() override;
  void OnLateFrame() override;

  engine::Ref<engine::SceneObject> target;
  float zoom = 15;    // its distance
  float vOffset = 3;  // the pivot's height
  float fov = kUsualFOV;

  static inline engine::Ref<engine::SceneObject> t;  // the camera of the present scene, in flight or not
  static inline engine::Ref<PlaneCamera> instance;
  static inline float currentFOV = 60;

 private:
  void InitPivot();
  void Follow();
  void KeepShipInView();
  void LookBack();
  void Swing();
  void LookAtWreck();
  void MakeShake();

  engine::Ref<engine::Camera> myCamera;
  engine::Ref<engine::SceneObject> pivotC;
  float speedMul = 1;
  engine::Vec3 lastPos{0};
  float swing = 0;                     // the share that is left of it
  engine::Vec3 swingFrom{0}, seat{0};  // its first angles; where the camera would be without it
  struct Wreck {
    engine::Vec3 at, speed;
    float braking;   // share of its speed that it loses in a second
    float distance;  // from which it is seen whole
  };
  std::optional<Wreck> wreck;   // that it stays with
  bool isShipLost = false;      // the flown one
  static inline int shake = 0;  // frames left
};

}  // namespace game
