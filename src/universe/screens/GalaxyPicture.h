// The spiral behind the star systems of the galaxy's map: one picture, shaded when it is first shown, and single stars
// along its arms.
#pragma once

#include "ui/common/Common.h"

namespace game {

class GalaxyPicture : public Behaviour {
  BEHAVIOUR(GalaxyPicture, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
