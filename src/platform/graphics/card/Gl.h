// OpenGL for the files below graphics/ that draw; no other code includes it.
#pragma once

#include <GLES3/gl3.h>

namespace engine {

// What nobody reads again of a picture need not leave the card's own fast memory.
inline void GiveUp(GLenum target, GLenum part) {
  glInvalidateFramebuffer(target, 1, &part);
}

}  // namespace engine
