// The ship that the player flew last in each campaign. It is kept on the device, beside the settings: saves have no
// field for it.
#pragma once

#include <string>

namespace game {

class FlownShip {
 public:
  static void Keep(int index);  // in the roster of the present campaign
  static void Recall();         // makes it the default ship, if it still flies with the player
  static void Forget(const std::string& campaign);

  // As it is stored; "" for none.
  static std::string GetText(const std::string& campaign);
  static void SetText(const std::string& campaign, const std::string& text);
};

}  // namespace game
