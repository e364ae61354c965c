// Puts a station's model on the next free one of 19 sites round the origin, joins it to its neighbour and sets it on
// the ground. Where the place has no ground, the stations stand on a rock.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class GroundStation : public engine::Behaviour {
  BEHAVIOUR(GroundStation, Behaviour)

 public:
  static void Reset() { list.clear(); }  // before a flight's stations are made
  static bool Exist() { return !list.empty(); }
  // Makes the rock, unless there is one already or the place has ground. All kinds of ground stations share it.
  static void NeedGround();

  void Stick();  // without ground below it, it stays at height -100

  void OnCreate() override;
  void OnStart() override;

  engine::Ref<engine::SceneObject> connector;  // optional: the piece that leads to the neighbour
  int posID = 0;                               // its site

  static constexpr float spread = 250;  // between neighbouring sites
  static inline std::vector<engine::Ref<GroundStation>> list;
  static inline engine::Ref<engine::SceneObject> asteroid;

 private:
  void TakeSite();
  engine::Routine StickWhenGroundExists();
};

}  // namespace game
