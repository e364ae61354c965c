#include "universe/screens/UniverseStarmap.h"

#include "graphics/MeshRenderer.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/GalaxyMap.h"

namespace game {
namespace {

constexpr float kLinkWidth = 0.09f;
constexpr float kFromStars = 2;

}  // namespace

BEHAVIOUR_TABLE(UniverseStarmap) {}

void UniverseStarmap::OnCreate() {
  instance = this;
  mesh = std::make_shared<engine::Mesh>();
  mesh->submeshes.emplace_back();
  for (const WormholePtr& link : SpaceMap::GetWormholesList()) AddLine(*link);
  mesh->uv.assign(mesh->positions.size(), Vec2(0.5f));
  Repaint();
  if (auto* renderer = Object().Get<MeshRenderer>()) renderer->mesh = mesh;
}

void UniverseStarmap::AddLine(const Wormhole& link) {
  const StarSystemPtr a = SpaceMap::GetStarSystem(link.system_A_ID), b = SpaceMap::GetStarSystem(link.system_B_ID);
  if (!a || !b) return;
  const Vec3 from = GalaxyMap::PlaceOf(*a), to = GalaxyMap::PlaceOf(*b);
  const Vec3 direction = engine::Normalized(to - from);
  const Vec3 side = engine::Normalized(Vec3(-direction.y, direction.x, 0)) * (kLinkWidth / 2);
  const Vec3 start = from + direction * kFromStars, end = to - direction * kFromStars;
  const auto first = uint32_t(mesh->positions.size());
  connections.push_back(
      {SpaceMap::StarIdFromString(link.system_A_ID), SpaceMap::StarIdFromString(link.system_B_ID), int(first)});
  mesh->positions.insert(mesh->positions.end(), {start - side, start + side, end + side, end - side});
  for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh->submeshes[0].push_back(first + corner);
  colors.resize(mesh->positions.size(), Color().WithAlpha(0));
}

void UniverseStarmap::SetWormholeVisible(const Wormhole& wh, bool visible) {
  if (!instance) return;
  const int a = SpaceMap::StarIdFromString(wh.system_A_ID), b = SpaceMap::StarIdFromString(wh.system_B_ID);
  for (const Connections& line : instance->connections) {
    if (!(line.A == a && line.B == b) && !(line.A == b && line.B == a)) continue;
    std::fill_n(instance->colors.begin() + line.index, 4, Color().WithAlpha(visible ? 1 : 0));
    return;
  }
}

void UniverseStarmap::Repaint() {
  if (!instance || !instance->mesh) return;
  instance->mesh->colors = instance->colors;
  instance->mesh->Changed();
}

}  // namespace game
