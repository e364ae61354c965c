// A scroll view without an edge: it moves its own object over the screen, within a range that is set or computed from
// what it shows.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Scroll : public Behaviour {
  BEHAVIOUR(MUI_Scroll, Behaviour)

 public:
  static inline bool Locked = false;  // no plain view follows drags; the wheel still works

  static bool IsAnyScrollActive() { return activeScrollsCnt > 0; }
  static bool IsAnyScrollingInBoundary() { return scrollingInBoundary; }

  void ResetOrgPos(Vec3 org) { orgPos = org; }
  void SetSizeMinY(float y) { sizeMin.y = y; }
  void SetSize(Vec2 size);
  void SetOffset(Vec2 offset);
  void ResetScroll();
  void AutoCalculateSize();
  float GetScrollPosY() const;
  void ScrollTo(float x, float y);
  void ScrollOffset(float x, float y);
  void ScrollToBottom();
  bool IsScrolledToBottom() const;
  bool IsAllOnScreen() const;
  void Clamp();
  void UpdateZoom();  // after the object's scale was changed
  void EnsureVisible(Vec3 point);

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Vec2 size{0, 6};  // as authored the range's extent; later only its signs matter: which axes scroll
  Vec2 startOffset{0, 3};
  bool autoCalcSize = false;
  float speed = 10;  // units for a drag over the screen's height
  bool resetOnDisable = false;
  bool scaleSpeed = false;
  bool useMouseRoll = true;
  bool useBoundary = false;
  Vec4 boundary{0, 0, 1, 1};  // parts of the screen: left, bottom, right, top
  float ensureVisibleMargin = 0;
  Ref<SceneObject> titleBarOver;
  Ref<SceneObject> excludeFromAutoCalcSize;

 private:
  void Initialize();
  void Apply();
  bool CanScroll() const { return size.x > 0 || size.y > 0; }
  float HighestY() const;  // where the contents' bottom is seen
  void CountAsActive(bool active);
  bool IsMouseInBoundary() const;
  bool FollowDrag();  // false: the pointer is outside, and the wheel is left out too
  void FollowWheel();
  void StopScrolling();

  Vec3 orgPos{0}, orgSize{0}, center{0}, pos{0};
  Vec2 sizeMin{0}, sizeMax{0};  // how far from the centre the object may go down and left, up and right
  bool initialized = false, started = false;
  bool thisScrollingInBoundary = false;
  bool doAutoCalcSize = false;
  bool activeScrollSet = false;
  int lastAutoCalcChecksum = 0;

  static inline int activeScrollsCnt = 0;
  static inline bool scrollingInBoundary = false;
};

}  // namespace game
