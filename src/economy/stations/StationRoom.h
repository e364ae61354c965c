// The room that the pieces of a growing station have taken, and the lanes that must stay free before its hangars.
// Each is a turned box. Those of pieces are a little smaller than their models and leave out the neck by which they
// join, so that neighbours on a hub may touch.
#pragma once

#include <optional>
#include <vector>

#include "scene/SceneObject.h"

namespace game {

class StationRoom {
 public:
  // Whether the piece, or its template, would stand free at this joint. A hangar must also be level.
  bool Fits(const engine::SceneObject& piece, const engine::Transform& joint) const;
  bool IsFree(engine::Vec3 middle, engine::Vec3 size) const;
  void Take(const engine::SceneObject& piece);
  bool IsNear(engine::Vec3 point, float distance) const;  // to a piece, seen from above
  float Reach(engine::Vec3 from) const;                   // to the farthest corner of a piece, seen from above

 private:
  struct Box {
    engine::Vec3 middle, half;
    glm::mat3 axes;
    bool Meets(const Box& other) const;
  };
  static std::optional<Box> BodyOf(const engine::SceneObject& piece, const engine::Transform& at);
  static std::optional<Box> LaneOf(const engine::SceneObject& piece, const engine::Transform& at);
  static bool MeetsAny(const Box& box, const std::vector<Box>& others);

  std::vector<Box> bodies_, lanes_;
};

}  // namespace game
