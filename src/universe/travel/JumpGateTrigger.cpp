/*
 * Leads the player through a wormhole, either free and harmful or for a price. OnStart finds the
 * wormhole at the player's position; a free passage opens at once and only warns, a priced one
 * stays closed until AskForPrice has been paid. When the player's ship enters the open zone, Pass
 * settles damage, job and premium, and Jump changes the star system and hands over to JumpManager.
 * Until the next scene is there, OnFrame draws the ship to the centre. The time of the jump and
 * the premium are static, so the scene of arrival can still read them.
 */
#include "universe/travel/JumpGateTrigger.h"

#include "base/Log.h"
#include "combat/targeting/RadarArrows.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/Trl.h"
#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Renderer.h"
#include "mission/control/DefeatHint.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "physics/SphereCollider.h"
#include "quests/jobs/Quest.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

using engine::Seconds;
using engine::Until;

constexpr double kSecondsToLookRound = 4;
constexpr int kDamageOfKnownWay = 20, kDamageOfNewWay = 50;  // percent
constexpr int kExplorationPremium = 300;
constexpr int kJobPenalty = 5;

bool IsNoDialogueOpen() {
  return !Dialogue::IsVisible();
}

}  // namespace

BEHAVIOUR_TABLE(JumpGateTrigger) {
  table.Fields<&JumpGateTrigger::free>();
}

// A passage starts unseen and closed, the free one too, until ActivateWormhole turns both parts
// on. IsOpen asks the collider itself, so no separate flag has to be kept in step.
void JumpGateTrigger::OnEnable() {
  instance = this;
  if (auto* renderer = Object().Get<engine::Renderer>()) renderer->SetEnabled(false);
  if (auto* zone = Object().Get<engine::SphereCollider>()) zone->SetEnabled(false);
}

void JumpGateTrigger::ActivateWormhole() {
  if (auto* renderer = Object().Get<engine::Renderer>()) renderer->SetEnabled(true);
  if (auto* zone = Object().Get<engine::SphereCollider>()) zone->SetEnabled(true);
}

// A jump through a wormhole is made with 0 hours, so on arrival the clock still shows
// lastJumpTime. Once an hour has passed this turns false.
bool JumpGateTrigger::ExitedWormhole() {
  return Player::GetTime() == lastJumpTime;
}

void JumpGateTrigger::OnStart() {
  if (Player::IsInBase()) return;
  // Null when there is no wormhole here; IsOpen then stays false, which keeps OnTriggerEnter from
  // calling Pass without one.
  wormhole = SpaceMap::GetWormhole(Player::currentStarSystemID, Player::spacePosition);
  if (free) {
    Run(WarnOfFreePassage());
    ActivateWormhole();
  } else {
    Run(AskForPrice());
  }
}

engine::Routine JumpGateTrigger::WarnOfFreePassage() {
  co_await Seconds(kSecondsToLookRound);
  co_await Until(IsNoDialogueOpen);
  // The same limit as in Pass, so both must change together: on a new way 50 percent damage still
  // gets through, 51 does not.
  const bool isSurvived = JumpedWormholes::Has(wormhole) || PlayerSquadron::GetMaxDamagePercent() <= kDamageOfNewWay;
  Dialogue::Show(isSurvived ? Trl::GetFormat("tD_JumpGateFreeWarning", std::to_string(kJobPenalty))
                            : "tD_JumpGateDeathWarning");
  co_await Until(IsNoDialogueOpen);
  co_await engine::Ended(Run(WarnOfJob()));
}

// Every early return leaves the passage closed, and nothing here asks a second time: no gate, too
// little gold, a refusal or a failed payment.
engine::Routine JumpGateTrigger::AskForPrice() {
  co_await Seconds(kSecondsToLookRound);
  co_await engine::Ended(Run(WarnOfJob()));
  const JumpGatePtr gate = JumpGates::GetCurrent();
  if (!gate) co_return;
  price = gate->GetPrice();
  // With a price of 300 and 299 gold the player only hears the price. A price of 0 skips this and
  // leads to the question for a free gate.
  if (price > 0 && GoldManager::Get() < price) {
    Dialogue::Show(Trl::GetFormat("tD_JumpGatePriceInfo", Credits(price)));
    co_return;
  }
  const char* const question = price > 0 ? "tD_JumpGateQuestion" : "tD_JumpGateFreeQuestion";
  const bool isAgreed = co_await Question(Trl::GetFormat(question, Credits(price)));
  if (!isAgreed) {
    Dialogue::Show("tD_JumpGateRefused");
    co_return;
  }
  GoldManager::TryToPay(price);
  if (GoldManager::PaymentFailed()) co_return;  // spent while the question was open
  Dialogue::Show("tD_JumpGateActivated");
  co_await Until(IsNoDialogueOpen);
  ActivateWormhole();
}

// Waits out the battle in steps of two seconds. The job is looked up after the waits, so one that
// ended meanwhile brings no warning, and the caller goes on at once.
engine::Routine JumpGateTrigger::WarnOfJob() {
  while (Mission::IsAnyEnemyAlive() || Mission::HasMoreToShow()) co_await Seconds(2);
  co_await Until(IsNoDialogueOpen);
  if (!Quest::GetCurrentQuest()) co_return;
  Dialogue::Show(Trl::GetFormat("tD_JumpGateQuestWarning", std::to_string(kJobPenalty)));
  co_await Until(IsNoDialogueOpen);
}

bool JumpGateTrigger::IsOpen() const {
  const auto* zone = Object().Get<engine::SphereCollider>();
  // While a jump is on its way already, its save is written and must stay the last one. Nobody enters unseen.
  return zone && zone->IsEnabled() && !jumping && wormhole && !MUI_click_LoadScene_Fade::IsLoading() &&
         !PlaneCamera::IsWatchingFall();
}

// The ship circles while the gate's keeper talks, and may have lost sight of it.
void JumpGateTrigger::OnLateFrame() {
  if (IsOpen() && !Mission::IsAnyEnemyAlive()) RadarArrows::AddNearestHangar(Object());
}

// The collider may sit on a part of the ship, so its body is searched upwards and compared with
// the player's own. Pass stands last because it acts at once; when it returns false, target stays
// empty and nothing is pulled in.
void JumpGateTrigger::OnTriggerEnter(engine::Collider& other) {
  PlaneBody* ship = PlayerSquadron::GetPlaneBody();
  if (!IsOpen() || !ship || other.Object().GetUpwards<PlaneBody>() != ship || !Pass()) return;
  target = ship->Object();
  pos = ship->Place().Position();
  mul = 0;
}

bool JumpGateTrigger::Pass() {
  // Closes IsOpen before anything else, so that a second collider of the same ship cannot bring
  // damage, penalty and premium twice. It is not reset, even when the ship is lost.
  jumping = true;
  engine::Log::Info(">>>>>>>>>>>>>>>>>>>> JumpGate TriggerEnter");

  const bool isKnown = JumpedWormholes::Has(wormhole);
  if (free) {
    // The return comes before the job, the premium and the jump, so a ship lost on a new way
    // leaves all three untouched.
    if (!isKnown && PlayerSquadron::GetMaxDamagePercent() > kDamageOfNewWay) {
      DefeatHint::OnWormhole();
      PlayerSquadron::DestroyPlayerShip();
      return false;
    }
    PlayerSquadron::DamageAllFlyingShips(isKnown ? kDamageOfKnownWay : kDamageOfNewWay);
  }
  if (Quest::IsQuestActive()) Quest::CancelQuest(kJobPenalty);
  if (JumpedWormholes::Add(wormhole)) {
    // NewSystemDialogue reads this after the arrival to choose its text, and sets it back to 0.
    explorationPremiumPayed = kExplorationPremium;
    GoldManager::Add(kExplorationPremium);
  }
  const bool isEndA = Player::currentStarSystemID == wormhole->system_A_ID;
  Jump(isEndA ? wormhole->system_B_ID : wormhole->system_A_ID);
  return true;
}

void JumpGateTrigger::Jump(const std::string& targetSystem) {
  // The fleets of this system must know their losses before it is no longer the current one.
  FleetManager::UpdateFleetsAfterBattle();
  Pirates::ClearPirates();
  SpaceMap::ShowWormholes();
  // The steps above work on the system that is left, those below on the new one.
  Player::currentStarSystemID = targetSystem;
  FleetManager::ClearTmpFleet();
  JumpManager::SetFleet(FleetManager::GetTmpFleetAfterJumpToNewSystem({500, 0, 0}));
  lastJumpTime = Player::GetTime();
  // With 0 hours the flight is too short for pirates, and the clock keeps the value that
  // ExitedWormhole compares.
  JumpManager::Jump(0);
}

void JumpGateTrigger::OnFrame() {
  if (!target) return;
  target->Place().SetPosition(engine::Lerp(pos, Place().Position(), mul));
  // The share of the way grows by 0.1 a second: after 5 seconds the ship is half way from pos to
  // the centre.
  mul += engine::Time::Delta() * 0.1f;
}

}  // namespace game
