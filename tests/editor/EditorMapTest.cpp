/*
 * Works the editor's map, its location chooser and its ship picker through taps, drags and keys,
 * and checks which answer reaches whoever asked. The map tests rely on a fleet the stage brings
 * along: F0, named Alfa, at P3_o in star system S0. They add more fleets through the graph, open
 * the map, and read the result from the callback, the action or the icons shown. The ship picker
 * has its own fixture, which records its answers in order, and two small tests cover the camera
 * rotator and the line mesh.
 */
#include "editor/EditorStage.h"
#include "editor/TapInPanel.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/map/EditorCameraRotator.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "editor/map/spare/LineMaker.h"
#include "graphics/MeshRenderer.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/world/A_BlockExpanseStar.h"
#include "logic/actions/world/A_CreateJumpgate.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Input.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/screens/FleetIcon.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class EditorMap : public testing::Test {
 protected:
  ~EditorMap() override { EXPECT_THAT(editor.Errors(), IsEmpty()); }

  // Numbering continues after the stage's own F0, so the first fleet added is F1. The fields are
  // set directly with the inspector hidden; ships, count and models each get one entry.
  std::shared_ptr<A_CreateFleet> AddFleet(const std::string& name, const std::string& place, eShip ship, int star = 0) {
    LogicEditorManager& graph = *LogicEditorManager::instance;
    const auto fleet = graph.CreateActionNode<A_CreateFleet>(graph.AddNode(0));
    LevelEditorInspector::HideAll();
    fleet->fleetName = name;
    fleet->createAtLocation = place;
    fleet->SystemID = star;
    fleet->ships = {ship};
    fleet->count = fleet->models = {1};
    return fleet;
  }
  void OpenMap() {
    LevelEditorManager::SwitchUI(EditorStage::Mode::Level);
    editor.Step(2);
  }
  void Choose(LevelEditorLocationChooser::FilterLocation places, const std::string& whyNot) {
    OpenMap();
    auto& chooser = *LevelEditorInspector::Find<LevelEditorLocationChooser>();
    chooser.Show(EntityRegistry::GetItem<A_CreateFleet>(0), std::move(places),
                 &LevelEditorLocationChooser::FilterSingleSpaceItem, whyNot, "Taken");
    chooser.onLocationChoosen = [this](const std::string& id) { chosen = id; };
    editor.Step();
  }
  static std::vector<std::string> Icons() {
    std::vector<std::string> ids;
    for (const FleetIcon* icon : SceneObject::FindAll<FleetIcon>()) ids.push_back(icon->GetFleet()->id);
    return ids;
  }

  EditorStage editor;
  std::string chosen;
};

TEST_F(EditorMap, ShowsWhatStandsInTheStarSystemThatWasTapped) {
  AddFleet("Far", "P1_o", eShip::frigate, 1);
  // A fleet at P77_o or without a place gets no icon in either system, and must cause no error in
  // the stage.
  AddFleet("Nowhere", "P77_o", eShip::frigate);
  AddFleet("Unplaced", "", eShip::frigate);
  OpenMap();
  EXPECT_THAT(Icons(), ElementsAre("F0"));
  editor.Tap("tUI_Galaxy");
  editor.Click("S1");
  EXPECT_THAT(Icons(), ElementsAre("F1"));
}

TEST_F(EditorMap, AFleetIsEditedFromItsIconWhicheverNodeWasSelected) {
  const auto other = AddFleet("Other", "P4_o", eShip::frigate);
  LogicEditorManager::SaveAll();
  OpenMap();
  editor.Tap("F0");
  editor.Tap("tUI_Name");
  editor.Type(" One");
  editor.Tap("Close");
  EXPECT_EQ(EntityRegistry::GetNameOf("F0"), "Alfa One");
  EXPECT_EQ(other->fleetName, "Other");
  EXPECT_FALSE(LogicEditorManager::saved);
}

TEST_F(EditorMap, APickedStarIsOnlyAnAnswerAndLeavingGivesNone) {
  const auto ask = [this] {
    OpenMap();
    LevelEditorManager::SetMapType(LevelEditorManager::MapType::Galaxy);
    // Appends instead of assigning, so that a wrong extra answer stays visible: if the drag on S3
    // counted as a pick, chosen would read S3S2.
    LevelEditorManager::OnStarClick.Add([this](const std::string& id) { chosen += id; });
    editor.Step();
  };
  ask();
  editor.Drag("S3", {100, 0});
  editor.Tap("S2");
  EXPECT_EQ(Player::currentStarSystemID, "S0");
  ask();
  editor.PressKey(engine::Key::escape);
  EXPECT_EQ(chosen, "S2");
  EXPECT_TRUE(LevelEditorManager::instance->logicUI->IsActive());
}

TEST_F(EditorMap, AStarTappedForAFleetAnswersNoOlderQuestion) {
  LogicEditorManager& graph = *LogicEditorManager::instance;
  LogicEditorNode& node = graph.AddNode(0);
  const auto closed = graph.CreateActionNode<A_BlockExpanseStar>(node);
  graph.ShowInspector(node);
  // Starts a star pick for the block action, then leaves it for F0 and its location. The later tap
  // on S2 must only open that system for the fleet, so starID stays empty.
  for (const char* control : {"Choose a star system", "tUI_StarSystem", "F0", "tUI_Location", "tUI_Galaxy"})
    ASSERT_TRUE(TapInPanel(editor, control)) << control;
  editor.Tap("S2");
  EXPECT_EQ(closed->starID, "");
  EXPECT_EQ(Player::currentStarSystemID, "S2");
}

TEST_F(EditorMap, ATapListsThePlacesNearItWithWhoIsThere) {
  Choose({}, "");
  editor.Drag("P3_o", {60, 0});
  EXPECT_FALSE(editor.Shows("Alfa"));
  editor.Tap("P3_o");
  editor.Tap("Alfa");
  EXPECT_EQ(chosen, "P3_o");

  AddFleet("Beta", "P3_o", eShip::frigate);
  AddFleet("Depot", "P3_o", eShip::depot);
  // Cleared because the first pick left P3_o in it. The place now holds Alfa, Beta and Depot,
  // which the map sums up as +3.
  chosen.clear();
  Choose({}, "");
  editor.Tap("P3_o");
  editor.Tap("+3");
  EXPECT_TRUE(editor.Shows("Taken"));
  EXPECT_EQ(chosen, "");
}

TEST_F(EditorMap, PlacesThatAreRefusedWithoutAReasonHaveNoSign) {
  const auto wormholes = [](const SpaceLocation& place) { return place.IsWormhole(); };
  // With a reason to show, a refused place keeps its sign; with an empty one the sign disappears.
  Choose(wormholes, "Not here");
  EXPECT_TRUE(editor.Find("P3_o"));
  Choose(wormholes, "");
  EXPECT_FALSE(editor.Find("P3_o"));
}

TEST_F(EditorMap, APickGoesOnInAnotherStarSystemAndFindsItsWayBack) {
  Choose({}, "");
  editor.Tap("tUI_Galaxy");
  editor.Tap("S1");
  ASSERT_EQ(Player::currentStarSystemID, "S1");
  // Leads back to S0, where the fleet being placed stands, while the pick is still going on.
  editor.Tap("Where is it?");
  EXPECT_EQ(Player::currentStarSystemID, "S0");
  editor.PressKey(engine::Key::escape);
  EXPECT_TRUE(LevelEditorManager::instance->logicUI->IsActive());
  EXPECT_THAT(LevelEditorInspector::Current(), IsEmpty());
}

TEST_F(EditorMap, APanelComesBackFromAPickWhereItWasOpened) {
  const auto fleet = EntityRegistry::GetItem<A_CreateFleet>(0);
  for (const bool isOnMap : {false, true}) {
    LevelEditorInspector::HideAll();
    if (isOnMap) OpenMap();
    // The cast is needed because a conditional expression with one void arm must have both void.
    isOnMap ? void(editor.Tap("F0")) : LogicEditorManager::instance->ShowInspector(*fleet->Node);
    TapInPanel(editor, "tUI_Location");
    editor.PressKey(engine::Key::escape);
    ASSERT_TRUE(editor.Shows("Add ship"));
    EXPECT_EQ(LevelEditorManager::instance->levelUI->IsActive(), isOnMap);
  }
  // The last pass of the loop left the panel open on the map, so this pick starts there and F0's
  // icon has to move.
  Vec2 before, after;
  editor.PixelOf(*editor.Find("F0"), before);
  for (const char* control : {"tUI_Location", "P4_o", "Mars - orbit"}) ASSERT_TRUE(TapInPanel(editor, control));
  EXPECT_EQ(fleet->createAtLocation, "P4_o");
  ASSERT_TRUE(editor.Shows("Add ship") && editor.Find("F0"));
  editor.PixelOf(*editor.Find("F0"), after);
  EXPECT_NE(before, after);
}

TEST_F(EditorMap, PlacingAUnitIsOneStepOfUndo) {
  LogicEditorManager& graph = *LogicEditorManager::instance;
  LogicEditorNode& node = graph.AddNode(0);
  const int id = node.id;
  graph.CreateActionNode<A_CreateJumpgate>(node);
  LevelEditorInspector::HideAll();
  graph.ShowInspector(node);
  ASSERT_TRUE(TapInPanel(editor, "tUI_Location"));
  LevelEditorInspector::Find<LevelEditorLocationChooser>()->Select("W0");
  // Finds the node by id on each call, so the check after Undo does not depend on the earlier
  // reference.
  const auto place = [id] { return EntityRegistry::GetNode(id)->GetAction<A_CreateJumpgate>()->createAtLocation; };
  EXPECT_EQ(place(), "W0");
  LevelEditorInspector::HideAll();
  graph.undo->Undo();
  EXPECT_EQ(place(), "");
}

class ShipPicker : public testing::Test {
 protected:
  ~ShipPicker() override { EXPECT_THAT(editor.Errors(), IsEmpty()); }
  // Sets the handlers after Show, because hiding and showing the picker again drops them. Preset
  // and count share one handler and are told apart by order: ship, preset, count.
  void Open() {
    picker.Show();
    picker.onSelect = [this](eShip ship) { answers.emplace_back(engine::NameOf(ship)); };
    picker.onPresetChanged = picker.onCountChanged = [this](int n) { answers.push_back(std::to_string(n)); };
  }

  EditorStage editor;
  LevelEditorFleetShipDrawer& picker = *LevelEditorInspector::Find<LevelEditorFleetShipDrawer>();
  std::vector<std::string> answers;
};

TEST_F(ShipPicker, AnswersOnceWithShipModelAndCount) {
  Open();
  picker.SetCurrentShip(eShip::cruiser);
  picker.SetPresetID(3);
  picker.SetCount(50);
  picker.AddCount();
  picker.AddCount();
  editor.StepSeconds(0.3);
  editor.Tap("-10");
  editor.Tap("Apply");
  // Apply has already answered, so this must add nothing. Preset 3 was answered as 1, and 51 is
  // the count left after both AddCount calls and the -10 button.
  picker.Select();
  EXPECT_THAT(answers, ElementsAre("cruiser", "1", "51"));
}

TEST_F(ShipPicker, ForgetsWhoAskedBefore) {
  Open();
  picker.Hide();
  picker.Show();
  picker.Select();
  EXPECT_THAT(answers, IsEmpty());
}

TEST_F(ShipPicker, NeverAnswersWithAShipThatIsNotListed) {
  Open();
  picker.ShowOnlyPlayerShips();
  // Leaves one ship to choose, so the next group has none and Select stays silent until the group
  // is changed back.
  picker.SetFilter([](eShip ship) { return ship == eShip::P_bomber_B; });
  picker.ChangeGroup(1);
  picker.Select();
  EXPECT_THAT(answers, IsEmpty());
  picker.ChangeGroup(-1);
  picker.Select();
  EXPECT_EQ(answers.at(0), "P_bomber_B");
}

TEST_F(ShipPicker, ShowsEveryShipAsAModelThatDoesNothing) {
  for (const eShip ship : engine::ValuesOf<eShip>()) {
    if (int(ship) < int(eShip::lightCarrier) || ship == eShip::num) continue;
    Open();
    // The player's ships are listed only in this mode, which has to be set again after each Open.
    if (ship >= eShip::P_interceptor_A && ship < eShip::alien_Fighter) picker.ShowOnlyPlayerShips();
    picker.SetCurrentShip(ship);
    editor.Step();
    const SceneObject* const model = SceneObject::Find("Turntable")->Child(0);
    ASSERT_TRUE(model && model->GetBelow<MeshRenderer>()) << engine::NameOf(ship);
    EXPECT_FALSE(model->GetBelow<Behaviour>(engine::Search::all));
    picker.Select();
    // Answers pile up over the loop, three for each Select, so the ship's name is third from the
    // end. With fewer than three the unsigned index wraps and at() throws.
    EXPECT_EQ(answers.at(answers.size() - 3), engine::NameOf(ship));
  }
}

TEST(EditorCameraRotator, StopsAtItsLimit) {
  EditorStage editor(EditorStage::Mode::Menu);
  auto& rotator = SceneObject::Create("Eye").Add<EditorCameraRotator>();
  rotator.cameraAngleLimit = {-30, 30};
  editor.Drag("Before the first flight", {0, 300});
  // Euler angles are read here from 0 to 360, so the lower limit of -30 appears as 330.
  EXPECT_NEAR(engine::ToEuler(rotator.targetRot).x, 330, 0.1f);
}

TEST(LineMaker, RepeatsItsTextureForEachWidth) {
  EditorStage editor;
  auto& line = SceneObject::Create("Line").Add<LineMaker>();
  line.Draw({0, 0, 0}, {4, 0, 0});
  const engine::Mesh& mesh = *line.Object().Get<MeshRenderer>()->mesh;
  // The corners lie 1 to either side of the line from x = 0 to x = 4. Vertex 2 is the upper far
  // one, where u has reached 4.
  EXPECT_THAT(mesh.positions, ElementsAre(Vec3(0, -1, 0), Vec3(0, 1, 0), Vec3(4, 1, 0), Vec3(4, -1, 0)));
  EXPECT_EQ(mesh.uv[2], Vec2(4, 1));
}

}  // namespace
}  // namespace game
