/*
 * Fetches two functions of an OpenGL ES extension at run time and passes calls on to them. Each is
 * looked up once and the answer kept, even null, so a context must be current by then. Attach and
 * Store do not test the pointer: ask AreThere first.
 */
#include "graphics/card/MergedSamples.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <SDL2/SDL_video.h>

#include "graphics/card/Gl.h"

namespace engine {
namespace {

template <class Function>
Function Find(const char* name) {
  // An address alone proves nothing, as some drivers return one for functions they lack.
  if (!SDL_GL_ExtensionSupported("GL_EXT_multisampled_render_to_texture")) return nullptr;
  return reinterpret_cast<Function>(SDL_GL_GetProcAddress(name));
}

PFNGLFRAMEBUFFERTEXTURE2DMULTISAMPLEEXTPROC AttachTexture() {
  static const auto attach = Find<PFNGLFRAMEBUFFERTEXTURE2DMULTISAMPLEEXTPROC>("glFramebufferTexture2DMultisampleEXT");
  return attach;
}

PFNGLRENDERBUFFERSTORAGEMULTISAMPLEEXTPROC StoreBuffer() {
  static const auto store = Find<PFNGLRENDERBUFFERSTORAGEMULTISAMPLEEXTPROC>("glRenderbufferStorageMultisampleEXT");
  return store;
}

}  // namespace

bool MergedSamples::AreThere() {
  return AttachTexture() && StoreBuffer();
}

void MergedSamples::Attach(uint32_t texture, int samples) {
  AttachTexture()(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0, samples);
}

void MergedSamples::Store(uint32_t format, int width, int height, int samples) {
  StoreBuffer()(GL_RENDERBUFFER, samples, format, width, height);
}

}  // namespace engine
