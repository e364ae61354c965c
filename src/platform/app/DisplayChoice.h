// The window or screen that the player chose for the game on a desk. It is stored by the settings and read before the
// window opens.
#pragma once

#include <optional>

namespace engine {

struct DisplayChoice {
  int width = 0, height = 0;  // 0: nothing was chosen yet
  bool fullScreen = false;
  int display = 0;

  static DisplayChoice Stored();
  void Store() const;  // without a flush

  static std::optional<int> StoredQuality();
  static void StoreQuality(int level);
};

}  // namespace engine
