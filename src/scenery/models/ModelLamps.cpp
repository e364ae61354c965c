/*
 * Builds one mesh with a single submesh for all that shines on a model, so that one material can
 * draw it. An engine adds a ring of triangles for its flame and a square for its glow, a lamp just
 * a square. The corners hold mostly numbers for the shader, which has to give squares and flames
 * their real extent.
 */
#include "scenery/models/ModelLamps.h"

namespace game {
namespace {

using engine::Color;
using engine::Vec2;
using engine::Vec3;

enum Light { kLamp, kEngineGlow, kFlame };  // as the shader knows them

constexpr int kFlameSides = 12;
// In radii of the engine.
constexpr float kFlameWidth = 0.92f, kFlameLength = 5.5f, kGlowSize = 6.5f;

class LampMesh {
 public:
  // Adds to all five lists at once, which keeps them equally long, and returns the index for the
  // submesh.
  uint32_t Corner(Vec3 at, Vec3 normal, Vec2 uv, engine::Vec4 light, Color color) {
    mesh->positions.push_back(at);
    mesh->normals.push_back(normal);
    mesh->uv.push_back(uv);
    mesh->uv2.push_back(light);
    mesh->colors.push_back(color);
    return uint32_t(mesh->positions.size() - 1);
  }

  void Sprite(Vec3 at, Light kind, float size, Color color) {
    uint32_t corners[4];
    int i = 0;
    // All four corners lie on the same point; only their uv tells them apart, and the size travels
    // in the light vector.
    for (const Vec2 uv : {Vec2(-1, -1), {-1, 1}, {1, 1}, {1, -1}}) {
      corners[i++] = Corner(at, -engine::kForward, uv, {float(kind), size, 0, 0}, color);
    }
    for (const int corner : {0, 1, 2, 0, 2, 3}) mesh->submeshes[0].push_back(corners[corner]);
  }

  void Flame(Vec3 mouth, float radius) {
    const engine::Vec4 light(kFlame, radius, radius * kFlameLength, 0);
    const auto side = [](int i) {
      const float angle = 2 * engine::kPi * float(i) / kFlameSides;
      return Vec3(std::sin(angle), std::cos(angle), 0);
    };
    // Each side has three corners of its own. The tip also starts at the mouth and is marked by uv
    // x 1; its length is in the light vector, 11 for a radius of 2. Side 12 falls on side 0 and
    // closes the ring.
    for (int i = 0; i < kFlameSides; ++i) {
      const Vec3 from = side(i), to = side(i + 1), middle = engine::Normalized(from + to);
      mesh->submeshes[0].push_back(Corner(mouth + from * radius * kFlameWidth, from, {0, 0}, light, {}));
      mesh->submeshes[0].push_back(Corner(mouth, middle, {1, 0}, light, {}));
      mesh->submeshes[0].push_back(Corner(mouth + to * radius * kFlameWidth, to, {0, 0}, light, {}));
    }
  }

  std::shared_ptr<engine::Mesh> mesh = std::make_shared<engine::Mesh>();
};

Color LampColor(char paint) {
  switch (paint) {
    case 'r':
      return Color::Hex(0xFF4A3A);
    case 'n':
      return Color::Hex(0x49E08A);
    default:
      return Color::Hex(0xFFF1CF);
  }
}

}  // namespace

std::shared_ptr<engine::Mesh> ModelLampMesh(const ModelAnchors& anchors, float lampSize) {
  if (anchors.engines.empty() && anchors.lamps.empty()) return nullptr;
  LampMesh lamps;
  // Flame and Sprite write into submesh 0, so it has to exist first.
  lamps.mesh->submeshes.emplace_back();
  for (const auto& engine : anchors.engines) {
    lamps.Flame(engine.at, engine.radius);
    lamps.Sprite(engine.at, kEngineGlow, engine.radius * kGlowSize, {});
  }
  for (const auto& lamp : anchors.lamps) lamps.Sprite(lamp.at, kLamp, lampSize, LampColor(lamp.paint));
  lamps.mesh->Changed();
  return lamps.mesh;
}

}  // namespace game
