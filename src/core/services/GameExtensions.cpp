/*
 * Rounds numbers, folds texture coordinates, and measures and places scene objects.
 * SetupObjectToRenderView alone changes the object it is given, and relies on
 * CalculateObjectBounds for the size.
 */
#include "core/services/GameExtensions.h"

#include "base/Text.h"
#include "graphics/Camera.h"
#include "graphics/Renderer.h"
#include "scene/SceneObject.h"

namespace game {

using engine::Vec2;
using engine::Vec3;

std::string GameExtensions::UppercaseFirst(std::string_view s) {
  return engine::UpperFirst(s);
}

float GameExtensions::RoundToDecimals(float x, int decimals) {
  const float power = std::pow(10.0f, float(decimals));
  // Halves go to the even neighbour: 2.5 with 0 decimals gives 2.
  return engine::RoundHalfEven(power * x) / power;
}

float GameExtensions::Unwrap(float uv, float max) {
  if (!(max > 0) || !std::isfinite(max) || !std::isfinite(uv)) return uv;
  // Steps down in whole periods of 2 * max. With max 1, 2.5 becomes 0.5 and 3.5 becomes -0.5,
  // which the absolute pair form lifts to 0.5.
  if (uv > max) return uv - 2 * max * std::ceil((uv - max) / (2 * max));
  if (uv < -max) return uv + 2 * max * std::ceil((-uv - max) / (2 * max));
  return uv;
}

Vec2 GameExtensions::Unwrap(Vec2 uv, float max, bool absolute) {
  uv = {Unwrap(uv.x, max), Unwrap(uv.y, max)};
  if (absolute && uv.x < 0) uv.x += max;
  if (absolute && uv.y < 0) uv.y += max;
  return uv;
}

Vec2 GameExtensions::GetCameraFrustrumSizeAt(const engine::Camera& cam, float dist) {
  return cam.SizeAt(dist);
}

engine::Bounds GameExtensions::CalculateObjectBounds(const engine::SceneObject& go) {
  engine::Bounds box;
  // Without an active renderer the box is still the object's own place.
  box.Add(go.Place().Position());
  for (const engine::Renderer* renderer : go.GetAllBelow<engine::Renderer>())
    if (renderer->IsActive()) box.Add(renderer->WorldBounds());
  return box;
}

Vec3 GameExtensions::SetupObjectToRenderView(engine::SceneObject& go) {
  engine::Transform& place = go.Place();
  place.SetPlace(Vec3(0), engine::kNoTurn);
  const engine::Bounds box = CalculateObjectBounds(go);
  place.SetPosition(-box.Center());
  const Vec3 half = box.Size() * 0.5f;
  const float widest = std::max(half.x, half.z);
  // A model 4 wide has half 2, so factor 0.25 makes it 1 wide; one without width gets 0.5.
  const float factor = widest > 0 ? 0.5f / widest : 0.5f;
  // The centring offset was measured before scaling, so it has to shrink by the same factor.
  const Vec3 at = place.LocalPosition() * factor;
  place.SetLocalScale(factor);
  place.SetLocalPosition({at.x, at.y - std::max(0.25f, factor * half.y), 1});
  return box.Size() * factor;
}

}  // namespace game
