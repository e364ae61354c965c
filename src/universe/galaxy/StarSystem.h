// One star with its places and the fleets that are there.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Math.h"
#include "scene/Ref.h"
#include "state/player/Handles.h"

namespace engine {
class SceneObject;
}

namespace game {

class StarSystem {
 public:
  StarSystem(std::string sid, std::string n, float iscale, engine::Color sunColor, engine::Vec3 pos,
             float farOrbitDistance);

  std::string id;      // "S" and the star's number
  std::string myName;  // the key of its text
  float scale;
  engine::Color starColor;
  engine::Vec3 position;  // in the galaxy
  float farOrbit;
  engine::Ref<engine::SceneObject> gameObject;  // its tag on the galaxy map
  std::vector<SpaceLocationPtr> loc;
  std::vector<FleetPtr> fleets;

  void AddSpaceLocation(SpaceLocationPtr sl) { loc.push_back(std::move(sl)); }
  SpaceLocationPtr GetLocation(std::string_view id) const;
  SpaceLocationPtr GetLocation(std::string_view id, int maxLength) const;
  SpaceLocationPtr GetLocationInRange(engine::Vec3 pos, float range, bool allowAll) const;
  bool IsPositionInAsteroidsBelt(engine::Vec3 pos) const;
  SpaceLocationPtr FindNearestPlanet(float distance) const;
  void OrbitPlanets(int time);  // by whole hours

  std::string GetMyName() const;
  float GetScale() const { return scale; }
  engine::Color GetColor() const { return starColor; }
  engine::Vec3 GetPosition() const { return position; }
  float GetFarObitDistance() const { return farOrbit; }
};

// Orders star systems by their distance from the galaxy's middle.
struct StarSystemComparer {
  static int Compare(const StarSystem& x, const StarSystem& y);
};

}  // namespace game
