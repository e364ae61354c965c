/*
 * Builds the band as one quad between each two neighbouring points, where AddTo takes the sideways
 * offset at every point from SideAt and hands it on to the next quad, so that both share an edge
 * without a gap.
 */
#include "graphics/Ribbon.h"

#include "graphics/DrawList.h"

namespace engine {

COMPONENT_TABLE(Ribbon) {
  table.Fields<&Ribbon::color, &Ribbon::width, &Ribbon::values, &Ribbon::clearing>();
}

Bounds Ribbon::WorldBounds() const {
  if (points.empty()) return Renderer::WorldBounds();
  Bounds box;
  for (const Point& point : points) box.Add(point.place);
  return {box.min - width.x, box.max + width.x};
}

Vec3 Ribbon::SideAt(size_t point, Vec3 eye) const {
  // An end has one neighbour, so the index stops there and the single segment gives the direction.
  const Vec3 way = points[std::min(point + 1, points.size() - 1)].place - points[point > 0 ? point - 1 : 0].place;
  const Vec3 sight = points[point].place - eye;
  // Full width from twice `clearing` on: with 4, a point 6 units away gets 6 / 4 - 1 = 0.5 of it.
  const float share = clearing > 0 ? Clamp01(glm::length(sight) / clearing - 1) : 1;
  return Normalized(glm::cross(sight, way)) * (Lerp(width.x, width.y, points[point].along) * share / 2);
}

void Ribbon::AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const {
  const Material* material = Materials().empty() ? nullptr : Materials()[0].get();
  // Without a second point there is no segment, and for an empty list size() - 1 would wrap round.
  if (points.size() < 2 || !material || !material->GetShader() || color.a <= 0) return;
  DrawItem item = MakeItem(worldBounds);
  item.material = material;
  const std::span<Quad> quads = list.AddQuads(item, points.size() - 1);
  Vec3 side = SideAt(0, view.eye);
  for (size_t i = 0; i < quads.size(); ++i) {
    const Point &from = points[i], &to = points[i + 1];
    const Vec3 next = SideAt(i + 1, view.eye);
    quads[i] = {{from.place - side, from.place + side, to.place + next, to.place - next},
                color,
                values,
                {from.along, 0},
                {to.along, 1}};
    side = next;
  }
}

}  // namespace engine
