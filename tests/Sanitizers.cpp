// Graphics drivers keep memory of their own until the process ends, so leaks are looked for only where none was used.
#include "graphics/GraphicsDevice.h"

extern "C" int __lsan_is_turned_off() {
  return engine::GraphicsDevice::WasOpened();
}
