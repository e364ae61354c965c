// The planets in the sky of a flight: the nearest one large and below the horizon, and those that share its orbit,
// such as its moons, around it. Each is a flat picture that faces the eye, drawn before everything else.
#pragma once

#include <array>
#include <vector>

#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"
#include "state/player/Handles.h"

namespace game {

class PlanetSprite : public engine::Behaviour {
  BEHAVIOUR(PlanetSprite, Behaviour)

 public:
  // Below an object with MoveSky, and after the weather, which turns the sun. The main planet stands 1500 units away:
  // with a radius of 1500 it fills 90 degrees.
  static PlanetSprite& Create(engine::SceneObject& sky, float mainRadius);
  // The planets near the player, the main one first.
  static std::vector<SpaceLocationPtr> FindPlanets(size_t most);

  int GetAngle(int i, bool ring);  // by chance, in degrees from the sun; the others keep clear of the main planet

  void OnStart() override;

  float mainPlanetAngle = -30;                            // degrees above the horizon
  std::vector<engine::Ref<engine::MeshRenderer>> sprite;  // 8 at most
  std::vector<engine::ShaderPtr> shadersHi, shadersLo;    // what the other planets exchange, in pairs

 private:
  void Show(const SpaceLocation& planet, int i, const engine::Quat& sun);
  void Dress(engine::MeshRenderer& renderer, const SpaceLocation& planet, int i) const;
  void Size(engine::Transform& place, const SpaceLocation& planet, int i);
  engine::Vec3 LightOn(const engine::Transform& place, int i, const engine::Quat& sun) const;
  static void AddRings(const engine::MeshRenderer& renderer, const SpaceLocation& planet, int i, float sunYaw);

  float mainPlanetScale = 1;
  static inline std::array<int, 8> rotation{};  // the angles that were chosen
  static inline int planetSide = 1;             // of the next main planet: flights take turns
};

}  // namespace game
