/*
 * Makes one quad per sprite, facing the eye: AddTo works out its size and place, then either turns
 * it by an angle or lets CornersAlong lay it along the object's forward axis.
 */
#include "graphics/Sprite.h"

#include "graphics/DrawList.h"
#include "scene/Transform.h"

namespace engine {
namespace {

constexpr float kLeastLength = 3;  // in heights

// Seen from behind it would shrink to a line or a block, so it keeps some of its length.
std::array<Vec3, 4> CornersAlong(Vec3 middle, Vec3 axis, Vec2 half, Vec3 sight, const View& view) {
  Vec3 across = axis - sight * glm::dot(axis, sight);
  const float seen = glm::length(across);
  // Seen exactly end-on, the axis has no direction in the picture, so the view's right takes its
  // place.
  across = seen > 1e-4f ? across / seen : view.Right();
  // With halves of 5 and 0.5, at least 1.5 must show. If `seen` is 0.1, only 0.5 does, and 1 is
  // added across the sight.
  const float least = std::min(kLeastLength * half.y, std::max(half.x, half.y));
  return Quad::Around(middle, axis * half.x + across * std::max(least - half.x * seen, 0.0f),
                      glm::cross(sight, across) * half.y);
}

}  // namespace

COMPONENT_TABLE(Sprite) {
  table.Fields<&Sprite::color, &Sprite::size, &Sprite::turn, &Sprite::alongForward, &Sprite::leastAngle, &Sprite::toEye,
               &Sprite::values>();
}

Bounds Sprite::WorldBounds() const {
  const Mat4& toWorld = Place().ToWorld();
  // The diagonal is used on each axis, since the sprite may face any way.
  return Bounds::Around(Vec3(toWorld[3]), Vec3(glm::length(size) * glm::length(Vec3(toWorld[0]))));
}

void Sprite::AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const {
  const Material* material = Materials().empty() ? nullptr : Materials()[0].get();
  if (!material || !material->GetShader() || color.a <= 0) return;
  DrawItem item = MakeItem(worldBounds);
  item.material = material;
  const float distance = std::max(glm::distance(item.center, view.eye), 1e-4f);
  const Vec3 sight = (item.center - view.eye) / distance, middle = item.center - sight * toEye;
  Vec2 half = size * glm::length(Vec3(item.matrix[0])) / 2.0f;
  // An angle of 0.02 at distance 100 and zoom 1 asks for a half height of 1; a half of 0.25 grows
  // fourfold, and the width with it.
  if (half.y > 0) half *= std::max(leastAngle / view.Zoom() * distance / 2 / half.y, 1.0f);
  Quad& quad = list.AddQuads(item, 1)[0];
  quad.color = color;
  quad.values = values;
  if (alongForward) {
    quad.corners = CornersAlong(middle, Normalized(Vec3(item.matrix[2])), half, sight, view);
    return;
  }
  const float c = std::cos(turn), s = std::sin(turn);
  const Vec3 right = view.Right(), up = view.Up();
  quad.corners = Quad::Around(middle, (right * c + up * s) * half.x, (up * c - right * s) * half.y);
}

}  // namespace engine
