/*
 * Hands cursor settings to SDL and drops them, without keeping them for later, while video is not
 * running or, for confinement, no OpenGL window is current.
 */
#include "device/Cursor.h"

#include <SDL.h>

namespace engine {

void Cursor::SetVisible(bool visible) {
  if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
}

void Cursor::SetConfined(bool confined) {
  SDL_Window* const window = SDL_WasInit(SDL_INIT_VIDEO) ? SDL_GL_GetCurrentWindow() : nullptr;
  if (window) SDL_SetWindowMouseGrab(window, confined ? SDL_TRUE : SDL_FALSE);
}

}  // namespace engine
