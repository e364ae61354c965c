/*
 * Takes damage for one object and carries out its end. Shots come in through Hit, which reports
 * them and subtracts the armour; HitNoArmor then lowers HP, tells the hit callback and, once HP is
 * at 0 or below, hands over to Bum. A hull is registered with HullManager from OnCreate until Bum
 * or OnDestroy takes it out, and goes to the radar a few frames after its start. Dead hulls ignore
 * further damage, which keeps Bum from running again for one that is still falling or waits for
 * its owner.
 */
#include "combat/hulls/Hull.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "combat/hulls/HullManager.h"
#include "combat/hulls/TesterDamage.h"
#include "combat/targeting/Radar.h"
#include "core/services/Labelled.h"
#include "core/services/Trl.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/effects/FX_Effect.h"
#include "mission/sound/Radio.h"
#include "mission/sound/RadioHelper.h"
#include "scene/Time.h"
#include "state/player/Player.h"

namespace game {
namespace {

constexpr int kLeastHitPoints = -1'000'000'000;  // so that sums with an overkill still fit

}  // namespace

BEHAVIOUR_TABLE(Hull) {
  table.Fields<&Hull::party, &Hull::type, &Hull::myName, &Hull::immune, &Hull::radarType, &Hull::maxHP, &Hull::armor,
               &Hull::expl, &Hull::destroyedObject, &Hull::hideWreck, &Hull::fallDownBuilding, &Hull::destroyOnDead,
               &Hull::scaleDestroyed, &Hull::radioOnDestroyed, &Hull::centerUpOffset>();
  table.Operation<&Hull::SetParty>("SetParty");
  table.Operation<&Hull::HitNoArmor>("HitNoArmor");
  table.Operation<&Hull::RepairHull>("RepairHull");
}

Hull* Hull::Get(const engine::SceneObject* node) {
  if (!node) {
    engine::Log::Error("Hull.Get(null)");
    return nullptr;
  }
  Hull* hull = node->GetUpwards<Hull>();
  if (!hull) engine::Log::Error("Hull component not found on object: " + node->GetName());
  return hull;
}

void Hull::OnCreate() {
  if (!myName.empty()) myName = Trl::Get(myName);
  HullManager::Add(*this);
  if (hideWreck && destroyedObject) destroyedObject->SetActive(false);
  HP = maxHP;
}

void Hull::OnStart() {
  Run(AppearOnRadar());
}

void Hull::OnDestroy() {
  HullManager::Remove(*this);
}

// Waits longer than the three frames of PartyFromParent, so that the radar gets the side copied
// from the carrier.
engine::Routine Hull::AppearOnRadar() {
  co_await engine::Frames(5);  // by then its side is settled
  AddToRadar();
}

void Hull::AddToRadar() {
  if (radarType == eRadarType::none || Player::IsInBase()) return;
  if (IsShipSystem() && party != eParty::enemy) return;
  Radar::Add(Object(), party, radarType, Center());
}

void Hull::Hit(float dam) {
  static const engine::Name kWasHit("WasHit");
  if (immune || !IsAlive()) return;
  if (PlayerSquadron::IsCurrentPlayerShip(this)) {
    // Tested before the damage is taken off: with maxHP 100, a hit that finds 20 points or fewer
    // sounds critical.
    HP > maxHP / 5 ? RadioHelper::HitPlayer() : RadioHelper::HitPlayerCritical();
  }
  Object().Send(kWasHit);
  // With armor 4, a shot of 10 takes 6 and one of 3 still takes 1.
  HitNoArmor(std::max(1.0f, dam - float(armor)));
}

void Hull::HitNoArmor(float dam) {
  if (TesterDamage::Spares(party)) return;
  if (TesterDamage::Crushes(party)) dam = std::max(dam, float(TesterDamage::kCrushing));
  if (immune || !(dam >= 1) || !IsAlive()) return;
  HP = std::max(engine::ToInt(double(HP) - double(dam)), kLeastHitPoints);
  if (isPlayerShip && !IsAlive() && PlayerSquadron::GetPlayerShipHull() != this) HP = 1;  // wingmen are never lost
  // Read before the callback, which may hit this hull again: a deadly hit from in there runs its
  // own Bum, and this call then does not run a second.
  const bool deadly = !IsAlive();
  hitCallback();
  if (deadly) Bum();
}

void Hull::Bum() {
  if (party == eParty::enemy)
    Radio::MessageD(engine::Random::Int(0, 2) == 0 ? radioOnDestroyed : eRadio::Target_Destroyed);
  // Taken out before the destroy callbacks run, so that no search they start finds this hull.
  // OnDestroy calls Remove again, which then changes nothing.
  HullManager::Remove(*this);
  if (FX_Effect* effect = FX_Effect::Get(expl, Place().Position())) {
    effect->Rotate(&Object());
    effect->Follow(Object().Parent());
  }
  LeaveWreck();
  destroyCallback();
  if (fallDownBuilding) {
    Run(FallDown());
  } else if (destroyOnDead) {
    engine::SceneObject::Destroy(&Object());
  }
}

void Hull::LeaveWreck() const {
  if (!destroyedObject) return;
  auto& wreck = engine::SceneObject::CopyAt(*destroyedObject, Place().Position(), Place().Turn(), Object().Parent());
  if (scaleDestroyed) wreck.Place().SetLocalScale(Place().LocalScale());
  // The copied object may be inactive, as OnCreate hides it when hideWreck is set.
  wreck.SetActive(true);
}

engine::Routine Hull::FallDown() {
  constexpr float kGone = -50, kAcceleration = 25;
  for (float speed = 8; Place().Position().y > kGone;) {
    speed += kAcceleration * engine::Time::Delta();
    Place().Move(-engine::kUp * speed * engine::Time::Delta());
    co_await engine::NextFrame();
  }
  engine::SceneObject::Destroy(&Object());
}

// Raises both, so the damage already taken stays the same: 60 of 100 plus 50 gives 110 of 150.
void Hull::IncreaseMaxHP(int i) {
  HP += i;
  maxHP += i;
}

void Hull::ApplyDamagePercent(int p) {
  // 50 points less 30 percent are 50 * 70 / 100 = 35; 100 percent of damage leaves 1. The product
  // is formed in 64 bits so that large hit points don't overflow.
  HP = std::max(1, engine::ToInt(double(int64_t(HP) * (100 - int64_t(p)) / 100)));
}

const std::string& Hull::GetName() {
  if (myName.empty()) myName = Trl::Get(type == eHull{} ? "t0" : fmt::format("t{}", engine::NameOf(type)));
  return myName;
}

std::string Hull::GetInfoText() const {
  return Labelled("tHull", "    " + std::to_string(HP));
}

}  // namespace game
