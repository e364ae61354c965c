// Lets go of the pressed button when the list that it is in moves, so that scrolling never clicks.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_ReleseButtonOnScrolling : public Behaviour {
  BEHAVIOUR(MUI_ReleseButtonOnScrolling, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

 private:
  Vec3 pos{0};
};

}  // namespace game
