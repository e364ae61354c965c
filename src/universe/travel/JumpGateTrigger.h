// The way through a wormhole: takes the player's ship that flies into it to the other star system.
#pragma once

#include "base/Math.h"
#include "scene/Behaviour.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

class JumpGateTrigger : public engine::Behaviour {
  BEHAVIOUR(JumpGateTrigger, Behaviour)

 public:
  void ActivateWormhole();
  bool IsOpen() const;
  bool Pass();  // to the other star system; false when the player's ship is lost
  static bool IsInLocation() { return bool(instance); }
  static bool ExitedWormhole();  // the player has just come out of one

  void OnEnable() override;
  void OnStart() override;
  void OnFrame() override;
  void OnLateFrame() override;
  void OnTriggerEnter(engine::Collider& other) override;

  bool free = false;  // open to all, but dangerous
  static inline int lastJumpTime = -1;
  static inline int explorationPremiumPayed = 0;
  static inline engine::Ref<JumpGateTrigger> instance;

 private:
  engine::Routine WarnOfFreePassage();
  engine::Routine AskForPrice();
  engine::Routine WarnOfJob();
  void Jump(const std::string& targetSystem);

  engine::Ref<engine::SceneObject> target;  // the ship that is pulled in
  engine::Vec3 pos{0};
  float mul = 0;
  int price = 0;
  WormholePtr wormhole;
  bool jumping = false;
};

}  // namespace game
