// The radar is no display of its own: it hangs a symbol on every hull that should be seen.
#pragma once

#include <array>

#include "combat/targeting/eRadarType.h"
#include "scene/Behaviour.h"

namespace game {

enum class eParty : int;

class Radar : public engine::Behaviour {
  BEHAVIOUR(Radar, Behaviour)

 public:
  static Radar& Create(bool on = true);
  // `pos` is the centre of the hull on `t`.
  static void Add(engine::SceneObject& t, eParty party, eRadarType type, engine::Vec3 pos);

  void OnCreate() override { radarOff = !on; }

  bool on = false;
  static inline bool radarOff = false;  // stays as it is until the next radar is created
  // The player's own ships, other friends, enemies.
  static constexpr std::array<engine::Color, 3> c = {{{1, 1, 1, 0.7f}, {0.2f, 0.6f, 0.3f, 0.6f}, {1, 0.1f, 0, 0.6f}}};
};

}  // namespace game
