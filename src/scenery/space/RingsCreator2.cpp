/*
 * Adds a second set of texture coordinates to the ring as the base class places its segments,
 * turned by the shadow angle. A new angle takes effect through Init, which writes them all again.
 */
#include "scenery/space/RingsCreator2.h"

namespace game {

BEHAVIOUR_TABLE(RingsCreator2) {
  table.Fields<&RingsCreator2::buildOnStart, &RingsCreator2::shadowAngle, &RingsCreator2::scaleUV2ToRadius>();
}

void RingsCreator2::Init(float a) {
  shadowAngle = a;
  Init();
}

void RingsCreator2::OnStart() {
  if (buildOnStart) Init();
}

void RingsCreator2::PlaceSegment(size_t segment, float angle) {
  // An outer radius of 2 on a scale of 4 reaches 0.25 from the disc's middle, half way to its
  // edge.
  const float reach = scaleUV2ToRadius < 1 ? 0.5f : outerRadius / float(scaleUV2ToRadius) * 0.5f;
  const float turned = angle + shadowAngle * engine::kDegrees;
  const engine::Vec2 outer = engine::Vec2(std::sin(turned), std::cos(turned)) * reach;
  const engine::Vec2 inner = outer * (innerRadius / outerRadius);
  mesh->uv2.resize(mesh->positions.size());
  mesh->uv2[2 * segment] = {inner + 0.5f, 0, 0};
  mesh->uv2[2 * segment + 1] = {outer + 0.5f, 0, 0};
}

}  // namespace game
