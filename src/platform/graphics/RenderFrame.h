// Draws what all cameras see, one after the other.
#pragma once

#include "graphics/DrawList.h"

namespace engine {

class Camera;
class RenderTexture;

class RenderFrame {
 public:
  static void Draw();
  // The same as a picture of any size; false without a window.
  static bool DrawTo(RenderTexture& picture);

  // For Camera: draws into the present target, which is cleared wholly if this is `first` to draw there.
  static void Fill(const Camera& camera, const View& view, bool first);
  // Draws what is in the list into a picture of its own, before nothing; also while a scene is being built.
  static void DrawInto(RenderTexture& picture, DrawList& list, View view);
  // What a camera sees, in drawing order.
  static void Collect(const Camera& camera, const View& view, DrawList& list);
};

}  // namespace engine
