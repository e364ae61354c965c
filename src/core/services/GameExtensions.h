// Small operations on texts, numbers, cameras and objects that many subsystems share.
#pragma once

#include <string>
#include <string_view>

#include "base/Math.h"

namespace engine {
class Camera;
class SceneObject;
}  // namespace engine

namespace game {

class GameExtensions {
 public:
  static std::string UppercaseFirst(std::string_view s);
  static float RoundToDecimals(float x, int decimals);
  // Brings a texture coordinate into -max..max; the pair form then lifts negative ones by max when `absolute`.
  static float Unwrap(float uv, float max);
  static engine::Vec2 Unwrap(engine::Vec2 uv, float max, bool absolute);
  // Width and height of what the camera sees at that distance.
  static engine::Vec2 GetCameraFrustrumSizeAt(const engine::Camera& cam, float dist);
  // The world box around the object's place and all its visible parts.
  static engine::Bounds CalculateObjectBounds(const engine::SceneObject& go);
  // Scales and places a model so that it fits a preview one unit wide; gives its size there.
  static engine::Vec3 SetupObjectToRenderView(engine::SceneObject& go);
};

}  // namespace game
