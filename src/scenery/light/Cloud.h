// Marks an object as a cloud.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Cloud : public engine::Behaviour {
  BEHAVIOUR(Cloud, Behaviour)

 public:
  // Of the four corners of every cloud's square, by which the shader tells them apart.
  static constexpr std::array<engine::Color, 4> kCornerColors{
      {{1, 0.5f, 1, 1}, {0.7f, 0.5f, 0, 0}, {0.9f, 0, 0.5f, 0.65f}, {0.9f, 1, 0.5f, 0.65f}}};
};

}  // namespace game
