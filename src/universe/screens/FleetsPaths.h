// The icons of all fleets that fly on the map now shown, with the way each will have made when the player arrives.
#pragma once

#include "ui/common/Common.h"

namespace game {

class FleetIcon;

class FleetsPaths {
 public:
  static void Prepare() { fleetIcons.clear(); }
  static void AddIcon(FleetIcon& fi);
  static void Update(int flyTime);
  static void Redraw() { Update(lastFlyTime); }  // after the map was zoomed

 private:
  static inline std::vector<Ref<FleetIcon>> fleetIcons;
  static inline int lastFlyTime = 0;
};

}  // namespace game
