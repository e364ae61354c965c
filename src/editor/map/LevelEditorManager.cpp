/*
 * Keeps the editor's three modes and its two maps in step. SwitchUI selects the mode and ends by
 * showing the star map, while SetMapType swaps star map and galaxy within it. A panel that needs
 * an answer goes through AskOnMap, and then either the location chooser or OnStarClick waits for
 * it. CloseMap tells from these two whether to return to the asker or to the menu. The static
 * methods work on instance, which OnCreate sets before it uses them.
 */
#include "editor/map/LevelEditorManager.h"

#include "core/flow/PauseManager.h"
#include "core/services/Trl.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "editor/projects/LevelEditorTestingSaver.h"
#include "editor/projects/Project.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/Camera.h"
#include "input/TapGuard.h"
#include "physics/Layers.h"
#include "physics/SphereCollider.h"
#include "state/player/Player.h"
#include "state/saves/SaveTrouble.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/Show.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/galaxy/Universe.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/ZoomGalaxy.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

auto lastMode = LevelEditorManager::Mode::Menu;  // also of the scene before a test

std::string LayerOfStars() {
  return std::string(engine::Layers::NameOf(engine::Layers::kUiEditor));
}

}  // namespace

BEHAVIOUR_TABLE(LevelEditorManager) {
  // The stars, and their marks for a pad, name the operation by this text, so it has to stay the
  // same in all three places.
  table.Operation<&LevelEditorManager::ClickStarSystem>("ClickStarSystem");
}

void LevelEditorManager::OnCreate() {
  instance = this;
  // Static, so a question from an earlier scene could still be waiting here.
  OnStarClick.Clear();
  LevelEditorInspector::Init();
  MUI_Input::SetCamera(galaxyMap->Get<Camera>());
  MUI_Input::AddLayer(LayerOfStars());
  // Has to come before ResetWorld, which resets the player's values.
  if (Project::IsTesting) LevelEditorTestingSaver::SaveLocationName();
  ResetWorld();
  InitMap();
  SceneObject& fixedPoint = SceneObject::Create("PlaneCameraT");  // for scenery that follows the player's camera
  fixedPoint.Place().SetPosition({2000, 0, 0});
  PlaneCamera::t = fixedPoint;
  PauseManager::SetTimeScale(1);
  // Read before the next line, as SwitchUI overwrites lastMode.
  const bool wasTestedFromLogic = Project::IsTesting && lastMode == Mode::Logic;
  SwitchUI(Mode::Menu);
  if (wasTestedFromLogic) SwitchUI(Mode::Logic);
}

// The game that ran before ends here: else its open dialogues would save over the state of a test, and its wars and
// colours would show on the map. Only its time is still needed, for a snapshot.
void LevelEditorManager::ResetWorld() {
  const int time = Player::GetTime();
  Player::ResetValues();
  Player::time = time;
  SpaceMap::ShowWormholes();
  Universe::ExecuteLogic();
}

void LevelEditorManager::InitMap() {
  constexpr float kLeastReach = 0.45f;  // for a finger
  Player::currentStarSystemID = "S0";
  galaxyMap->SetActive(true);  // which makes the stars
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    if (!ss->gameObject) continue;
    // A star of scale 1 would get 0.25 and is raised to 0.45; one of scale 2 gets 0.5. Below a
    // scale of 1.8 the least reach applies.
    ss->gameObject->Add<engine::SphereCollider>().SetRadius(std::max(0.25f * ss->GetScale(), kLeastReach));
    Press(*this, "ClickStarSystem", ss->id).AddTo(*ss->gameObject);
  }
}

void LevelEditorManager::OnFrame() {
  SaveTrouble::TellPlayer();
  if (Project::IsTesting) engine::TapGuard::Raise();  // a change behind the fade would be lost
}

// Nobody can be asked now whether to save.
void LevelEditorManager::OnPutAway() {
  // An open panel counts as a change, since it may hold input that has not yet cleared the saved
  // flag.
  const bool mayHaveChanged = !LogicEditorManager::saved || !LevelEditorInspector::Current().empty();
  if (mayHaveChanged) LogicEditorManager::SaveAll();
}

void LevelEditorManager::OnDestroy() {
  MUI_Input::RemoveLayer(LayerOfStars());
  LevelEditorLocationChooser::IsActive = false;
}

void LevelEditorManager::SwitchUI(Mode mode) {
  if (!instance) return;
  lastMode = mode;
  // Cleared before SetMapType at the end, which would otherwise show the chooser again in the new
  // mode.
  LevelEditorLocationChooser::IsActive = false;
  if (auto* const chooser = LevelEditorInspector::Find<LevelEditorLocationChooser>()) chooser->HideImmedietly();
  if (mode == Mode::Menu) LevelEditorInspector::HideAll();
  Show(instance->levelUI, mode == Mode::Level);
  Show(instance->logicUI, mode == Mode::Logic);
  Show(instance->menuUI, mode == Mode::Menu);
  Show(instance->editorUI, mode != Mode::Menu);
  SetMapType(MapType::Star);
}

// Whoever calls this sets OnStarClick or shows the chooser afterwards, because both are reset
// here.
void LevelEditorManager::AskOnMap(LevelEditorInspector& panel) {
  if (!instance) return;
  OnStarClick.Clear();  // of a panel that was left without an answer
  instance->asker = panel;
  // Has to be read before SwitchUI, which switches levelUI on and would make each question look as
  // if asked over the map.
  instance->askedIn = instance->levelUI->IsActive() ? Mode::Level : Mode::Logic;
  panel.Hide();
  SwitchUI(Mode::Level);
}

void LevelEditorManager::ReturnToAsker() {
  if (!instance) return;
  // Both values are taken out as they are used, so a second call does not bring the same panel
  // back. It leads to the canvas instead.
  SwitchUI(std::exchange(instance->askedIn, Mode::Logic));
  if (const Ref<LevelEditorInspector> panel = std::exchange(instance->asker, nullptr)) panel->Show();
}

void LevelEditorManager::SetMapType(MapType type) {
  if (!instance) return;
  const bool isGalaxy = type == MapType::Galaxy;
  auto* const chooser = LevelEditorInspector::Find<LevelEditorLocationChooser>();
  if (isGalaxy) LevelEditorInspector::HideAll();  // also the chooser, which would take the taps on the stars
  Show(instance->map, !isGalaxy);
  Show(instance->galaxyMap, isGalaxy);
  Show(instance->galaxyControls, isGalaxy);
  if (isGalaxy) instance->galaxyZoom->ShowAll();
  // The pick survives a visit to the galaxy: HideAll closed the chooser but left IsActive set.
  // Showing it again draws the signs of the system that is current now.
  if (!isGalaxy && chooser && LevelEditorLocationChooser::IsActive) chooser->Show();
  instance->ShowTitle();
}

// The title asks for a star if OnStarClick is already set, so it has to be set before the galaxy
// is opened.
void LevelEditorManager::ShowTitle() const {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  const char* const galaxyKey = OnStarClick.IsEmpty() ? "tUI_Galaxy" : "tChooseStar";
  Write(title, galaxyMap->IsActive() ? Trl::Get(galaxyKey) : ss ? ss->GetMyName() : "");
  Write(projectName, Project::Current ? Project::Current->GetName() : "");
}

void LevelEditorManager::SetSystemID(int id) {
  if (instance) instance->SwitchToStarSystem("S" + std::to_string(id));
}

// A star moves with the finger that drags the galaxy, so it is still under it at the end.
void LevelEditorManager::ClickStarSystem(const std::string& systemId) {
  if (MUI_Input::drag || MUI_Input::WasDragging()) return;
  if (OnStarClick.IsEmpty()) return SwitchToStarSystem(systemId);
  // Emptied before the call, so the callback can ask for another star without its new question
  // being dropped.
  std::exchange(OnStarClick, {})(systemId);
}

void LevelEditorManager::SwitchToStarSystem(const std::string& systemId) {
  // An unknown id changes nothing: the present system and map stay.
  if (!SpaceMap::GetStarSystem(systemId)) return;
  Player::currentStarSystemID = systemId;
  // Switched off first so that SetMapType really switches it on, which draws it for the new
  // system. If it were left on, the old system would stay in view.
  map->SetActive(false);
  SetMapType(MapType::Star);
}

void LevelEditorManager::RebuildMap() {
  if (!levelUI->IsActive()) return;
  auto& zoom = *holder->Get<ZoomMap>();
  // Switching the map off would reset the zoom, so this is suspended for the two lines below and
  // restored for the next ordinary closing.
  zoom.resetOnDisable = false;
  map->SetActive(false);
  map->SetActive(true);
  zoom.resetOnDisable = true;
  zoom.Process(0);
}

// From the galaxy this leads to the star map, unless a star is being asked for. In that case, and
// from the star map, it gives up the question or goes to the menu.
void LevelEditorManager::Back() {
  galaxyMap->IsActive() && OnStarClick.IsEmpty() ? HideGalaxyMap() : CloseMap();
}

void LevelEditorManager::CloseMap() {
  // Noted first, since the lines below clear what it is read from.
  const bool wasAsked = LevelEditorLocationChooser::IsActive || !OnStarClick.IsEmpty();
  OnStarClick.Clear();
  LevelEditorInspector::HideAll();
  wasAsked ? ReturnToAsker() : SwitchUI(Mode::Menu);
}

void LevelEditorManager::HideGalaxyMap() {
  SetMapType(MapType::Star);
}

float LevelEditorManager::GetZoom() {
  return instance ? instance->holder->Place().LocalScale().x : 1;
}

float LevelEditorManager::GetGalaxyZoom() {
  // At the depth max the result is 1, at half that depth 2.
  return instance ? instance->galaxyZoom->max / instance->galaxyZoom->Place().LocalPosition().z : 1;
}

Vec3 LevelEditorManager::GetOffset() {
  // The shift of the zoomed contents against the map, in world units and without depth.
  if (!instance) return Vec3(0);
  return Vec3(Vec2(instance->map->Place().Position() - instance->holder->Place().Position()), 0);
}

Vec3 LevelEditorManager::CalculatePosition(Vec3 tapPos) const {
  // From the screen into the world, then into the holder, which takes out scrolling and zoom, and
  // from there into space.
  const Vec2 onMap(holder->Place().PointFromWorld(MUI_Input::GetCamera()->ScreenToWorld(tapPos)));
  return MapLayout::ToSpace(Vec3(onMap, 0));
}

}  // namespace game
