// A part of the display that has to change when the player flies another ship.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlaneBody;
class Weapons;

class FlownShipWatcher : public Behaviour {
  BEHAVIOUR(FlownShipWatcher, Behaviour)

 public:
  void OnFrame() override;

 protected:
  virtual void OnNewShip(const Weapons&) {}

 private:
  Ref<PlaneBody> body;
};

}  // namespace game
