// How the graphics card mixes, hides and culls at the moment. Only changes are sent to it.
#pragma once

#include "graphics/Shader.h"

namespace engine {

// Knows nothing at first, so one serves for one picture.
class CardState {
 public:
  explicit CardState(Vec2 depths) : depths_(depths) {}  // the part of the depth that the picture may use
  void Set(const DrawState& state, bool mirrored);

 private:
  void SetDepth(Depth depth) const;

  Vec2 depths_;
  std::optional<Blend> blend_;
  std::optional<Depth> depth_;
  std::optional<Cull> cull_;
  std::optional<bool> mirrored_;
};

}  // namespace engine
