// What branching stations and ground stations share: modules hang on the joints of hubs and of each other, breadth
// first.
//
// A joint is passed over where the module would stand in another or before a hangar's mouth. When none is left, the
// station goes on at another hub further out.
#pragma once

#include <vector>

#include "economy/stations/StationBuilder.h"
#include "economy/stations/StationRoom.h"

namespace game {

class JointedStationBuilder : public StationBuilder {
  BEHAVIOUR(JointedStationBuilder, StationBuilder)

 public:
  static constexpr const char* kJoint = "_Slot";

  void AddSlots(const engine::SceneObject& t);  // the joints among its children

 protected:
  void AddHub(const Pieces& hubs, int index, engine::Vec3 position);
  void PlaceSectors(const Pieces& hubs, int furtherHub);

  std::vector<engine::Ref<engine::SceneObject>> sectors;  // waiting for a place
  std::vector<engine::Ref<engine::SceneObject>> slots;    // free joints
  StationRoom room;

 private:
  bool TryToJoin(engine::SceneObject& sector);
  engine::Vec3 FindFreeSite();

  int nextSite = 0;
};

}  // namespace game
