// The mouth of a hangar: opens once no enemy is left, and docks the player's ship that flies in.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DockingTrigger : public engine::Behaviour {
  BEHAVIOUR(DockingTrigger, Behaviour)

 public:
  static void AutoDock();
  static bool IsDockingAllowed() { return instance && instance->isDockingAllowed; }
  static engine::Transform* GetDockedPos();
  static engine::Transform* GetExitVector();
  static void ClearInstance();
  // The ship flies straight into the open zone, and gets there within the distance: the wall behind is no obstacle.
  static bool IsAheadOf(const engine::Transform& ship, float distance);

  void SetCollidersEnable(bool b);
  void DockNow();

  void OnEnable() override;
  void OnDisable() override { isDockingAllowed = false; }
  void OnStart() override;
  void OnFrame() override;
  void OnLateFrame() override;
  void OnTriggerEnter(engine::Collider& other) override;

  bool landFromFrontOnly = true;
  engine::Ref<engine::SceneObject> hangar;          // shown while the zone is open
  engine::Ref<engine::SceneObject> inBase;          // shown in the hangar scene
  engine::Ref<engine::SceneObject> exitVector;      // where ships leave; without one the zone itself
  engine::Ref<engine::SceneObject> dockedPosition;  // where the hangar scene puts the ship
  static inline engine::Ref<DockingTrigger> instance;

 private:
  engine::Routine SetUp();
  bool IsPlayersPort() const;
  bool CanDock() const;

  double time = 0;  // of the next check
  bool isDockingAllowed = false;
  bool enemiesAround = false;
  bool isDockingInProgress = false;
  bool playStartRadio = true;
};

}  // namespace game
