// Flies as a player does: sees the radar's symbols, its arrow, the mark of a locked target and what is in its way, and
// a fifth of a second later moves the stick and the buttons. It knows nothing else of the fight, and does nothing else
// to it.
//
//   TestPilot pilot(game);
//   EXPECT_TRUE(pilot.Fight(180));
#pragma once

#include <deque>
#include <functional>
#include <map>

#include "app/GameDriver.h"
#include "scene/SceneObject.h"

namespace game {

class Hull;

class TestPilot {
 public:
  enum class Hands { touch, pad };  // touch: the stick on the screen or tilt, as the settings say
  struct Manner {
    Hands hands = Hands::touch;
    bool fires = true;
    bool usesAmmunition = true;  // guns and rockets
    bool readsOn = true;         // taps the story's boxes away; otherwise it waits for them
  };

  explicit TestPilot(engine::GameDriver& game) : TestPilot(game, Manner()) {}
  TestPilot(engine::GameDriver& game, Manner manner) : game_(game), manner_(manner) {}

  // Until no target is left: true. False when the ship is lost or the seconds have passed.
  bool Fight(double seconds);
  bool FightUntil(const std::function<bool()>& isDone, double seconds);
  // Heads for something that it can see, such as a wormhole.
  bool FlyTo(engine::Vec3 place, const std::function<bool()>& isDone, double seconds);
  // Comes in along the axis of a hangar's mouth.
  bool FlyInto(const engine::Transform& mouth, const std::function<bool()>& isDone, double seconds);

 private:
  enum class Button { aim, mainGuns, guns, ion, rocket, boost };
  struct Sight {
    bool hasGoal = false;
    engine::Vec2 goal{0};     // degrees right of and above the middle; at the picture's edge for the arrow
    bool isNear = false;      // its symbol has bars
    bool isBig = false;       // a big ship, or a part of one
    bool fillsSight = false;  // a big ship close by: it cannot be locked, nor missed
    bool isLocked = false;
    float lockDistance = 0;  // written under the mark
  };

  bool Fly(const std::function<Sight()>& look, const std::function<bool()>& isDone, double seconds);
  Sight LookForEnemies();
  static Sight LookAt(engine::Vec3 place);
  bool IsRunningOut(const Hull& enemy);
  void Act(const Sight& sight);
  void ReadOn();

  void Steer(engine::Vec2 stick);
  void Hold(Button button, bool isHeld);
  static engine::SceneObject* FindOnScreen(Button button);
  void LetGo();

  engine::GameDriver& game_;
  Manner manner_;
  std::deque<Sight> seen_;                  // and not yet answered
  engine::Ref<engine::SceneObject> enemy_;  // whose symbol it follows
  std::map<Button, bool> held_;
  bool runsOut_ = false;
  bool holdsStick_ = false;
  int looks_ = 0;
};

}  // namespace game
