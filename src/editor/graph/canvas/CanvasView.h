// Pans and zooms the canvas, on whose holder it sits: by a drag, by two fingers, by the wheel, and by itself while
// something is dragged against a side of the screen. Some of the graph always stays within reach.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CanvasView : public Behaviour {
  BEHAVIOUR(CanvasView, Behaviour)

 public:
  static constexpr float kLeastZoom = 0.35f, kUsualZoom = 1.44f, kGreatestZoom = 2.4f;

  float Zoom() const { return Place().LocalScale().x; }
  Vec2 Middle() const { return -Vec2(Place().LocalPosition()) / Zoom(); }  // the place in the middle of the screen
  void LookAt(Vec2 middle, float zoom);
  void ZoomIn();
  void ZoomOut();
  void Reveal(Vec2 place);       // moves no more than it takes to see a node there
  bool Shows(Vec2 place) const;  // a node there, with its words
  void Pan(Vec2 by);             // in units of the screen
  void ShowStart();              // all of a small graph, the beginning of a large one
  void Open();  // the current project: where the author left it, if that was for a test or to discard changes

  void OnFrame() override;

 private:
  static bool IsOnCanvas(Vec2 pixel);  // and not on a panel or a button
  static Bounds GraphBounds();
  Vec2 SeenReach() const;                  // from the middle to the farthest place of a node that is clear of the bars
  void LookNear(Vec2 middle, float zoom);  // as near as keeps some of the graph in sight
  void Carry(Vec2 fromPixel, Vec2 toPixel, float zoomFactor);
  void FollowTwoFingers();
  void FollowHeldPointer();

  static inline std::string lastProject;
  static inline Vec3 lastView{0};  // middle and zoom

  bool pressIsOurs = false;
};

}  // namespace game
