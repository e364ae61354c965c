// The part of a ship, turret, station or building that takes damage. It stands on the same object as the collider that
// shots meet, tells others about hits and its end, and destroys the object.
#pragma once

#include <string>

#include "base/Callbacks.h"
#include "combat/hulls/eParty.h"
#include "combat/targeting/eRadarType.h"
#include "mission/effects/eFX.h"
#include "mission/sound/eRadio.h"
#include "scene/Behaviour.h"

namespace game {

class AIPilot;

// Buildings and ground targets are of the kind 0, which has no name.
NAMED_ENUM(eHull, smallShip = 1, ship_system = 3, capital_ship = 5)

class Hull : public engine::Behaviour {
  BEHAVIOUR(Hull, Behaviour)

 public:
  using Delegate = engine::Callback<>;

  // On the object or its nearest ancestor; none, and an error line, without one.
  static Hull* Get(const engine::SceneObject* node);

  void Hit(float dam);         // less the armour, but at least 1
  void HitNoArmor(float dam);  // less than 1 does nothing
  void Kill() { HitNoArmor(float(HP) + 5); }

  // These change the hit points and nothing else: nobody is told, nothing is destroyed.
  void SetHP(int i) { HP = std::min(i, maxHP); }
  void RepairHull() { HP = maxHP; }
  void IncreaseMaxHP(int i);
  void ApplyDamagePercent(int p);

  bool IsAlive() const { return HP > 0; }
  int GetHP() const { return std::min(HP, maxHP); }
  float GetHPPercent() const { return maxHP ? float(HP) / float(maxHP) : 0; }  // 1: whole
  float GetDamage() const { return 1 - GetHPPercent(); }
  float GetHPForRadar() const { return float(HP) / float(std::max(kFullRadarBar, maxHP)); }

  bool IsSmallShip() const { return type == eHull::smallShip; }
  bool IsShipSystem() const { return type == eHull::ship_system; }
  bool IsCapitalShip() const { return type == eHull::capital_ship; }
  bool IsOnGround() const { return !IsSmallShip() && !IsShipSystem(); }
  engine::Vec3 Center() const { return Place().Position() + Place().Up() * centerUpOffset; }  // what one aims at
  const std::string& GetName();
  std::string GetInfoText() const;

  void SetParty(eParty p) { party = p; }
  void SetObjective(bool b) { isObjective = b; }
  void SetHitCallback(Delegate d) { hitCallback = std::move(d); }
  void SetDestroyCallback(const Delegate& d) { destroyCallback.Add(d); }  // beside those that it has
  void AddAttacker(const AIPilot&) { ++attackersCnt; }
  void RemoveAttacker(const AIPilot&) { --attackersCnt; }
  int GetAttackersCnt() const { return attackersCnt; }
  void AddToRadar();

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

  static constexpr int kFullRadarBar = 160;  // weaker hulls and shields fill their bars only in part

  eParty party = eParty::enemy;
  eHull type{};
  std::string myName;  // a text's key, and the text itself once the hull is created
  bool immune = false;
  eRadarType radarType = eRadarType::none;
  int maxHP = 100;
  int armor = 0;
  eFX expl = eFX::none;
  engine::Ref<engine::SceneObject> destroyedObject;  // a copy of it is left as the wreck
  bool hideWreck = false;                            // the wreck is a part of this object, hidden until the end
  bool fallDownBuilding = false;                     // it sinks into the ground
  bool destroyOnDead = true;                         // false: its owner removes the object
  bool scaleDestroyed = false;
  eRadio radioOnDestroyed = eRadio::none;
  float centerUpOffset = 0;
  int HP = 100;  // below 0 after an overkill
  bool isObjective = false;
  bool isPlayerShip = false;
  int attackersCnt = 0;  // pilots whose target it is

 private:
  void Bum();
  void LeaveWreck() const;
  engine::Routine AppearOnRadar();
  engine::Routine FallDown();

  Delegate hitCallback;
  engine::Callbacks<> destroyCallback;
};

}  // namespace game
