// Draws the current star system each time its map is shown: star, planets, rings, orbits, belts and their names.
#pragma once

#include "ui/common/Common.h"

namespace game {

class SpaceLocation;

class SpaceMapInitializer : public Behaviour {
  BEHAVIOUR(SpaceMapInitializer, Behaviour)

 public:
  void OnEnable() override;
  static void UpdateWormholeConnestions();  // which lines the galaxy's map shows

 private:
  void AddStar();
  void AddBelt(const SpaceLocation& belt);
  void AddOrbit(const SpaceLocation& planet);
  void AddBody(const SpaceLocation& body);
  void AddRing(const SpaceLocation& planet);
  void AddSign(const SpaceLocation& place);  // for what is no body
  void AddLabel(const SpaceLocation& place, const std::string& text, Color color);

  Ref<SceneObject> parent;  // "Planets"
};

}  // namespace game
