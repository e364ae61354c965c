// A rectangle of a scene object that controls are built into. Strips are cut off it one by one, each with a gap to the
// next, so that a layout reads from top to bottom and needs no coordinates:
//
//   Area buttons = window.Bottom(1.28f);
//   Build::MainButton(buttons.Right(3), {"tBuy_CTA"}, {this, &Shop::Buy});
//   Build::Paragraph(window, "tHelp_Trade");  // all that is left
//
// What is cut from a side of a screen's area stays at that side when the window is resized (see KeepOnScreen).
#pragma once

#include "ui/common/Common.h"

namespace game {

class Area {
 public:
  static constexpr float kGap = -1;  // the theme's distance between neighbours

  Area(SceneObject& object, Vec2 size, Vec2 center = Vec2(0)) : object_(&object), size_(size), center_(center) {}

  static Area OfScreen(SceneObject& screen, Vec2 size);  // its sides follow those of the window

  SceneObject& Object() const { return *object_; }
  Vec2 Center() const { return center_; }  // from the object's place
  Vec2 Size() const { return size_; }
  float Width() const { return size_.x; }
  float Height() const { return size_.y; }
  Vec2 Anchor() const { return anchor_; }  // the side of the window that its middle follows: -1 to 1, 0 for none

  // Cut this off and return it; the area is what is left.
  Area Top(float height, float gap = kGap);
  Area Bottom(float height, float gap = kGap);
  Area Left(float width, float gap = kGap);
  Area Right(float width, float gap = kGap);

  std::vector<Area> Columns(int count, float gap = kGap) const;
  std::vector<Area> Rows(int count, float gap = kGap) const;

  Area Inside(float margin) const { return Inside(Vec2(margin)); }
  Area Inside(Vec2 margin) const;
  Area Middle(Vec2 size) const { return At(Vec2(0), size); }
  // Of that size, at one side or corner: (-1, 1) is the upper left one.
  Area At(Vec2 side, Vec2 size) const;
  Area Moved(Vec2 by) const;
  Area On(SceneObject& spot) const;  // the same area, seen from an object in its middle

 private:
  Area Cut(int axis, float side, float length, float gap);
  std::vector<Area> Split(int axis, float side, int count, float gap) const;

  SceneObject* object_;  // areas live no longer than the function that builds a screen
  Vec2 size_, center_;
  Vec2 anchor_{0};
  Vec2 stretch_{0};  // its share of the room that a larger window adds
};

}  // namespace game
