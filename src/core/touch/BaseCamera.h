// The docked base's camera, which the player turns round the ship. The component sits on the point that is looked at;
// its camera stands behind it. Open windows hold it still.
#pragma once

#include "ui/common/Common.h"

namespace game {

class BaseCamera : public Behaviour {
  BEHAVIOUR(BaseCamera, Behaviour)

 public:
  static void SetPosition(Vec3 pos);
  static void IncreaseCameraLock();
  static void DecreaseCameraLock();
  static void RaiseView(bool raised);  // from higher up, and with the ship in the upper half of the picture
  static void UpdateViewParams();      // the ship now shown decides how near the camera may come

  void OnCreate() override;
  void OnFrame() override;

  static inline Ref<BaseCamera> instance;
  static inline float viewV = 12;  // pitch that is asked for, in degrees
  static inline float zoom = 20;   // distance; the next visit starts with it
  static inline int zoomHMin = 6, zoomHMax = 30, zoomHMaxCurr = 15;
  static inline int changeView = 0;  // frames in which the distance is brought into its range

  Ref<SceneObject> cam;
  bool blockView = false;
  bool screenshots = false;  // from very near to very far

 private:
  void FollowRaise();
  void Drag();
  void TouchZoom();
  void PadTurn();
  void PadZoom();
  void SetPitch(float pitch);
  void PlaceCamera();

  bool isRaised = false;
  float raise = 0;  // 0 to 1, on its way there
  float drop = 0;   // of the camera below its usual place
  int lockCameraCounter = 0;
  int lastJoystickCameraZoomDir = 0;
};

}  // namespace game
