// The panels of all kinds of nodes: what they write, and how they look.
#include "PadWalk.h"
#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "editor/EditorStage.h"
#include "editor/StoryGraph.h"
#include "editor/TapInPanel.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "graphics/MeshRenderer.h"
#include "input/InputFeed.h"
#include "input/Pads.h"
#include "input/TapGuard.h"
#include "ui/elements/TreeView.h"

namespace game {
namespace {

// Fleets, a station, a gate and an objective, and behind them the node that is edited.
LogicEditorNode& OpenBehindUnits(const std::string& kind, const std::string& values) {
  // Panels of the case before are closed first, since the story they belong to is about to be
  // replaced.
  LevelEditorInspector::HideAll();
  // The third value of an entry lists the nodes it leads to. The chain runs from 0 to 5, so the
  // edited node comes after everything it may refer to: fleets F0 and F1, station SS0, gate F2 and
  // objective Q0.
  OpenStory({{"A_CreateFleet", FleetValues("F0", "Alfa", 0), {1}},
             {"A_CreateFleet", FleetValues("F1", "Raiders"), {2}},
             {"A_Create_Space_Station", "1;2;P4_o;21@29;SS0;Haven", {3}},
             {"A_CreateJumpgate", "F2;W0;0;10;1", {4}},
             {"A_QuestLog_Add", "Q0;Go home", {5}},
             {kind, values}});
  return StoryNodeAt(5);
}

// The node is made the current one before its panel opens.
void Inspect(LogicEditorNode& node) {
  LogicEditorManager::CurrentNode = node;
  LogicEditorManager::instance->ShowInspector(node);
}

// Each case opens a node with the stored values "before", works its panel by the taps and compares
// the values that are written with "after".
TEST(Panels, WriteWhatTheGameReads) {
  struct Case {
    std::string kind, before;
    std::vector<std::string> taps;
    std::string after;
  };
  // Several cases sit at a limit: 2147483640 + 100 stops at 2147483647, a reputation of 95 + 10 at
  // 100, and a time of 5 - 10 at 0. Others type the characters that separate stored fields, which
  // have to be dropped: "a;b|c@d" becomes "abcd".
  const Case cases[] = {
      {"A_AddGold", "0", {"+1000", "-10"}, "990"},
      {"A_AddGold", "2147483640", {"+100"}, "2147483647"},
      {"A_DestroyFleet", "", {"Raiders"}, "F1"},
      {"A_SendFleet", ";", {"Raiders", "Haven"}, "F1;SS0"},
      {"A_SetFleetNation", ";13", {"Haven", "Redmarch"}, "SS0;7"},
      {"A_FleetPurchasable", ";0", {"Haven", "+100"}, "SS0;100"},
      {"A_FleetAddShip", ";;;", {"tFleet", "Alfa", "tAddShip", "tAddShip"}, "F0;730;1;0"},
      {"A_CreateFleet",
       FleetValues("F3", "Old"),
       {"tUI_Name", "type er", "type ;", "tUI_Nation", "Concordia"},
       FleetValues("F3", "Older", 1)},
      {"A_CreateFleet", FleetValues("F3", "Old"), {"M1", "Remove"}, "2;1;0;P3_o;;;F3;Old;"},
      {"A_Create_Space_Station", "1;2;P5_o;22;SS1;Far", {"tUI_AddModule", "Landing hangar"}, "1;2;P5_o;22@29;SS1;Far"},
      {"A_Shop_ShipPrice", ";100", {"Haven", "+10"}, "SS0;90"},
      {"PlayerAddGroupShip", "", {"tAddShip", "tAddShip"}, "|460;"},
      {"ShopAddGroupShip", "SS0", {"tAddShip", "tAddShip"}, "SS0|460;1"},
      {"A_RemovePlayerCargo", "15;0", {"Choose a ware", "Water", "+10"}, ";10"},
      {"A_AddReputation", "13;95", {"Choose a nation", "Fernhold", "+10"}, "4;100"},
      {"LogicActionSetEnemy", "13;13;1", {"Concordia"}, "1;13;"},
      {"A_SetupJobs", "0", {"tNation_syndicate", "tNation_transport"}, "6"},
      {"A_JumpgateSetProgress", "F2;95", {"+10"}, "F2;100"},
      {"A_CreateJumpgate", "F3;;0;10;1", {"tUI_Progress", "+100", "tUI_Price", "+10"}, ";10;100;1"},
      {"LogicActionCreateFleetAtFleet", "2;1;1;;301;1;F3;Late;1", {"tUI_Location", "Haven"}, "1;SS0;301"},
      {"A_BlockExpanseStar", "", {"Choose a star system", "S2"}, "S2"},
      {"A_QuestLog_Add", "Q1;", {"tUI_TapToWrite", "type a;b|c@d", "Save"}, "Q1;abcd"},
      {"A_QuestLog_Remove", "", {"Go home"}, "Q0"},
      {"fleet_destroyed", "", {"Raiders"}, "F1"},
      {"docked_in_fleet", "", {"Haven"}, "SS0"},
      {"timeOver", "5", {"-10"}, "0"},
      {"gold", "0;2", {"+100", "more than"}, "100;1"},
      {"reputation", "13|0;2", {"Choose a nation", "Fernhold", "+10"}, "4|10;2"},
  };
  EditorStage editor;
  for (const Case& edit : cases) {
    Inspect(OpenBehindUnits(edit.kind, edit.before));
    // An entry that starts with "type " is typed into the field that has the focus, without that
    // prefix. "type er" turns Old into Older. Any other entry is the name of a control in the
    // panel.
    for (const std::string& control : edit.taps)
      control.starts_with("type ") ? editor.Type(control.substr(5)) : void(TapInPanel(editor, control));
    LevelEditorInspector::HideAll();
    // A part of the text is enough, because some cases name just the fields that change:
    // ";10;100;1" leaves out the start of the gate's values. A node without values counts as empty
    // text.
    EXPECT_THAT(WrittenStory()["nodes"][5].value("s", ""), testing::HasSubstr(edit.after)) << edit.kind;
    // Opening a story leaves the flag true, so false here means that the edit was noticed as a
    // change.
    EXPECT_FALSE(LogicEditorManager::saved) << edit.kind;
  }
  EXPECT_THAT(editor.Errors(), testing::IsEmpty());
}

// Finger 2 is the palm and stays down while finger 1 taps the canvas. The panel has to survive
// that tap and one right after the guard is raised, and to close at an ordinary tap.
TEST(Panels, StayOpenWhileAPalmRestsOnTheScreen) {
  EditorStage game;
  Inspect(OpenBehindUnits("A_AddGold", "0"));
  // Steps between down and up let the game see the two as separate events.
  const auto tapCanvas = [&game] {
    engine::InputFeed::FingerDown(1, {200, 400});
    game.Step(2);
    engine::InputFeed::FingerUp(1);
    game.Step(2);
  };
  game.Step(2);
  engine::InputFeed::FingerDown(2, {100, 650});
  game.Step(2);
  tapCanvas();
  engine::InputFeed::FingerUp(2);
  game.Step(2);
  EXPECT_FALSE(LevelEditorInspector::Current().empty());
  engine::TapGuard::Raise();
  tapCanvas();
  EXPECT_FALSE(LevelEditorInspector::Current().empty());
  // Half a second is enough for the guard to lapse, so the same tap that was ignored before now
  // closes the panel.
  game.StepSeconds(0.5);
  tapCanvas();
  EXPECT_TRUE(LevelEditorInspector::Current().empty());
}

// No edge leads to the third node, so choosing a fleet that another node creates has to show the
// advice.
TEST(Panels, TellAnAuthorToConnectANodeFirst) {
  EditorStage editor;
  OpenStory({{"A_CreateFleet", FleetValues("F0", "Alfa", 0), {1}},
             {"A_CreateFleet", FleetValues("F1", "Raiders")},
             {"A_DestroyFleet"}});
  Inspect(StoryNodeAt(2));
  TapInPanel(editor, "Raiders");
  EXPECT_TRUE(editor.Shows("Connect this node first"));
}

// Goes down to the leaves and adds one name for each, while branches add nothing themselves. A
// leaf without an action kind is taken as a condition, and its item must then hold an enum, or
// std::get throws.
void CollectKinds(const UI::TreeViewItem& item, std::vector<std::string>& kinds) {
  for (const auto& below : item.items) CollectKinds(*below, kinds);
  if (item.IsBranch()) return;
  const LogicKind* const action = NodeTypeListitem::GetActionKind(item);
  kinds.emplace_back(action ? action->name
                            : engine::NameOf(LogicCondition::eCondition(std::get<AnyEnum>(item.item).Number())));
}

TEST(Panels, AreWorkedByAPadAndExplainThemselves) {
  EditorStage editor;
  Inspect(OpenBehindUnits("A_CreateFleet", FleetValues("F3", "Old")));
  TapInPanel(editor, "window/help");
  editor.StepSeconds(0.3);
  // The start of the help text is enough to recognise it and does not depend on how the rest is
  // laid out.
  EXPECT_TRUE(editor.Shows(Trl::Get("tCreateFleet_D").substr(0, 20)));
  editor.PressKey(engine::Key::escape);

  // The values are empty, so the pad has to reach the controls of a panel in which nothing is
  // chosen yet.
  for (const char* kind : {"A_CreateFleet", "A_Create_Space_Station", "A_SendFleet", "A_CreateJumpgate", "A_SetupJobs",
                           "ShopAddGroupWare", "A_QuestLog_Add", "player_at_fleet", "playerCargo"}) {
    Inspect(OpenBehindUnits(kind, ""));
    EXPECT_THAT(UnreachedByPad(editor), testing::IsEmpty()) << kind;
  }
}

// Who only looks at a node, or at what it could refer to, changes nothing with a hasty Return or two.
TEST(Panels, ReturnConfirmsWhatIsThere) {
  // An empty picker keeps the presses on the panel itself. Otherwise the named control is tapped
  // first and the presses fall on what it opens.
  struct Case {
    std::string kind, values;
    std::string picker = "";  // the control that leads to it
  };
  // Both chosen and unchosen values are here. Ware 15, for one, is shown as "Choose a ware", and a
  // Return there must not settle on the first ware in the list.
  const Case cases[] = {
      {"fleet_destroyed", "F1"},
      {"fleet_destroyed", ""},
      {"A_DestroyFleet", "F1"},
      {"A_AddGold", "500"},
      {"timeOver", "5"},
      {"gold", "100;1"},
      {"A_SetFleetNation", "SS0;7"},
      {"A_JumpgateSetProgress", "F2;50"},
      {"A_SetupJobs", "6"},
      {"A_Node_Activate", "1"},
      {"A_QuestLog_Add", "Q1;Win it"},
      {"A_FleetAddShip", "F1;730;1;0", "tFleet"},
      {"A_AddReputation", "4;50", "tUI_Nation"},
      {"A_RemovePlayerCargo", "3;10", "tUI_Ware"},
      {"A_RemovePlayerCargo", "15;10", "tUI_Ware"},
      {"fleetHasShip", "F1|301;2", "tUI_Ship"},
      {"fleetHasShip", "F1|0;2", "tUI_Ship"},
      {"A_CreateFleet", FleetValues("F3", "Old"), "tUI_Location"},
      {"A_CreateFleet", "2;1;0;P3_o;301;3;F3;Old;4", "M4"},
      {"A_BlockExpanseStar", "S2|1", "Cinder"},
      {"A_BlockExpanseStar", "|1", "Choose a star system"},
  };
  EditorStage editor;
  engine::Pads::SetKeyboardIsPad(true);
  for (const Case& seen : cases) {
    LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
    Inspect(OpenBehindUnits(seen.kind, seen.values));
    // The whole story is kept, so a node added by accident is noticed as well as a changed value.
    const engine::Json before = WrittenStory();
    EXPECT_TRUE(seen.picker.empty() || TapInPanel(editor, seen.picker)) << seen.picker;
    // The first press may close a picker and the next ones then reach what lies beneath it. The
    // pause before each keeps a press from being swallowed as part of the one before.
    for (int presses = 0; presses < 3; ++presses) {
      editor.StepSeconds(0.5);
      editor.PressKey(engine::Key::enter);
    }
    LevelEditorInspector::HideAll();
    EXPECT_EQ(WrittenStory(), before) << seen.kind << " " << seen.picker;
    // Writing the same value again would leave the text equal, so the flag is checked too: nothing
    // may be reported as a change.
    EXPECT_TRUE(LogicEditorManager::saved) << seen.kind << " " << seen.picker;
  }
}

class PanelsLook : public ScreenLook {
 protected:
  // Starts the scene anew with a project of its own and goes to the graph, where the panels open.
  // The wait for the picture is skipped when none is taken.
  void OpenEditor() {
    game->Start(SceneName::editor);
    Project::Create("Panels");
    LevelEditorManager::SwitchUI(LevelEditorManager::Mode::Logic);
    game->StepSeconds(TakesPictures() ? 1 : 0);
  }
};

// The names are collected once, since they do not depend on the language. The editor is then
// started again for each language.
TEST_P(PanelsLook, EveryKindHasOneWithRoomForItsTexts) {
  std::vector<std::string> kinds;
  CollectKinds(*NodeTypeListitem::ActionTree().root, kinds);
  CollectKinds(*NodeTypeListitem::ConditonTree().root, kinds);
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    OpenEditor();
    for (const std::string& kind : kinds) {
      Inspect(OpenBehindUnits(kind, ""));
      game->Step(3);
      // Exactly one panel has to open for each kind, even with empty values.
      EXPECT_EQ(LevelEditorInspector::Current().size(), 1u) << kind;
      Look("panel " + kind);
      LevelEditorInspector::HideAll();
      // Opening and closing a panel must not count as a change, even when its node has no values
      // to show.
      EXPECT_TRUE(LogicEditorManager::saved) << kind;
    }
  }
  EXPECT_THAT(game->Errors(), testing::IsEmpty());
}

TEST_P(PanelsLook, StationsOfEveryStyleAreShown) {
  OpenEditor();
  // The explicit pair gives the list its element type, which the braced entries after it could not
  // do by themselves.
  for (const auto& [kind, parts] : {std::pair("A_Create_Space_Station", "21@23@26@29"),
                                    {"A_Create_Space_Station", "31@36@39"},
                                    {"A_Create_Ground_Station", "101@104@111"}}) {
    // The parts are joined by @ and go into the fourth field of the station's values.
    Inspect(OpenBehindUnits(kind, fmt::format("1;2;P5_o;{};SS1;Far", parts)));
    Tap("tUI_View", fmt::format("station {}", parts));
    // Finding the preview is not enough: a mesh renderer below it shows that something was built
    // from the parts.
    EXPECT_TRUE(SceneObject::Find("Station preview")->GetBelow<MeshRenderer>());
    game->Tap("tUI_Back");
    // The preview has to be gone after going back, or the next style would find the old one.
    EXPECT_FALSE(SceneObject::Find("Station preview"));
  }
  EXPECT_THAT(game->Errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Sizes, PanelsLook, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
