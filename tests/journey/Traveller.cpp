/*
 * Operates the game as a player's hands would: taps controls, answers pages, jumps between fleets,
 * docks, passes gates and fights. Most actions end in Settle, which returns when the game has been
 * quiet for a while or when enemies are present, so a caller that may meet some goes on to
 * FightIfAttacked. Fights and passages are flown by a TestPilot. Trouble ends in GiveUp, which
 * throws with a description of the screen.
 */
#include "journey/Traveller.h"

#include "base/Text.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/HullManager.h"
#include "combat/targeting/RadarArrows.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/MUI_data.h"
#include "core/services/SceneName.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Text3D.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/screens/FleetIcon.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/JumpPlan.h"

namespace game {
namespace {

constexpr int kMostTries = 10;  // of one fight
constexpr double kQuiet = 2.2;  // seconds: longer than the game takes to judge a fight or a job
// In seconds on the unscaled clock of the engine, not in tries.
constexpr double kLongestFight = 1200, kLongestApproach = 180;

bool IsFlying() {
  return engine::Scenes::Current() == SceneName::mission;
}

bool IsChangingScene() {
  return MUI_click_LoadScene_Fade::IsLoading() || Fade::IsFadingOut() || Fade::IsFadingIn();
}

bool IsAt(Fleet& fleet) {
  return fleet.DistanceTo(Player::spacePosition) <= Fleet::mergeFleetDistance;
}

bool IsShieldEmpty() {
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  const auto* const shield = ship ? ship->Object().Get<EnergyShieldGenerator>() : nullptr;
  // A ship without a generator has no shield to lose and gives false.
  return shield && !shield->IsOn();
}

bool IsFlightLost() {
  // There are two ways to lose: the player's own ship, or a mission that has put up its text of
  // failure.
  return Mission::IsShipLost() || (Mission::instance && !Mission::instance->failText->text.empty());
}

std::string FleetsAround(bool onlyEnemies) {
  std::vector<std::string> ids;
  for (const FleetPtr& fleet : FleetManager::fleetsAround)
    if (!onlyEnemies || fleet->IsEnemy()) ids.push_back(fleet->id);
  return engine::Join(ids, "+");
}

void DestroyEnemies() {
  for (const engine::Ref<Hull>& hull : HullManager::All())
    if (hull && hull->party == eParty::enemy) hull->Kill();
}

int DamageOfFlownShip() {
  const Hull* hull = PlayerSquadron::GetPlayerShipHull();
  // A hull that is missing or dead counts as fully damaged. Fractions are cut off, so 0.259 gives
  // 25.
  return hull && hull->IsAlive() ? int(100 * hull->GetDamage()) : 100;
}

}  // namespace

// --- Hands and eyes.

void Traveller::GiveUp(const std::string& why) const {
  // Never returns. Callers rely on that and use a pointer or a pixel right after the check that
  // leads here.
  throw Stuck(fmt::format("{} (in {} with {}, which shows: {})", why, engine::Scenes::Current(), FleetsAround(false),
                          engine::Join(game.Texts(), " | ")));
}

void Traveller::Await(const std::function<bool()>& condition, const std::string& what, double seconds) {
  // The condition is tested before the clock, so one that already holds costs no time.
  for (const double end = engine::Time::Unscaled() + seconds; !condition(); game.StepSeconds(0.2)) {
    if (engine::Time::Unscaled() > end) GiveUp("waited in vain for " + what);
    // A page that opens meanwhile could hold up what is awaited, so it is answered first.
    if (Dialogue::IsVisible()) Settle();
  }
}

void Traveller::Tap(std::string_view control) {
  Await([&] { return game.Find(control) != nullptr; }, std::string(control));
  game.Tap(control);
  game.StepSeconds(0.3);
}

void Traveller::Tap(const SceneObject& control) {
  Vec2 pixel;
  // Unlike the tap by name, this one does not wait: the object must be on the screen already.
  if (!game.PixelOf(control, pixel)) GiveUp(control.GetName() + " is off the screen");
  game.TapAt(pixel);
  game.StepSeconds(0.3);
}

void Traveller::ScrollTo(std::string_view row, std::string_view shownRow) {
  Vec2 grip;
  const SceneObject* shown = game.Find(shownRow);
  if (!shown || !game.PixelOf(*shown, grip)) GiveUp(fmt::format("there is no list with {}", shownRow));
  // The grip is a fixed spot on the screen, so it serves for each pull although the row under it
  // moves. A row that never turns up is not reported here; the caller's tap on it will give up.
  for (int pulls = 0; pulls < 10 && !game.Find(row); ++pulls) {
    game.DragAt(grip - Vec2(0, 150), grip, 25);
    game.StepSeconds(1);
  }
}

void Traveller::Back() {
  game.PressKey(engine::Key::escape);
  game.StepSeconds(0.3);
}

void Traveller::ReadPage() {
  // The page may close by itself in this time, hence the question after it.
  game.StepSeconds(0.3);
  if (!Dialogue::IsVisible()) return;
  const Dialogue& box = *Dialogue::instance;
  if (box.buttonNext->IsActive()) return Tap(*box.buttonNext);
  if (box.buttonClose->IsActive()) return Tap(*box.buttonClose);
  // The phrases are sought in all that the screen shows, not just in the page.
  const bool refuses = std::ranges::any_of(refusals, [this](const std::string& words) { return game.Shows(words); });
  Tap(refuses ? *box.buttonNo : *box.buttonYes);
}

// A lost flight is begun again. Under attack it waits no longer.
void Traveller::Settle() {
  constexpr double kLongest = 120;
  const double start = engine::Time::Unscaled();
  // Pages, scene changes and a lost flight push quietSince forward. A page that closes at second
  // 5.0 thus lets this return at 7.2 at the earliest. The limit of 120 seconds runs from the start
  // and is not pushed.
  for (double quietSince = start; engine::Time::Unscaled() < quietSince + kQuiet; game.Step(5)) {
    if (engine::Time::Unscaled() > start + kLongest) GiveUp("the game does not come to rest");
    if (Dialogue::IsVisible() && !IsChangingScene()) ReadPage();
    if (IsFlying() && IsFlightLost() && !IsChangingScene() && game.Find("Try again")) game.Tap("Try again");
    if (Dialogue::IsVisible() || IsChangingScene() || (IsFlying() && IsFlightLost())) {
      quietSince = engine::Time::Unscaled();
    } else if (IsFlying() && Mission::GetTargetsCount() > 0) {
      return;
    }
  }
}

// --- The way.

void Traveller::StartCampaign(const std::string& title) {
  Tap("Campaigns");
  Tap(title);
  if (game.Find("Choose")) Tap("Choose");
  // With a save the game is resumed from the main menu, two windows back, instead of beginning
  // anew.
  if (Player::HasSave()) {
    Back();
    Back();
    Tap("Continue");
  } else {
    for (const char* control : {"Fly", "Fly", "Skip"}) Tap(control);  // the campaign's, then the steering's
  }
  Await([] { return IsFlying() || Player::IsInBase(); }, "the game", 60);
  Settle();
}

void Traveller::Undock() {
  if (!Player::IsInBase()) return;
  Settle();  // the story may have gone on when the last page was closed
  Tap("Undock");
  Settle();
  if (!IsFlying()) GiveUp("cannot undock");
  // Enemies may wait outside, and JumpTo should start from a quiet flight.
  FightIfAttacked();
}

// Fleets at one place share a sign, and each tap on it shows the next of them.
void Traveller::ChooseOnMap(const std::string& fleetID) {
  Tap("hud/map");
  for (const FleetIcon* icon : SceneObject::FindAll<FleetIcon>()) {
    if (icon->GetFleet()->id != fleetID) continue;
    Tap(icon->Object());
    const FleetPtr chosen = JumpManager::GetFleet();
    // A neighbour under the same sign will do, because a jump to it ends at the same place.
    if (chosen && chosen->DistanceTo(icon->GetFleet()->GetPosition()) <= Fleet::mergeFleetDistance) return;
    GiveUp(fmt::format("a tap on {} chooses {}", fleetID, chosen ? chosen->id : "nothing"));
  }
  GiveUp(fleetID + " is not on the map");
}

// Half thrust, or less where that would take more than a third of the fuel.
void Traveller::SetThrust(float distance) {
  float thrust = 0.5f;
  while (thrust > 0 && 3 * JumpPlan(distance, thrust).thrustTime > JumpPlan::GetMaxThrustTime()) thrust -= 0.05f;
  MUI_data::SetFloat(eSlider::fuel, std::max(thrust, 0.0f));
}

void Traveller::JumpTo(const std::string& fleetID) {
  Undock();
  // Pirates stop a jump halfway, and a fleet that moves may have to be followed.
  for (int jumps = 0; jumps < 5; ++jumps) {
    const FleetPtr fleet = FleetManager::GetFleetByID(fleetID);
    // A fleet that no longer exists also ends the trip without complaint, so callers must check
    // for themselves what they came for.
    if (!fleet || IsAt(*fleet)) return;
    SetThrust(fleet->DistanceTo(Player::spacePosition));
    ChooseOnMap(fleetID);
    Tap("Jump");
    Settle();
    if (game.Find("Star map")) GiveUp("cannot jump to " + fleetID);
    FightIfAttacked();
  }
  GiveUp("never arrives at " + fleetID);
}

void Traveller::DockAt(const std::string& fleetID) {
  if (Player::IsInBase() && Player::dockFleetID == fleetID) return;
  JumpTo(fleetID);
  Tap("Dock");
  Settle();
  if (Player::dockFleetID != fleetID) GiveUp(fmt::format("docked at '{}', not at {}", Player::dockFleetID, fleetID));
}

void Traveller::PassThrough(const std::string& fleetID) {
  JumpTo(fleetID);
  Await([] { return JumpGateTrigger::instance && JumpGateTrigger::instance->IsOpen(); }, "the passage at " + fleetID);
  Await([] { return bool(RadarArrows::nearest); }, "an arrow to the passage at " + fleetID);
  // A copy, because the static changes with the passage and that change is the sign of success.
  const std::string from = Player::currentStarSystemID;
  const auto hasLeft = [&from] { return Player::currentStarSystemID != from; };
  const engine::Transform& passage = JumpGateTrigger::instance->Place();
  TestPilot pilot(game);
  // A free passage is approached by its position alone, while the other kind gets the whole
  // transform, direction included.
  const bool hasPassed = JumpGateTrigger::instance->free ? pilot.FlyTo(passage.Position(), hasLeft, kLongestApproach)
                                                         : pilot.FlyInto(passage, hasLeft, kLongestApproach);
  if (!hasPassed) GiveUp("did not get through at " + fleetID);
  Settle();
  FightIfAttacked();
}

// --- Fights.

void Traveller::FightIfAttacked() {
  for (int tries = 1; IsFlying() && Mission::GetTargetsCount() > 0; ++tries) {
    const Battle battle = FightOnce();
    if (afterBattle) afterBattle(battle);
    if (battle.loss.empty()) return Settle();
    if (tries == kMostTries) GiveUp(fmt::format("lost {} times against {}", tries, battle.fleet));
    // A fight that ran out of time is not lost yet. Losing the ship makes it so, and Settle then
    // finds "Try again".
    if (!IsFlightLost()) PlayerSquadron::DestroyPlayerShip();  // in place of leaving by the menu
    Settle();
  }
}

Traveller::Battle Traveller::FightOnce() {
  // Noted before the fight, as the enemies are no longer around after a victory.
  Battle battle{.fleet = FleetsAround(true),
                .ship = engine::NameOf(Player::GetDefaultPlane()->shipID),
                .damageBefore = DamageOfFlownShip()};
  const double start = engine::Time::Unscaled();
  TestPilot pilot(game);
  const auto isOver = [&] {
    // The test for the end also does work at each poll: it remembers whether the shield was ever
    // empty and, if fights are skipped, destroys the enemies.
    battle.wasShieldEmpty |= IsShieldEmpty();
    if (skipsFights) DestroyEnemies();
    return Mission::GetTargetsCount() == 0 || IsFlightLost();
  };
  pilot.FightUntil(isOver, kLongestFight);
  // The victory counts only when it has been judged, and until then one can still fly into a wreck.
  pilot.FightUntil([] { return Dialogue::IsVisible() || IsFlightLost(); }, kQuiet);
  battle.seconds = engine::Time::Unscaled() - start;
  battle.damageAfter = DamageOfFlownShip();
  if (IsFlightLost()) {
    battle.loss = Mission::IsShipLost() ? "shot down" : "ward lost";
  } else if (Mission::GetTargetsCount() > 0) {
    battle.loss = "no end";
  }
  // An empty loss means victory, here and for whoever gets the record, so the count is added only
  // to a defeat, as in "shot down, 3 left".
  if (!battle.loss.empty()) battle.loss += fmt::format(", {} left", Mission::GetTargetsCount());
  return battle;
}

}  // namespace game
