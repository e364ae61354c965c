// The battle that drawing is measured by, in the real flight scene: 60 fighters, 4 capital ships with 75 turrets, a
// ring station, 220 asteroids, 256 bolts and 20 explosions before a planet, all but the asteroids in view. Pilots and
// turrets fight as always, but the picture stays the same: between frames all is put back in its place and made whole.
#pragma once

#include "base/Xorshift.h"
#include "graphics/Camera.h"
#include "mission/Battlefield.h"

namespace game {

class Hull;

class TestBattle {
 public:
  explicit TestBattle(bool simpleGraphics = false);  // plays until the fade is gone and the pools are warm

  void Restage();             // before each frame
  void Step(int frames = 1);  // without pictures
  void ExplodeNearCamera();   // a big one that goes off again and again
  static void HoldCameraBehind(engine::Vec3 ship);
  // The layer's work for the picture, short of the graphics card.
  static void PlanPicture(engine::Camera& camera);

  Battlefield field;

 private:
  struct Actor {
    engine::Ref<engine::SceneObject> object;
    engine::Vec3 place;
  };
  engine::SceneObject& Spawn(eShip ship, engine::Vec3 place, bool isFriend);
  void AddShips();
  void AddScenery();
  void KeepShooting();
  void KeepExploding();
  engine::Vec3 PlaceInView(float nearest, float farthest);

  std::vector<Actor> actors_;
  std::vector<engine::Ref<Hull>> hulls_;
  engine::Xorshift dice_{0x9E3779B9};
  int frame_ = 0;
  bool explodesNear_ = false;
};

}  // namespace game
