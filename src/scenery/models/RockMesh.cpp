#include "scenery/models/RockMesh.h"

#include "scenery/models/GrainPicture.h"
#include "scenery/models/Noise.h"
#include "scenery/models/PartShapes.h"

namespace game {
namespace {

using engine::Vec3;

Vec3 Dented(Vec3 direction, const RockShape& rock) {
  const Vec3 place = direction * 1.1f + Vec3(float(rock.seed % 997) * 7.3f, float(rock.seed / 997 % 991) * 5.1f, 3);
  const float lumps = LayeredNoise(place, 3) - 0.5f, cracks = RidgeNoise(place * 1.4f, 3) - 0.4f;
  Vec3 at = direction * (1 + rock.rough * (lumps * 3.2f - cracks * 0.9f));
  at.y = std::min(at.y, rock.flat);
  return at;
}

// Seen along the axis that is nearest to the side of the rock that it lies on.
engine::Vec2 Flattened(Vec3 at, Vec3 side) {
  side = glm::abs(side);
  if (side.x >= side.y && side.x >= side.z) return {at.y, at.z};
  return {at.x, side.y >= side.z ? at.z : at.y};
}

// Balls are the same for all rocks, so each is split only once.
const ModelShape& UnitBall(int splits) {
  static std::map<int, ModelShape> balls;
  ModelShape& ball = balls[splits];
  if (!ball.empty()) return ball;
  PartRecipe part;
  part.shape = BallRecipe{Vec3(1), splits};
  part.paint = {"a"};
  return ball = BuildPartShape(part);
}

}  // namespace

void AddRock(engine::Mesh& mesh, const RockShape& rock, const engine::Mat4& place) {
  GrainPicture::Publish();
  if (mesh.submeshes.empty()) mesh.submeshes.emplace_back();
  for (const ModelTriangle& triangle : UnitBall(rock.splits)) {
    std::array<Vec3, 3> corners, placed;
    for (int i = 0; i < 3; ++i) {
      corners[i] = Dented(engine::Normalized(triangle.at[i]), rock);
      placed[i] = Vec3(place * engine::Vec4(corners[i] * rock.radii, 1));
    }
    const Vec3 normal = engine::Normalized(glm::cross(placed[1] - placed[0], placed[2] - placed[0]));
    for (int i = 0; i < 3; ++i) {
      mesh.submeshes[0].push_back(uint32_t(mesh.positions.size()));
      mesh.positions.push_back(placed[i]);
      mesh.normals.push_back(normal);
      // The pattern of the stone goes by the place on the rock itself, and differs from rock to rock.
      mesh.uv.push_back(Flattened(corners[i], triangle.Facing()) + float(rock.seed % 64) * 0.37f);
    }
  }
  mesh.Changed();
}

}  // namespace game
