// Pages side by side that the player swipes through.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_SlideNavigation;

class MUI_Slide : public Behaviour {
  BEHAVIOUR(MUI_Slide, Behaviour)

 public:
  // Each direction is its own bit, so an int can hold several: Left | Right is 12.
  enum Direction { None = 0, Up = 1, Down = 2, Left = 4, Right = 8 };

  void AddTransform(const std::vector<SceneObject*>& pages);
  void AddSingle(SceneObject& page);  // ApplyData() must follow
  void ApplyData();
  void Clear();
  SceneObject* GetItem(int idx) const;
  // The slide's own list, not a copy: the reference must not outlive the slide.
  const std::vector<Ref<SceneObject>>& GetList() const { return list; }
  void SetIndex(int idx);
  int CurrentIndex() const { return currentIndex; }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  Callbacks<Direction> OnSlide, OnSlideBegin, OnSlideEnd;
  Callbacks<int> OnIndexChanged;
  bool animate = true;
  Ref<SceneObject> primaryPosition;
  float size = 0;
  bool useBounds = false;
  Vec4 boundary{0, 0, 1, 1};
  // Separate from list: a page put in here does not by itself appear in GetList().
  std::vector<Ref<SceneObject>> initTransforms;
  int allowedDirection = None;
  int drawDirection = None;
  Ref<MUI_SlideNavigation> nav;
  float dragThreshold = 20;  // pixels in one frame

 private:
  static constexpr float animSpeed = 5;

  std::vector<Ref<SceneObject>> list;
  // Starts at 0 even while list is empty, so CurrentIndex() does not prove that there is a page.
  int currentIndex = 0;
};

}  // namespace game
