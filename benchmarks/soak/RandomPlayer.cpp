/*
 * Plays in turns: one move, then one look at what came of it. The clock decides the kind of move:
 * until leaveAt_ it plays whatever suits the current scene, for a while after that it only seeks
 * the way to another scene, and then it reports a dead end and starts over in the menu. The look
 * steps the frames, so time passes even when a move did nothing; it also tallies what was reached,
 * sets the next leaveAt_ and watches for a standstill. One seeded dice makes all the choices here,
 * so adding or reordering a roll changes the whole game that follows from a seed.
 */
#include "soak/RandomPlayer.h"

#include "app/App.h"
#include "base/Text.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "economy/stations/TransportLines.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/projects/Project.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Camera.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Config.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/QuestMapPath.h"
#include "quests/story/QuestLog.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Input.h"
#include "universe/docking/DockingPermission.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/screens/FleetIcon.h"
#include "universe/screens/JumpLocationIcon.h"
#include "universe/travel/JumpGateTrigger.h"

namespace soak {

using namespace game;
using engine::Scenes;
using engine::Time;

namespace {

constexpr double kLongestWayOut = 600, kLongestStandstill = 60;  // seconds

bool IsIn(std::string_view scene) {
  return Scenes::Current() == scene;
}

bool Reaches(const std::vector<Control>& controls, std::string_view name) {
  return std::ranges::find(controls, name, &Control::name) != controls.end();
}

// A paused game has a time scale of 0 and so does not count as flying.
bool IsFlying() {
  return IsIn(SceneName::mission) && Time::Scale() > 0 && PlayerSquadron::GetPlaneBody() && !Mission::IsShipLost();
}

// For the test pilot, who would fly on in the next scene.
std::function<bool()> FlightIsInterrupted() {
  // Make it when the manoeuvre begins: it holds the mission of that moment and does not look up a
  // later one.
  return [flight = Mission::instance] { return !flight || !IsFlying() || Dialogue::IsVisible(); };
}

// How much a player wants to go to what this shows on the star map.
double LureOf(const Control& control) {
  // The order matters, as a fleet can be several of these at once: a selected enemy counts 100,
  // not 20. Buttons that are no destination get 0, by which Jump sees whether there is anywhere to
  // go.
  const FleetIcon* const icon = control.object->GetUpwards<FleetIcon>();
  if (!icon) return control.object->GetUpwards<JumpLocationIcon>() ? 1 : 0;
  const FleetPtr& fleet = icon->GetFleet();
  if (FleetMapSelection::Exist(fleet->id)) return 100;
  if (fleet == QuestMapPath::FindQuestFleetNearestToPlayer()) return 40;
  if (fleet->IsEnemy()) return 20;
  return DockingPermission::CanDockAtFleet(fleet) ? 6 : 2;
}

}  // namespace

// With leaveAt_ at 1000, it plays until 1000, seeks the way out until 1600 and then declares a
// dead end. At the launch leaveAt_ is 0, so the first turn seeks a way out, and the look after it
// plans the first stay.
void RandomPlayer::PlayUntil(double seconds) {
  while (Time::Unscaled() < seconds && !engine::App::IsQuitting()) {
    if (Time::Unscaled() < leaveAt_) {
      Move();
    } else if (Time::Unscaled() < leaveAt_ + kLongestWayOut) {
      SeekWayOut();
    } else {
      DeadEnd("no way out");
    }
    LookAround();
  }
}

// Has twice the usual time, 1200 seconds, to get there by the game's own controls. After that
// DeadEnd starts the menu directly, which leaves a fault in the logbook.
void RandomPlayer::GoToMenu() {
  for (const double end = Time::Unscaled() + 2 * kLongestWayOut; !IsIn(SceneName::menu); LookAround())
    Time::Unscaled() < end ? SeekWayOut() : DeadEnd("no way to the menu");
  game_.StepSeconds(1);
}

// --- Moves.

void RandomPlayer::Move() {
  // One time in five it ignores an open dialogue, so that the other moves are also tried behind
  // one.
  if (!dice_.OneIn(5) && AnswerDialogue()) return;
  if (IsIn(SceneName::mission)) return MoveInFlight();
  if (IsIn(SceneName::base)) return MoveInBase();
  if (IsIn(SceneName::menu)) return MoveInMenu();
  if (IsIn(SceneName::editor)) return MoveInEditor();
  if (IsIn(CloudSave_Config::cloudSaveSceneName) && dice_.OneIn(6)) return FillAccountForm();
  hands_.DoAnything();
}

// True means that a dialogue was open and the turn is used up, whether or not the tap achieved
// anything.
bool RandomPlayer::AnswerDialogue() {
  if (!Dialogue::IsVisible()) return false;
  hands_.TapAnyControl();
  return true;
}

// Each roll counts only if those before it came to nothing: a quarter of the moves choose a
// campaign, and 3/4 * 1/6, an eighth, try the campaigns or the cloud. A tap that fails falls
// through to the next line.
void RandomPlayer::MoveInMenu() {
  if (dice_.OneIn(4)) return ChooseCampaign(dice_.OneIn(8) ? "2" : "4");
  if (dice_.OneIn(6) && hands_.Tap({"tUI_Campaigns", "Cloud"})) return;
  if (dice_.OneIn(6) && hands_.Tap({"tUI_Workshop"})) return;
  hands_.DoAnything();
}

void RandomPlayer::ChooseCampaign(const std::string& id) {
  if (Campaign::GetCurrentId() != id) {
    hands_.Tap({"tUI_Campaigns"});
    const std::string name = CampaignLocalization::GetName(id);
    // Without the name on the screen it must stop here, or the tap on Start below would launch the
    // campaign chosen before.
    if (!game_.Find(name)) return;
    game_.Tap(name);
    hands_.Tap({"tUI_Choose"});
  }
  hands_.Tap({"Start"});
}

void RandomPlayer::MoveInBase() {
  // Gifts wait until the undock button can be reached and no fade has begun, so none is given
  // while the scene is being left.
  const auto isInHangar = [this] { return !Fade::IsFadingOut() && Reaches(ReachableControls(game_), "tUI_Undock"); };
  if (dice_.OneIn(3) && isInHangar()) return gifts_.GiveAny();
  if (dice_.OneIn(8) && hands_.Tap({"tUI_Undock"})) return;
  if (dice_.OneIn(25)) return hands_.Press(engine::Key::escape);
  hands_.DoAnything();
}

void RandomPlayer::MoveInEditor() {
  // Caps the list: with three projects or more it loads one instead of creating another.
  const bool wantsNewProject = Project::GetList().size() < 3;
  if (dice_.OneIn(3) &&
      hands_.Tap({"tUI_Logic", "tUI_Add", "tUI_View", wantsNewProject ? "tUI_Create" : "tUI_LoadProject"}))
    return;
  if (dice_.OneIn(3) && hands_.Fill("tUI_Name", "Night Shift")) return;
  if (dice_.OneIn(8) && hands_.Tap({"tUI_Action", "tUI_Condition"})) return;
  if (dice_.OneIn(5) && Reaches(ReachableControls(game_), "tUI_Action")) return ConnectNodes();
  hands_.DoAnything();
}

// The node is rolled anew for each end of the drag, so both ends can fall on the same one.
void RandomPlayer::ConnectNodes() {
  const auto& nodes = LogicEditorManager::GetNodes();
  if (nodes.empty()) return;
  const auto pixelOf = [&](Vec2 beside) {
    return Vec2(MUI_Input::GetCamera()->WorldToScreen(dice_.AnyOf(nodes)->Place().PointToWorld(Vec3(beside, 0))));
  };
  logbook_.Did("connects two nodes");
  // A quarter of the sum is the mean of the two halves: for a body of 4 and a rim of 5 that is
  // 2.25, between 2 and 2.5. The drag starts there, beside the middle of one node, and ends in the
  // middle of another.
  const Vec2 rim = pixelOf({(NodeLook::kBody.x + NodeLook::kRim.x) / 4, 0.3f});
  game_.DragAt(rim, pixelOf(Vec2(0)));
}

// The first case that fits wins, so the order is a ranking: a paused or lost flight, a fade, the
// first five seconds, enemies, a wormhole, a hangar, and only then the story and travel. With an
// enemy alive, nine turns in ten that get that far are a fight.
void RandomPlayer::MoveInFlight() {
  if (!Campaign::IsCurrentBuiltIn() && dice_.OneIn(6)) return SeekWayOut();  // its own stories tell little
  if (!IsFlying()) {
    if (dice_.OneIn(5)) return hands_.Press(engine::Key::escape);
    return hands_.DoAnything();
  }
  if (Fade::IsFadingOut() || dice_.OneIn(8)) return hands_.DoAnything();
  if (Scenes::SecondsSinceLoad() < 5) return game_.StepSeconds(1);
  if (Mission::IsAnyEnemyAlive() && !dice_.OneIn(10)) return Fight();
  if (JumpGateTrigger::IsInLocation() && !JumpGateTrigger::ExitedWormhole() && dice_.OneIn(2))
    return FlyThroughWormhole();
  if (DockingTrigger::IsDockingAllowed() && dice_.OneIn(2)) return Dock();
  if (dice_.OneIn(4)) return gifts_.DoChoreOfStory();
  if (dice_.OneIn(2) && gifts_.CarryToObjective()) return;
  dice_.OneIn(3) ? gifts_.CarryToBattle() : Jump();
}

// Few names and passwords, so that it often meets an account of its own.
void RandomPlayer::FillAccountForm() {
  hands_.Fill("tUI_Email", dice_.OneIn(4) ? "other@example.org" : "pilot@example.org");
  // One password for all the fields, so that a repeated one matches and a changed one still works
  // at the next login.
  for (const char* field : {"tUI_Password", "tUI_PasswordOld", "tUI_PasswordNew", "tUI_PasswordRepeat"})
    hands_.Fill(field, "Kestrel-77");
  hands_.Tap({"Submit"});
}

void RandomPlayer::Fight() {
  logbook_.Did("fights");
  TestPilot pilot(game_, {.hands = dice_.OneIn(2) ? TestPilot::Hands::touch : TestPilot::Hands::pad});
  const auto isInterrupted = FlightIsInterrupted();
  pilot.FightUntil([&] { return isInterrupted() || !Mission::IsAnyEnemyAlive(); }, dice_.Between(3, 25));
  // The loss is asked first, so a ship that falls together with the last enemy counts as lost and
  // not as a victory.
  if (Mission::IsShipLost()) return logbook_.Count("deeds", "ship lost");
  if (!Mission::IsAnyEnemyAlive()) return logbook_.Count("deeds", "sky cleared");
  // Two fights in three that end undecided stay so, and the next turn may take them up again; the
  // third is won by gift.
  if (!IsFlying() || !dice_.OneIn(3)) return;
  logbook_.Did("is given the victory");
  TestingHelper::instance->KillEnemies();
  game_.StepSeconds(3);
}

// Opens the map, picks a destination by its lure, and confirms. The lures stand in the order of
// the controls, since the index drawn from one is used in the other.
void RandomPlayer::Jump() {
  if (dice_.OneIn(3)) TestingHelper::instance->ReloadAll();
  if (!hands_.Tap({"hud/map"})) return hands_.DoAnything();
  const std::vector<Control> controls = ReachableControls(game_);
  std::vector<double> lures;
  for (const Control& control : controls) lures.push_back(LureOf(control));
  if (std::ranges::all_of(lures, [](double lure) { return lure == 0; })) return;
  hands_.Use(controls[dice_.ByWeight(lures)]);
  // No jump button means that this destination cannot be jumped to now, so it backs out with
  // escape.
  if (!hands_.Tap({"tUI_Jump"})) return hands_.Press(engine::Key::escape);
  while (Dialogue::IsVisible() && hands_.Tap({"tUI_Yes"})) continue;
  // Only a fade that has begun counts as a jump; the taps alone do not prove one.
  if (Fade::IsFadingOut()) logbook_.Count("deeds", "jump");
}

// Mostly leaves it to the autopilot. One time in twelve, or when that button cannot be tapped, it
// steers into the hangar mouth by hand.
void RandomPlayer::Dock() {
  if (!dice_.OneIn(12) && hands_.Tap({"tAI_AutoDock"})) return;
  const engine::Transform* const mouth = DockingTrigger::GetExitVector();
  if (!mouth || !IsFlying()) return;
  logbook_.Did("flies into the hangar");
  TestPilot(game_).FlyInto(*mouth, FlightIsInterrupted(), 25);
}

// Call it only with a gate in the location, as the gate's position is read at once. After the
// flight the gate is checked again, because it may have closed or gone in the meantime.
void RandomPlayer::FlyThroughWormhole() {
  logbook_.Did("flies into the wormhole");
  TestPilot(game_).FlyTo(JumpGateTrigger::instance->Place().Position(), FlightIsInterrupted(), 10);
  // It may have cleared or inverted its own controls.
  if (!IsFlying() || Fade::IsFadingOut() || !JumpGateTrigger::instance || !JumpGateTrigger::instance->IsOpen()) return;
  logbook_.Did("is carried through the wormhole");
  JumpGateTrigger::instance->Pass();
}

// --- Dead ends.

void RandomPlayer::SeekWayOut() {
  // A single attempt, repeated by the callers until the scene changes. If no known button can be
  // tapped, it presses escape two times in three and otherwise taps at random.
  if (AnswerDialogue()) return;
  if (!dice_.OneIn(8) && hands_.Tap({"tUI_MainMenu", "tUI_Workshop", "Start"})) return;
  dice_.OneIn(3) ? hands_.TapAnyControl() : hands_.Press(engine::Key::escape);
}

void RandomPlayer::LookAround() {
  // At least one frame, or time would stand still and PlayUntil would never end. A quarter of the
  // looks take just one, so that some moves follow each other without a pause.
  game_.Step(dice_.OneIn(4) ? 1 : 1 + dice_.Below(20));
  logbook_.TakeErrorLines();
  LookForDeadEnd();
  if (const auto* const window = ControllerSelectionWindow::GetFocusWindow())
    logbook_.Count("screens of " + Scenes::Current(), window->Object().GetName());
  const std::string job = Quest::GetCurrentQuest() ? engine::NameOf(Quest::GetCurrentQuestType()) : "";
  // The empty name is stored too, so a job that ends and is taken again counts twice.
  if (std::exchange(job_, job) != job && !job.empty()) logbook_.Count("jobs", job);

  // The time since the load only falls when a scene was loaded: from 40 to 0.5, say. This catches
  // a mission that follows a mission, where the name stays the same.
  const bool isLoadedAnew = std::exchange(sinceLoad_, Scenes::SecondsSinceLoad()) > Scenes::SecondsSinceLoad();
  if (scene_ == Scenes::Current() && !isLoadedAnew) return;
  // A stay runs from menu to menu: going from a base into flight keeps the old leaveAt_, or it
  // would be put off at each change of scene.
  if (scene_ == SceneName::menu || scene_.empty() || IsIn(SceneName::menu)) PlanStay();
  scene_ = Scenes::Current();
  logbook_.Count("scenes", scene_);
  logbook_.Count("languages", Trl::GetLanguage());
  if (CloudSave_UserSession::IsLoggedIn()) logbook_.Count("deeds", "scene while logged in");
  if (!IsIn(SceneName::mission)) return;
  logbook_.Did("is told: " + engine::ReplaceAll(QuestLog::GetText(), "\n", " "));
  const bool isBuiltIn = Campaign::IsCurrentBuiltIn();
  logbook_.Count("flights by campaign/chapter",
                 isBuiltIn ? fmt::format("{}/{}", Campaign::GetCurrentId(), Player::CurrentChapter) : "own");
  logbook_.Count("star systems", Player::currentStarSystemID);
  logbook_.Count("places", engine::NameOf(Mission::FindSite().kind));
  if (!TransportLines::GetLines().empty()) logbook_.Count("deeds", "flight with transport lines");
}

void RandomPlayer::PlanStay() {
  const bool isShort = IsIn(SceneName::menu) || IsIn(CloudSave_Config::cloudSaveSceneName) ||
                       (!IsIn(SceneName::editor) && !Campaign::IsCurrentBuiltIn());
  // Gives 30 to 100 seconds for a short stay, 180 to 600 in the editor and 540 to 1800 in a
  // built-in campaign.
  leaveAt_ = Time::Unscaled() + (isShort ? 100 : IsIn(SceneName::editor) ? 600 : 1800) * dice_.Between(0.3f, 1);
}

void RandomPlayer::LookForDeadEnd() {
  if (IsFlying() && !std::isfinite(glm::length(PlayerSquadron::Pos()))) return DeadEnd("the ship is nowhere");
  // After a sign of life it rests for five seconds; without one it checks at every look. Last
  // alive at 100, it looks again from 105 and reports once 160 has passed.
  if (Time::Unscaled() < lastAliveAt_ + 5) return;
  const std::vector<Control> controls = ReachableControls(game_);
  // The map button within reach while the ship does not fly is a flight that stands still,
  // although there are controls.
  const bool isFrozen = Reaches(controls, "hud/map") && IsIn(SceneName::mission) && !IsFlying();
  const bool isAlive = IsFlying() || (!controls.empty() && !isFrozen);
  // Behind a complete fade nothing counts as alive, so a screen that stays dark is found as well.
  if (isAlive && Fade::GetVal() < 1) lastAliveAt_ = Time::Unscaled();
  if (Time::Unscaled() > lastAliveAt_ + kLongestStandstill) DeadEnd("nothing goes on");
}

void RandomPlayer::DeadEnd(const std::string& what) {
  logbook_.Fault(fmt::format("dead end in {}: {}", Scenes::Current(), what));
  fmt::print("    on the screen: {}\n", fmt::join(game_.Texts(), " | "));
  // The texts are printed before this, as the menu replaces the screen they describe.
  game_.Start(SceneName::menu);
  lastAliveAt_ = Time::Unscaled();
  // An empty scene_ makes LookAround plan a new stay. With the old leaveAt_, long past, PlayUntil
  // would report a dead end again at its next turn.
  scene_.clear();
}

}  // namespace soak
