// The place in which a flight happens. It stands on the root of each template below "LOCATIONS"; all else in the
// template builds itself once it is copied into a scene.
#pragma once

#include "scene/Behaviour.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

class Location : public engine::Behaviour {
  BEHAVIOUR(Location, Behaviour)

 public:
  // Whether rays on the layer "Ground" find land. It is there from the second frame after the location's creation.
  static bool HasTerrain() { return instance && instance->terrain; }
  static engine::SceneObject* GetLocationPrefab(eLocation kind);  // none for a kind that cannot be flown in

  void OnCreate() override;
  void OnStart() override;

  eLocation location = eLocation::space;
  bool terrain = false;
  float beachSize = 0.5f;  // width of the shore's sand, 0.1 to 1

  static inline engine::Ref<Location> instance;

 private:
  static void FillPairs();

  static inline std::map<eLocation, std::string> pairs;  // the name of each kind's template
};

}  // namespace game
