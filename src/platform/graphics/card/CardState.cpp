/*
 * Turns a DrawState into OpenGL settings, each compared with the last one sent. An empty optional
 * equals no value, so a first setting gets through. Other code that changes these settings makes
 * the memory wrong.
 */
#include "graphics/card/CardState.h"

#include <utility>

#include "graphics/card/Gl.h"

namespace engine {
namespace {

void SetBlend(Blend blend) {
  if (blend == Blend::none) {
    glDisable(GL_BLEND);
    return;
  }
  glEnable(GL_BLEND);
  switch (blend) {
    case Blend::premultiplied:
      glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
      break;
    case Blend::add:
      // Light is added, but the target keeps its alpha.
      glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
      break;
    default:
      glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  }
}

void SetCull(Cull cull) {
  if (cull == Cull::none) {
    glDisable(GL_CULL_FACE);
    return;
  }
  glEnable(GL_CULL_FACE);
  glCullFace(cull == Cull::back ? GL_BACK : GL_FRONT);
}

}  // namespace

// What asks for no depth stands before all of its own part, but behind the nearer ones.
void CardState::SetDepth(Depth depth) const {
  // With depths 0.5 to 1, "off" squeezes everything to 0.5: it passes against its own part and
  // fails against what lies below 0.5.
  if (depth == Depth::off && depths_.x == 0) {
    glDisable(GL_DEPTH_TEST);
  } else {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glDepthRangef(depths_.x, depth == Depth::off ? depths_.x : depths_.y);
  }
  glDepthMask(depth == Depth::write);
}

void CardState::Set(const DrawState& state, bool mirrored) {
  if (std::exchange(blend_, state.blend) != state.blend) SetBlend(state.blend);
  if (std::exchange(depth_, state.depth) != state.depth) SetDepth(state.depth);
  if (std::exchange(cull_, state.cull) != state.cull) SetCull(state.cull);
  // The winding matters only for culling, so it waits for a draw that culls.
  if (state.cull == Cull::none) return;
  if (std::exchange(mirrored_, mirrored) != mirrored) glFrontFace(mirrored ? GL_CCW : GL_CW);
}

}  // namespace engine
