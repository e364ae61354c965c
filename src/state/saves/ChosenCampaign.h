// The campaign that the player chose in the list and has not flown yet. The common save holds it; a device without one
// keeps it by itself, since an identity of its own would make it another game to the cloud.
#pragma once

#include <string>

namespace game {

class ChosenCampaign {
 public:
  static void Save();
  static std::string WithoutCommonSave();  // "" when nothing was chosen
  static void Forget();
};

}  // namespace game
