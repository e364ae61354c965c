#include "app/DisplayChoice.h"

#include "data/Store.h"

namespace engine {
namespace {

constexpr const char* kWidth = "Display Resolution Width";
constexpr const char* kHeight = "Display Resolution Height";
constexpr const char* kMode = "Display Fullscreen mode";
constexpr const char* kDisplay = "Display Monitor";
constexpr int kFullScreen = 1, kWindow = 3;

}  // namespace

DisplayChoice DisplayChoice::Stored() {
  const engine::Store& store = engine::Store::Plain();
  return {store.GetInt(kWidth), store.GetInt(kHeight), store.GetInt(kMode, kWindow) == kFullScreen,
          store.GetInt(kDisplay)};
}

void DisplayChoice::Store() const {
  engine::Store& store = engine::Store::Plain();
  store.SetInt(kWidth, width);
  store.SetInt(kHeight, height);
  store.SetInt(kMode, fullScreen ? kFullScreen : kWindow);
  store.SetInt(kDisplay, display);
}

}  // namespace engine
