// The canvas and the galaxy for an author who has only keys or a pad.
#include "PadWalk.h"
#include "core/services/Trl.h"
#include "editor/EditorStage.h"
#include "editor/StoryGraph.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "input/Pads.h"
#include "logic/campaigns/CampaignData.h"
#include "state/player/Player.h"

namespace game {
namespace {

// Works the editor by keys that count as a pad: nodes are copied, moved, connected, grouped and
// deleted, a star is chosen and a text is written. PressInTurn switches the keyboard to pad mode
// and waits after each key, so that the selection has moved before the next one. Each sequence
// starts from where the one before it left the selection, so a key added or dropped shifts all
// that follow in the same test.
void PressInTurn(engine::GameDriver& game, std::initializer_list<engine::Key> keys) {
  engine::Pads::SetKeyboardIsPad(true);
  for (const engine::Key key : keys) {
    game.PressKey(key);
    game.StepSeconds(0.35);
    EXPECT_TRUE(ControllerInput::HaveUIInputFromJoystick());
  }
}

Vec2 SpotOfNode(int id) {
  return Vec2(StoryNodeAt(id).Place().LocalPosition());
}

// A new project has its nodes 0, 2 and 1 in a row, with a cap between each two.
TEST(EditorByKeys, CopiesMovesConnectsGroupsAndDeletes) {
  using enum engine::Key;
  EditorStage editor;
  // Four steps to the right lead over cap, node 2 and cap to node 1, the last in the row.
  PressInTurn(editor, {down, down, right, right, right, right});
  PressInTurn(editor, {enter, right, enter, enter});  // "Copy" in the pop-up, and its place
  ASSERT_EQ(LogicEditorManager::GetNodes().size(), 4u);
  EXPECT_EQ(SpotOfNode(3), SpotOfNode(1) - Vec2(0, 2));

  PressInTurn(editor, {f, left, down, enter});
  // The copy stood two below node 1; one step left and one down make that (1, 3).
  EXPECT_EQ(SpotOfNode(3), SpotOfNode(1) - Vec2(1, 3));
  PressInTurn(editor, {f, right, backspace});
  EXPECT_EQ(SpotOfNode(3), SpotOfNode(1) - Vec2(1, 3)) << "a move that is cancelled";

  PressInTurn(editor, {up, right, right, r, down, enter});
  EXPECT_THAT(LogicHelper::GetSuccessorIds(StoryNodeAt(1)), testing::ElementsAre(3));
  // The same two steps as by touch: the first enter selects the cap, the second removes its edge.
  PressInTurn(editor, {up, enter, enter});  // the cap
  EXPECT_THAT(LogicHelper::GetSuccessorIds(StoryNodeAt(1)), testing::IsEmpty());

  PressInTurn(editor, {down, backspace, right, right, enter, enter, r});
  ASSERT_EQ(NodeGroupUtility::Groups().size(), 1u);
  EXPECT_EQ(StoryNodeAt(3).nodeGroup, NodeGroupUtility::Groups()[0]);

  PressInTurn(editor, {enter, enter});
  EXPECT_EQ(LevelEditorInspector::Current().size(), 1u) << "its panel";
  PressInTurn(editor, {backspace, enter, right, right, enter});
  EXPECT_EQ(LogicEditorManager::GetNodes().size(), 3u);
  EXPECT_THAT(editor.Errors(), testing::IsEmpty());
}

TEST(EditorByKeys, ChoosesAStar) {
  using enum engine::Key;
  EditorStage editor(EditorStage::Mode::Level);
  PressInTurn(editor, {down, f});
  EXPECT_EQ(SelectedByPad(), "S0");
  PressInTurn(editor, {right});
  // Read before enter, to compare the star that was selected with the one that the game then
  // takes.
  const std::string star = SelectedByPad();
  PressInTurn(editor, {enter});
  EXPECT_NE(star, "S0");
  EXPECT_EQ(Player::currentStarSystemID, star);
}

TEST(EditorByKeys, DoNotBeginOnWhatDeletesACopy) {
  EditorStage editor(EditorStage::Mode::Menu);
  // The name is formatted as that of a copy from another device, the kind of project whose page
  // offers to delete it.
  Project::Create(Trl::GetFormat("tProjectFromDevice", "First Watch", "Phone"));
  editor.StepSeconds(0.4);
  // Without this button on the page, the check of where the pad begins would prove nothing.
  EXPECT_TRUE(editor.Find("tUI_Delete"));
  PressInTurn(editor, {engine::Key::enter});
  EXPECT_EQ(SelectedByPad(), "tUI_Overview");
}

TEST(EditorByKeys, WritesIntoABoxAndLeavesIt) {
  using enum engine::Key;
  EditorStage editor(EditorStage::Mode::Menu);
  editor.Tap("tUI_Overview");
  editor.StepSeconds(0.4);
  PressInTurn(editor, {down});
  // Puts the pad on the box directly, so the test does not depend on where it stands on the page.
  ControllerSelectionWindow::GetFocusWindow()->SelectObject(editor.Find("tUI_Tagline"));
  PressInTurn(editor, {enter});  // its window is typed into at once
  editor.Type("One night");
  PressInTurn(editor, {down, enter});  // "Done"
  // The exact text also shows that the keys for leaving the box were not typed into it.
  EXPECT_EQ(Project::Current->campaignData->tagline, "One night");
}

}  // namespace
}  // namespace game
