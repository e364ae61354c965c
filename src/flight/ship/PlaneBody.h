// Stand-in: the body of a flying ship.
#pragma once

#include <string>

#include "graphics/Texture.h"
#include "scene/Behaviour.h"
#include "state/player/Handles.h"

namespace game {

class Weapons;

class PlaneBody : public engine::Behaviour {
  BEHAVIOUR(PlaneBody, Behaviour)

 public:
  std::string GetPlaneName() const;
  engine::TexturePtr GetPicture() const;  // for lists; of a template, too
  PlayerShipPtr GetPlayerPlane() const { return playerPlane; }
  void SetPlayerPlane(PlayerShipPtr p) { playerPlane = std::move(p); }
  void Stop() { speed = 0; }
  void OnCreate() override;

  std::string myName;  // the key of its text
  int shootTime = 5;   // of its energy weapons
  float speed = 0;
  float zoom = 8;  // how near the hangar's camera may come
  engine::Ref<Weapons> weapons;
  PlayerShipPtr playerPlane;  // the record it was made from; none for others' ships
};

}  // namespace game
