/*
 * Keeps the player's display choice and graphics quality in the plain store, under fixed keys. The
 * full-screen flag is kept as a mode number.
 */
#include "app/DisplayChoice.h"

#include "data/Store.h"

namespace engine {
namespace {

constexpr const char* kWidth = "Display Resolution Width";
constexpr const char* kHeight = "Display Resolution Height";
constexpr const char* kMode = "Display Fullscreen mode";
constexpr const char* kDisplay = "Display Monitor";
constexpr const char* kQuality = "Display Graphics Quality";
constexpr int kFullScreen = 1, kWindow = 3;

}  // namespace

DisplayChoice DisplayChoice::Stored() {
  // The namespace is needed: inside this struct, plain Store means the method.
  const engine::Store& store = engine::Store::Plain();
  // Only mode 1 reads back as full screen; any other number is a window.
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

std::optional<int> DisplayChoice::StoredQuality() {
  // -1 marks a quality never stored, as 0 is a valid level.
  const int level = engine::Store::Plain().GetInt(kQuality, -1);
  return level < 0 ? std::nullopt : std::optional(level);
}

void DisplayChoice::StoreQuality(int level) {
  engine::Store::Plain().SetInt(kQuality, level);
}

}  // namespace engine
