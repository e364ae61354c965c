// Looks along its object's forward axis and draws what it sees, each frame or on request. Screen places are pixels
// from the lower left corner; their z is the depth in front of the camera. All of it but drawing works headless, too.
#pragma once

#include "graphics/CubeTexture.h"
#include "graphics/DrawItem.h"
#include "graphics/RenderTexture.h"
#include "scene/Component.h"

namespace engine {

class Camera : public Component {
  COMPONENT(Camera, Component)
 public:
  enum class Clear { color, depth, nothing };

  bool orthographic = false;
  float halfHeight = 5;    // of what an orthographic one sees
  float fieldOfView = 60;  // degrees, upright
  float near = 0.3f, far = 1000;
  uint32_t layers = ~0u;  // a bit for each layer that it shows
  int order = 0;          // cameras with a smaller number draw first
  Clear clear = Clear::color;
  Color background{0, 0, 0, 1};
  RenderTexturePtr target;      // none: the screen
  RenderTexturePtr opaqueCopy;  // gets the picture before anything transparent is drawn

  void Sees(int layer, bool seen) { layers = seen ? layers | 1u << layer : layers & ~(1u << layer); }

  // In pixels of its target.
  int PictureWidth() const;
  int PictureHeight() const;
  float Aspect() const { return float(PictureWidth()) / float(PictureHeight()); }
  // What it shows at a distance, in units.
  Vec2 SizeAt(float distance) const;

  Ray ScreenPointToRay(Vec2 pixel) const;
  Vec3 ScreenToWorld(Vec3 pixelAndDepth) const;
  Vec3 WorldToScreen(Vec3 point) const;

  // Draws inside the call, with all values as they are now, whether or not the camera is switched on.
  void RenderNow();
  // The chosen faces of a cube map, without turning with the camera; shaders see them after cube.Publish().
  void RenderNow(CubeTexture& cube, int faces = CubeTexture::kAllFaces);

  void OnEnable() override;
  void OnDisable() override;
  ~Camera() override;
  static const std::vector<Camera*>& Active();  // in drawing order; copy the list before switching any of them

  View GetView() const;
};

}  // namespace engine
