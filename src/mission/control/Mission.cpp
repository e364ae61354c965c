/*
 * Builds the scene of a flight, judges the fight and shows its goals and its end. Begin places the
 * scenery, the squadrons and the player's ships; if there is something to destroy, it switches on
 * runIdle, and OnFrame then judges the tasks and renews the goal text at intervals. Victory runs
 * through EndMission, which steps the story and saves; failure and the loss of the ship end in
 * ShowFailure. Static functions reach the running mission through instance, while gameOver is
 * shared and reset at each start.
 */
#include "mission/control/Mission.h"

#include "base/Log.h"
#include "base/Random.h"
#include "base/Text.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Squadron.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/DevLog.h"
#include "core/services/Labelled.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/Masks.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/runtime/LogicManager.h"
#include "mission/control/MissionGenerator.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/hud/Crosshair.h"
#include "mission/sound/MusicManager2.h"
#include "mission/sound/Radio.h"
#include "mission/sound/SoundManager.h"
#include "physics/Collider.h"
#include "physics/Physics.h"
#include "quests/jobs/Quest.h"
#include "quests/story/QuestLog.h"
#include "scene/Time.h"
#include "scenery/behaviours/ShowWhenScriptCondition.h"
#include "scenery/ground/GroundStation.h"
#include "scenery/ground/Location.h"
#include "scenery/space/AsteroidField.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

using engine::NextFrame;
using engine::Time;

constexpr double kFirstJudgement = 5, kJudgeEvery = 2, kFirstObjectives = 2, kObjectivesEvery = 1.123, kFirstWave = 3.4,
                 kVictorySound = 2.3;                                                      // seconds
constexpr float kNeighbourhood = 50000, kOrbit = 50, kHighOrbit = 100, kCloseSpace = 400;  // on the map
constexpr Vec3 kFirstSlot{0, 500, -1500};
constexpr float kSlotAside = 100, kSlotAbove = 20;
constexpr float kRoomToStart = 150;  // between a ship and the nearest rock
constexpr int kMissionEndSound = 2;
constexpr Color kFaintGoal{1, 1, 1, 0.5f}, kGoal{0.8f, 0.8f, 1, 1};  // on a dark plate
constexpr size_t kOlderObjectives = 2;

bool IsToDestroy(const Task& task) {
  return task.type == eTask::destroyEnemy;
}

// Where the nearest enemies are or will appear.
std::optional<Vec3> PlaceOfEnemies(Vec3 from) {
  std::optional<Vec3> nearest;
  for (const Task& task : MissionGenerator::tasks) {
    // Stations are no direction to fly to. If nothing else is left, the result is empty and the
    // ship keeps its heading.
    if (!IsToDestroy(task) || !task.squadron || task.squadron->isStation) continue;
    const Vec3 place = task.squadron->Place().Position();
    if (!nearest || glm::distance(place, from) < glm::distance(*nearest, from)) nearest = place;
  }
  return nearest;
}

// Of a ship's nose towards the enemies, or as far that way as nothing blocks it.
float HeadingToEnemies(Vec3 from, float heading) {
  constexpr float kFarthestTurn = 100, kSteps = 10, kShipRoom = 30, kFreeWay = 500;
  const std::optional<Vec3> enemies = PlaceOfEnemies(from);
  if (!enemies) return heading;
  const Vec3 way = *enemies - from;
  // The turn goes the shorter way round and is limited to 100 degrees: enemies 150 degrees to the
  // right give a turn of 100. In atan2, x comes before z because a heading of 0 looks along z.
  const float wanted = std::clamp(engine::DeltaAngle(heading, std::atan2(way.x, way.z) / engine::kDegrees),
                                  -kFarthestTurn, kFarthestTurn);
  // The full turn is tried first, then a tenth less each time: a wanted turn of 100 is tested at
  // 100, 90, 80 and so on.
  for (float share = 1; share > 0; share -= 1 / kSteps) {
    const Vec3 ahead = engine::FromEuler({0, heading + wanted * share, 0}) * engine::kForward;
    engine::RayHit wall;
    // A sphere is cast instead of a ray, so that the ship fits through with its whole width.
    if (!engine::Physics::SphereCast({from, ahead}, kShipRoom, kFreeWay, Masks::hullGroundLayerMask, wall))
      return heading + wanted * share;
  }
  // No turn was free, so the first heading stays, although nothing has tested it.
  return heading;
}

eLocation OpenSpace(const StarSystem& system) {
  return system.IsPositionInAsteroidsBelt(Player::spacePosition) ? eLocation::asteroidsField : eLocation::space;
}

eLocation SpaceNear(const SpaceLocation& place, const StarSystem& system) {
  // A wormhole has no orbit, so the distance to it does not matter.
  if (place.IsWormhole()) return eLocation::space;
  const float distance = glm::distance(Player::spacePosition, place.GetSpacePosition());
  // The limits are tested from near to far: 30 is orbit, 70 is hi_orbit, 200 is space_close, and
  // from 400 on it is open space or a belt.
  if (distance < kOrbit) return eLocation::orbit;
  if (distance < kHighOrbit) return eLocation::hi_orbit;
  if (distance < kCloseSpace) return eLocation::space_close;
  return OpenSpace(system);
}

// Of the fleet that the player is at; once that has fallen, the place itself.
SpaceLocationPtr PlaceOfPlayer(const StarSystem& system) {
  constexpr float kThere = 2;  // a save has whole units only
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  if (const SpaceLocationPtr place = fleet ? system.GetLocation(fleet->GetSpaceLocationID(false)) : nullptr)
    return place;
  const auto found = std::ranges::find_if(system.loc, [](const SpaceLocationPtr& place) {
    // The comparison has to allow for rounded positions, so anything nearer than 2 counts as the
    // same place.
    return place->Accesible() && glm::distance(place->GetSpacePosition(), Player::spacePosition) < kThere;
  });
  return found == system.loc.end() ? nullptr : *found;
}

// The land around a ground station is the same at every visit.
void SeedForGroundStation() {
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  if (!fleet || fleet->GetFleetType() != eFleetType::station_G) return;
  int seed = 0;
  // The seed is the sum of the id's UTF-16 units, so it depends on the id alone: "AB" gives 65 +
  // 66 = 131.
  for (const char16_t letter : engine::ToUtf16(fleet->GetID())) seed += letter;
  engine::Random::Seed(seed);
}

}  // namespace

BEHAVIOUR_TABLE(Mission) {
  table.Fields<&Mission::goalText, &Mission::failText, &Mission::failButton, &Mission::hiddenUIWindow>();
  table.Operation<&Mission::Condition_IsBaseGoldReward>("Condition_IsBaseGoldReward");
  table.Operation<&Mission::OnClickTestKillTaskEnemies>("OnClickTestKillTaskEnemies");
}

// --- What others ask.

int Mission::GetTargetsCount() {
  int count = 0;
  for (const Task& task : MissionGenerator::tasks)
    if (IsToDestroy(task)) count += task.GetCount();
  return count;
}

bool Mission::IsAnyEnemyAlive() {
  // -1 means not yet counted. After that the answer comes from the last count, which
  // ShowObjectives renews about once a second during a fight.
  if (objectiveEnemies == -1) objectiveEnemies = GetTargetsCount();
  return objectiveEnemies > 0;
}

bool Mission::AreInterceptorsPresent() {
  return std::ranges::any_of(MissionGenerator::tasks,
                             [](const Task& task) { return IsToDestroy(task) && task.GetInterceptorsCount() > 0; });
}

std::vector<eShip> Mission::GetEnemyShipsIDList() {
  std::vector<eShip> ships;
  for (const Task& task : MissionGenerator::tasks)
    if (IsToDestroy(task) && task.squadron) ships.push_back(task.GetShipID());
  return ships;
}

void Mission::Condition_IsBaseGoldReward(ShowWhenScriptConditionResult& result) {
  result.ret = true;
}

void Mission::OnClickTestKillAllEnemies() {
  if (TestingHelper::instance) TestingHelper::instance->KillEnemies();
}

// --- The start.

void Mission::OnCreate() {
  // It belongs to no single mission, so the end of the last flight would otherwise carry over into
  // this one.
  gameOver = false;
  instance = this;
  HideObjectives();
  // After HideObjectives, which counts the targets itself: at this point no squadrons have been
  // generated for this scene, and that count must not stay.
  objectiveEnemies = -1;
  // From now on, a change in the quest log rewrites the goal text.
  QuestLog::changed.Add(this, &Mission::ShowQuestLog);
}

// The next try begins without the last words of this one.
void Mission::OnDestroy() {
  if (isLost) Radio::Stop();
}

Routine Mission::Begin() {
  // HasMoreToShow holds until this time, which gives the first enemies a moment to appear.
  enemiesTime = Time::Now() + kFirstWave;
  SpaceMap::BuildWorld();
  SpaceMap::OrbitPlanets();
  // This has to come before BuildSite, which chooses the scenery by Player::spacePosition.
  LogicManager::StepLogic();  // a new game gets its place in there
  GroundStation::Reset();
  BuildSite();
  SoundManager::Init();
  MissionGenerator::GenerateSquadronsFromFleets();
  MissionGenerator::SpawnObjects();
  // With nothing to destroy there is no first wave to wait for.
  if (std::ranges::none_of(MissionGenerator::tasks, IsToDestroy)) enemiesTime = 0;
  objectiveEnemies = -1;  // whoever has asked before now has counted an empty scene
  co_await engine::Frames(2);

  // In the base no ships are spawned and nothing is judged.
  if (Player::IsInBase()) co_return;
  ShowQuestLog();
  Run(SpawnPlayerPlanes());
  co_await NextFrame();

  // A peaceful flight leaves here before runIdle is set, so OnFrame neither judges it nor shows a
  // count of targets.
  if (std::ranges::none_of(MissionGenerator::tasks, IsToDestroy)) co_return;
  runIdle = true;
  idleTime = Time::Now() + kFirstJudgement;
  // The count appears before the first judgement, after 2 seconds against 5. Until then
  // InitObjectives shows the goals in a faint colour.
  showObjectiveTime = Time::Now() + kFirstObjectives;
  InitObjectives();
}

// Looks for the place in three steps: where the player is, then the nearest place in the
// neighbourhood, whose distance decides the scenery, and at last open space. Without a star system
// it returns an empty Site.
Mission::Site Mission::FindSite() {
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return {};
  if (const SpaceLocationPtr place = PlaceOfPlayer(*system)) return {place->location, place->HasAtmosphere()};
  if (const SpaceLocationPtr near = system->GetLocationInRange(Player::spacePosition, kNeighbourhood, false))
    return {SpaceNear(*near, *system), near->HasAtmosphere()};
  return {OpenSpace(*system), false};
}

void Mission::BuildSite() {
  const Site site = FindSite();
  hasAtmosphere = site.hasAtmosphere;
  // Seeding has to happen before the scenery is copied, or its random parts would differ between
  // visits.
  SeedForGroundStation();
  if (const SceneObject* scenery = Location::GetLocationPrefab(site.kind)) {
    SceneObject::CopyAt(*scenery, Vec3(0), engine::kNoTurn);
  } else {
    engine::Log::Error("######  NOT FOUND! locationPrefab for: " + engine::NameOf(site.kind));
  }
}

Routine Mission::SpawnPlayerPlanes() {
  // Each further ship stands 100 to the side and 20 higher than the one before: the second starts
  // at 100, 520, -1500.
  Vec3 slot = kFirstSlot, step(kSlotAside, kSlotAbove, 0);
  float heading = 0;
  if (const engine::Transform* exit = startFromHangar ? DockingTrigger::GetExitVector() : nullptr) {
    slot = exit->Position();
    engine::Log::Info(fmt::format("exitVector ({:.1f}, {:.1f}, {:.1f})", slot.x, slot.y, slot.z));
    step = exit->Right() * kSlotAside;
    // The sideways direction comes from the exit and may be tilted, so the height of the step is
    // set afterwards.
    step.y = kSlotAbove;
    heading = exit->Euler().y;
  }
  // Computed once from the first slot, so that all ships start in parallel.
  heading = HeadingToEnemies(slot, heading);
  std::vector<PlayerShipPtr> ships = Player::GetFlyingShips();
  const auto chosen = std::ranges::find(ships, Player::GetDefaultPlane());
  // The chosen ship moves to the front and the others keep their order: A, B, C with C chosen
  // becomes C, A, B. The front matters because the first ship that spawns is the one flown.
  if (chosen != ships.end()) std::rotate(ships.begin(), chosen, chosen + 1);

  Ref<PlaneBody> flown;
  for (const PlayerShipPtr& ship : ships) {
    // Rocks are cleared before the ship appears, or it could start inside one.
    if (AsteroidField::instance) AsteroidField::instance->Clear(slot, kRoomToStart);
    PlaneBody* body = SpawnPlayerPlane(ship, slot, heading);
    // A ship without a usable model yields null, and then the next one is flown.
    if (!flown) flown = body;
    slot += step;
  }
  co_await NextFrame();
  if (!flown) co_return;
  PlayerSquadron::SetPlane(*flown);
  // Only from here on can IsShipLost report a loss. Before this, the lack of a flown ship is
  // normal.
  hasTakenOff = true;
}

PlaneBody* Mission::SpawnPlayerPlane(const PlayerShipPtr& pp, Vec3 pos, float heading) {
  const SceneObject* model = pp->GetPrefab();
  // Checked before copying, so the reference to the PlaneBody below is valid.
  if (!model || !model->Get<PlaneBody>()) return nullptr;
  SceneObject& ship = SceneObject::CopyAt(*model, pos, engine::kNoTurn);
  PlaneBody& body = *ship.Get<PlaneBody>();
  body.SetPlayerPlane(pp);
  body.ApplyUpgrades();
  pp->ApplyDataToPlaneBody(body);
  if (Hull* hull = ship.Get<Hull>()) {
    hull->isPlayerShip = true;
    hull->party = eParty::friend_;
  }
  ship.Send("SetPlayerPlane", pp);
  ship.Send("SetPlayerTeam");
  PlayerSquadron::AddPlane(body);
  // The copy was made without a turn. Its direction arrives with this message, once the ship is
  // set up.
  ship.Send("SetHeading", heading);
  return &body;
}

// --- Judging.

void Mission::OnFrame() {
  if (!runIdle || Player::IsInBase()) return;
  if (Time::Now() > idleTime) Idle();
  if (Time::Now() > showObjectiveTime) ShowObjectives();
}

void Mission::Idle() {
  // Once the ship is lost the tasks are no longer evaluated, so a late kill cannot turn the loss
  // into a victory.
  const eTaskResult result = IsShipLost() ? eTaskResult::none : Evaluate();
  // Decided before EndMission is called: with runIdle still on, ShowQuestLog in there would bring
  // back the count of targets.
  runIdle = !gameOver && result == eTaskResult::none;
  idleTime = Time::Now() + kJudgeEvery;
  if (result == eTaskResult::completed) EndMission();
  if (result == eTaskResult::failed) Run(MissionFailed());
}

// One failed task of any kind fails the mission, even if all targets are destroyed. For victory
// only the tasks to destroy something must be settled.
eTaskResult Mission::Evaluate() {
  std::vector<Task>& tasks = MissionGenerator::tasks;
  for (Task& task : tasks) {
    if (task.GetResult(true) != eTaskResult::failed) continue;
    reason = task.GetReason();
    return eTaskResult::failed;
  }
  const auto isOpen = [](Task& task) { return IsToDestroy(task) && task.GetResult(false) == eTaskResult::none; };
  // An empty list has no open task either, so it needs its own test to keep it from counting as a
  // victory.
  return tasks.empty() || std::ranges::any_of(tasks, isOpen) ? eTaskResult::none : eTaskResult::completed;
}

void Mission::EndMission() {
  engine::Log::Info("EndMission()");
  // The player is already leaving for another scene, so nothing more is settled here.
  if (MUI_click_LoadScene_Fade::IsLoading()) return;
  HideObjectives();
  stopObjectives = true;
  // Losses, ammunition and hull points are recorded before the story steps and before the save, so
  // both work with the state after the battle.
  FleetManager::UpdateFleetsAfterBattle();
  PlayerSquadron::SaveAmmoAndHP();
  CancelHiddenUiMode();
  MUI_Sound::Play(kMissionEndSound);
  // The later time wins: during a watched fall of 4 seconds, the 2.3 of the sound do not shorten
  // the wait.
  fallTime = std::max(fallTime, Time::Now() + kVictorySound);  // the ping of the story's box would cut it off
  MusicManager2::PlayFade(eMusic::ambient);
  // Stepped before Player::Save, so that the save includes what the victory has set off in the
  // story.
  LogicManager::StepLogic();
  ShowQuestLog();
  DevLog::Log("Game: EndMission->Save");
  Player::Save();
}

Routine Mission::MissionFailed() {
  stopObjectives = true;
  HideObjectives();
  co_await engine::Seconds(1);
  // Asked after the pause, because a change of scene may have begun during that second.
  if (!MUI_click_LoadScene_Fade::IsLoading()) ShowFailure(reason);
}

bool Mission::ShowsFall() {
  // fallTime is a deadline shared by the watched fall and the victory sound. Setting it to 0 ends
  // the wait at once.
  return instance && Time::Now() < instance->fallTime;
}

bool Mission::HasMoreToShow() {
  return ShowsFall() || IsShipLost() || (instance && (instance->isLost || Time::Now() < instance->enemiesTime));
}

void Mission::OnShipFell(const PlaneBody& ship) {
  const bool isTarget = ship.hull && ship.hull->party == eParty::enemy;
  // Goes on only when the last target has fallen during a judged fight and the flown ship still
  // lives.
  if (!instance || !instance->runIdle || !isTarget || IsShipLost() || GetTargetsCount() > 0) return;
  // A time in the past makes the next frame judge, instead of up to 2 seconds later.
  instance->idleTime = 0;  // the victory is saved before the player can leave
  if (ship.shipType < eShipType::capital) return;
  const auto* const shape = ship.Object().Get<engine::Collider>();
  PlaneCamera::WatchFall(ship.Place().Position(), ship.Place().Forward() * ship.speed,
                         shape ? glm::length(shape->WorldBounds().Size()) : 0);
  instance->Run(instance->ShowFall());
}

// The story then speaks before the wreck. Nobody sees where the flown ship goes meanwhile, so it comes to no harm.
Routine Mission::ShowFall() {
  constexpr double kSeconds = 4, kLongestSpeech = 10;  // by then the halves have drifted out of the picture
  // Held by a Ref and tested again at the end, since the ship may vanish during the waits.
  const Ref<Hull> hull = PlayerSquadron::GetPlayerShipHull();
  if (hull) hull->immune = true;
  Crosshair::Hide();
  fallTime = Time::Now() + kSeconds;
  // Waits 4 seconds, or less if the camera turns away from the fall earlier.
  co_await engine::Until([] { return !ShowsFall() || !PlaneCamera::IsWatchingFall(); });
  // Clears the deadline, so that ShowsFall no longer reports a fall while the story speaks.
  fallTime = 0;
  const double end = Time::Now() + kLongestSpeech;
  co_await engine::Frames(3);  // the story takes the box
  // The camera stays on the wreck as long as the dialogue is visible, but for 10 seconds at most.
  co_await engine::Until(
      [end] { return !Dialogue::IsVisible() || !PlaneCamera::IsWatchingFall() || Time::Now() >= end; });
  if (hull) hull->immune = false;
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  // The flown ship is fetched anew, as it may have changed. If the camera has already left the
  // fall, it is not set again.
  if (ship && PlaneCamera::IsWatchingFall()) PlayerSquadron::SetPlane(*ship);
}

bool Mission::IsShipLost() {
  if (!instance || !instance->hasTakenOff) return false;
  const PlaneBody* flown = PlayerSquadron::GetPlaneBody();
  // A flown ship that no longer exists counts as lost, just like one that is destroyed.
  return gameOver || !flown || !flown->IsAlive();
}

void Mission::PrepareGameOver() {
  // Stops the judging and the count of targets, while the failure itself is shown later by
  // GameOver.
  gameOver = true;
  if (instance) instance->HideObjectives();
}

void Mission::GameOver() {
  if (instance) instance->ShowFailure(Trl::Get("tFailReason_PlaneDestroyed"));
  DockingTrigger::ClearInstance();
}

void Mission::ShowFailure(const std::string& why) {
  Radio::Stop();
  // HasMoreToShow holds from now on, and OnDestroy will stop the radio.
  isLost = true;
  CancelHiddenUiMode();
  Write(failText, why);
  // What follows a failure hangs on this button, which is pressed here in place of the player.
  if (failButton) failButton->Send("Click");
}

void Mission::CancelHiddenUiMode() {
  Show(hiddenUIWindow, false);
}

// --- The goal text.

void Mission::UpdateQuestLog() {
  if (instance) instance->ShowQuestLog();
}

std::string Mission::GetScoreText() {
  if (!Campaign::HasLeaderboard()) return "";
  const char* const label = Player::finished ? "tCampaignFinalScore" : "tScore";
  // The line break puts the score above the goals. If no goal follows, WriteGoal and
  // HideObjectives trim it off.
  return "<b>" + Labelled(label, std::to_string(Player::GetScore())) + "</b>\n";
}

void Mission::WriteGoal(const std::string& text, Color colour) {
  if (!goalText) return;
  goalText->SetColor(colour);
  Write(goalText, std::string(engine::Trim(GetScoreText() + text)));
}

void Mission::InitObjectives() {
  WriteGoal(QuestLog::GetText(0), kFaintGoal);
  stopObjectives = false;
}

void Mission::ShowObjectives() {
  // Set before the early return, or OnFrame would come back here at each frame after the goals are
  // stopped.
  showObjectiveTime = Time::Now() + kObjectivesEvery;
  if (stopObjectives || gameOver) return;
  objectiveEnemies = GetTargetsCount();
  // Below the title: that is what this fight is about.
  const std::string goals = QuestLog::GetText(0);
  // Without a line break find gives the largest number, and min turns it into the length, so that
  // substr below stays in range. "Title\nDetail" gives 5: the count goes on a line of its own
  // between Title and Detail. With no goals at all the count stands alone.
  const size_t title = std::min(goals.find('\n'), goals.size());
  WriteGoal(fmt::format("{}{}{} <color=#FFD33B>{}</color>{}", goals.substr(0, title), goals.empty() ? "" : "\n",
                        Trl::Get("tEnemyTargets"), objectiveEnemies, goals.substr(title)),
            kGoal);
}

void Mission::HideObjectives() {
  if (Player::IsInBase()) return;
  objectiveEnemies = GetTargetsCount();
  // Only the score stays, if the campaign shows one.
  Write(goalText, std::string(engine::Trim(GetScoreText())));
}

void Mission::ShowQuestLog() {
  if (Player::IsInBase()) return;
  const std::string text = QuestLog::GetText(kOlderObjectives);
  // The note about an empty log appears only while jobs are enabled; otherwise the text is just
  // left empty.
  const bool hasNothingToDo = text.empty() && Quest::IsEnabled();
  WriteGoal(hasNothingToDo ? Trl::Get("tQuestLogEmpty") : text, hasNothingToDo ? kFaintGoal : kGoal);
  if (runIdle) ShowObjectives();  // at once, or the count of targets would blink with every kill
}

}  // namespace game
