/*
 * Draws all links between stars as one mesh. SetUnit rebuilds its corners whenever the zoom
 * changes, while visibility is held apart from that as the alpha of each corner's colour.
 * SetWormholeVisible changes only these stored colours, and Repaint copies them into the mesh. The
 * static methods work on the one instance and do nothing before it is created.
 */
#include "universe/screens/UniverseStarmap.h"

#include "graphics/MeshRenderer.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/GalaxyMap.h"
#include "universe/screens/MapShapes.h"

namespace game {
namespace {

// In units of the screen.
constexpr float kLinkWidth = 0.06f, kLinkDot = 0.06f;
constexpr float kFromStars = 0.45f, kFromPlayer = 0.7f;
// 4 corners of the quad and 4 for each of the 2 dots. It has to match what AddLine puts into the
// mesh, or colouring one link would touch the next.
constexpr int kCornersOfLink = 12;  // the line and the dots at its ends

}  // namespace

BEHAVIOUR_TABLE(UniverseStarmap) {}

void UniverseStarmap::OnCreate() {
  instance = this;
  mesh = std::make_shared<engine::Mesh>();
  SetUnit(1);
  if (auto* renderer = Object().Get<MeshRenderer>()) renderer->mesh = mesh;
}

void UniverseStarmap::SetUnit(float unit) {
  if (!instance) return;
  engine::Mesh& lines = *instance->mesh;
  lines.positions.clear();
  lines.uv.clear();
  lines.submeshes.assign(1, {});
  instance->connections.clear();
  for (const WormholePtr& link : SpaceMap::GetWormholesList()) instance->AddLine(*link, unit);
  // resize keeps the colours that are there and adds only transparent ones, so known links stay
  // visible through a rebuild. This relies on the links coming in the same order each time.
  instance->colors.resize(lines.positions.size(), Color().WithAlpha(0));
  Repaint();
}

void UniverseStarmap::AddLine(const Wormhole& link, float unit) {
  const StarSystemPtr a = SpaceMap::GetStarSystem(link.system_A_ID), b = SpaceMap::GetStarSystem(link.system_B_ID);
  // A link with an unknown end gets no corners and no entry in connections.
  if (!a || !b) return;
  const Vec3 from = GalaxyMap::PlaceOf(*a), to = GalaxyMap::PlaceOf(*b);
  const Vec3 direction = engine::Normalized(to - from);
  const Vec3 side = engine::Normalized(Vec3(-direction.y, direction.x, 0)) * (kLinkWidth * unit / 2);
  // The gap grows with the unit, so it looks the same at every zoom. It is wider at the current
  // system, where the player's sign needs room.
  const auto gapAt = [&](const StarSystemPtr& ss) {
    return direction * unit * (ss == SpaceMap::GetCurrentStarSystem() ? kFromPlayer : kFromStars);
  };
  const Vec3 start = from + gapAt(a), end = to - gapAt(b);
  const auto first = uint32_t(mesh->positions.size());
  connections.push_back(
      {SpaceMap::StarIdFromString(link.system_A_ID), SpaceMap::StarIdFromString(link.system_B_ID), int(first)});
  mesh->positions.insert(mesh->positions.end(), {start - side, start + side, end + side, end - side});
  mesh->uv.insert(mesh->uv.end(), {{0.5f, 0}, {0.5f, 1}, {0.5f, 1}, {0.5f, 0}});
  for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh->submeshes[0].push_back(first + corner);
  for (const Vec3 dot : {start, end}) MapShapes::AddDot(*mesh, dot, kLinkDot * unit);
}

void UniverseStarmap::SetWormholeVisible(const Wormhole& wh, bool visible) {
  if (!instance) return;
  const int a = SpaceMap::StarIdFromString(wh.system_A_ID), b = SpaceMap::StarIdFromString(wh.system_B_ID);
  for (const Connections& line : instance->connections) {
    // A link counts in both directions, so the order of its ends does not matter.
    if (!(line.A == a && line.B == b) && !(line.A == b && line.B == a)) continue;
    std::fill_n(instance->colors.begin() + line.index, kCornersOfLink, Color().WithAlpha(visible ? 1 : 0));
    return;
  }
}

void UniverseStarmap::Repaint() {
  if (!instance || !instance->mesh) return;
  instance->mesh->colors = instance->colors;
  instance->mesh->Changed();
}

}  // namespace game
