// Pages side by side that the player swipes through, or turns with the pad's shoulders.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_SlideNavigation;

class MUI_Slide : public Behaviour {
  BEHAVIOUR(MUI_Slide, Behaviour)

 public:
  enum Direction { None = 0, Up = 1, Down = 2, Left = 4, Right = 8 };

  void AddTransform(const std::vector<SceneObject*>& pages);
  void AddSingle(SceneObject& page);  // ApplyData() must follow
  void ApplyData();
  void Clear();
  SceneObject* GetItem(int idx) const { return list[size_t(idx)].Get(); }
  const std::vector<Ref<SceneObject>>& GetList() const { return list; }
  void SetIndex(int idx);
  void Reveal(const SceneObject& control);  // turns to its page
  int CurrentIndex() const { return currentIndex; }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  Callbacks<Direction> OnSlide, OnSlideBegin, OnSlideEnd;
  Callbacks<int> OnIndexChanged;
  bool animate = true;
  Ref<SceneObject> primaryPosition;  // of the present page
  float size = 0;                    // from one page to the next
  bool useBounds = false;            // only swipes inside the boundary count
  Vec4 boundary{0, 0, 1, 1};         // parts of the screen: left, bottom, right, top
  std::vector<Ref<SceneObject>> initTransforms;
  int allowedDirection = None;  // directions of one axis
  int drawDirection = None;     // with Left or Up the pages lie the other way round
  Ref<MUI_SlideNavigation> nav;
  float dragThreshold = 20;  // pixels in one frame

 private:
  static constexpr float animSpeed = 5;

  void Animate();
  void TurnTo(int page);
  void FollowPad();
  void Swipe(Vec2 movement);
  void ResetLayout();
  bool IsInBounds(Vec2 pixel) const;
  Vec2 ToUnits(Vec2 pixels) const;
  Vec3 PlaceOf(int page, Vec3 axis) const;

  std::vector<Ref<SceneObject>> list;
  int currentIndex = 0;
  Direction direction = None;  // of the last swipe
  Vec3 animDirection{0};
  float drawDir = 1;
  float halfViewHeight = 0;  // of what the camera sees at the pages
  float threshold = 0;       // the same as dragThreshold, in units
  bool doAnimation = false;
  bool waitForFingerUp = false;
};

}  // namespace game
