// Turns touches and the mouse into messages to the object under the pointer ("Down", "Up", "Click"), and into drag and
// zoom state that scroll views, sliders and cameras read. It sits on the UI camera; its state is class-wide.
#pragma once

#include "ui/common/MUI_Movable.h"

namespace engine {
struct RayHit;
}

namespace game {

class MUI_Input : public Behaviour {
  BEHAVIOUR(MUI_Input, Behaviour)

 public:
  static Camera* GetCamera() { return pCamera.Get(); }
  static uint32_t GetMUIlayerMask() { return MUIlayerMask; }
  static void SetCamera(Camera* c);  // the second camera; none: the UI camera
  static void AddLayer(const std::string& layer);
  static void RemoveLayer(const std::string& layer);
  static void ClearLayerMask() { layerMask = 0; }

  // These hold from one step of the dispatcher to the next.
  static bool WasNowClickDown() { return lastUpdateClickDown; }
  static bool WasNowFingerUp() { return lastUpdateFingerUp; }
  static bool WasDragging() { return wasDrag; }
  // No second finger has cancelled the press that is on, or has just ended, and no TapGuard has swallowed it.
  static bool IsPressValid() { return isPressValid; }

  static Vec3 GetFingerPosition();
  static bool IsDraggingItem();
  static bool IsWithinObject(const SceneObject* t);  // the pressed object is t or lies below it

  // What lies under a point of the screen, of all that belongs to the interface.
  static bool FindUnder(Vec2 point, engine::RayHit& hit);
  static SceneObject* FindAnyUnder(Vec2 point);  // also on the further layers

  static inline int backKeyCode = 27;  // 0 switches the back key off
  static inline bool drag = false;
  static inline bool longdrag = false;  // this press already fired its long press
  static inline Vec2 dragStart{-1, 0};  // where the press began, then where the drag is; x -1: it drags nothing
  static inline Vec2 vDrag{0};          // movement in pixels since the last frame of the drag
  static inline bool zoom = false;
  static inline float zoomVal = 0;
  static inline Vec3 hitPointMUI{0};
  static inline double lastMUIClickTimeUnscaled = 0;
  static inline Vec3 hitPoint{0};
  static inline Ref<SceneObject> hitObject;
  static inline int hitIndexMUI = -1;
  static inline uint32_t layerMask = 0;  // further layers, seen through the second camera
  static inline Ref<Camera> pCamera, pCamera2;
  static inline bool lastUpdateClickDown = false;
  static inline bool lastUpdateFingerUp = false;
  static inline bool wasDrag = false;
  static inline bool discardClick = false;  // the coming release must not click
  static inline Ref<MUI_Movable> movable;
  static inline bool moveScrollbar = false;
  static inline uint32_t MUIlayerMask = 0;
  static inline Ref<SceneObject> MUIObject;        // the pressed object
  static inline Ref<SceneObject> lastUpMUIObject;  // under a release that did not click
  static inline int blockZoom = 0;                 // frames
  static inline TriggerAction beforeClick, dragBegin, dragEnd;

  std::vector<std::string> initLayers;
  Ref<Camera> cam;

  void OnCreate() override;
  void OnFrame() override;

 private:
  enum class Cast { press, move, release };

  static constexpr double longDragTimeDelay = 0.5;  // seconds until a press is a long one

  static bool FindOnExtraLayers(Vec2 point, engine::RayHit& hit);
  static bool PressBegan(Vec2& position, int& finger);
  bool PressEnded(Vec2& position) const;
  static void ReleasePressed();  // it will not click
  static void LeaveMovable();
  static void AbandonPress();  // lets go of all that it holds
  void ZoomStep();
  void DragStep();
  void TakePress(int finger);
  void BeginPress(Vec2 position);
  void FollowPointer(Vec2 position);
  void StartDrag(float threshold);  // pixels
  void CheckLongPress();
  void EndDrag();
  void CastRay(Cast mode);
  void HitUi(const engine::RayHit& hit, Cast mode);
  void PressUi(SceneObject& object, Vec3 point);
  void CastToExtraLayers(Cast mode);

  static inline bool isPressValid = true;

  int dragTreshold = 4;  // squared pixels
  double longDragTime = 0;
  Vec2 tapPos{0};
  int pressingFinger = -1;  // -1: the mouse
};

}  // namespace game
