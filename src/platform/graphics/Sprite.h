// One picture that turns to the eye: a bolt, a flash, a flare. Its values travel in its corners, so all sprites and
// particles of one material are drawn in one call. Change its fields, not its material.
#pragma once

#include "graphics/Renderer.h"

namespace engine {

class Sprite : public Renderer {
  COMPONENT(Sprite, Renderer)
 public:
  Color color;
  Vec2 size{1};               // width and height in units, times the object's scale along x
  float turn = 0;             // radians
  bool alongForward = false;  // instead of `turn`: its width lies along the object's forward axis
  float leastAngle = 0;       // radians that its height covers however far away it is; fewer in a zoomed view
  float toEye = 0;            // units by which it is drawn nearer, out of what it lights
  Vec4 values{0};             // "uv2" in its shader

  Bounds WorldBounds() const override;
  void AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const override;
};

}  // namespace engine
