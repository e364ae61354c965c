// Tells whether a point is inside a tree. Trees have no colliders: each is a ball of radius 10 that stands on the
// ground, listed in one cell of a grid from -3000 to 3000. Only the point's own cell is searched.
#pragma once

namespace game {

class TreeCollision {
 public:
  static void Reset();
  static void Add(engine::Vec3 position);  // the tree's foot
  static bool Check(engine::Vec3 position);

  static constexpr int chunkSize = 50;
  static constexpr int rowSize = 6000 / chunkSize;

 private:
  struct CollisionChunk {
    void Add(engine::Vec3 point);
    bool Check(engine::Vec3 point) const;

    std::vector<engine::Vec3> pos;  // counted from the grid's corner
    float maxH = 0;
  };

  static size_t Index(engine::Vec3 point);

  static std::vector<CollisionChunk> chunk;  // empty until the first tree
};

}  // namespace game
