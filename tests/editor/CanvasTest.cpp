// The canvas under an author's fingers.
#include <SDL2/SDL_stdinc.h>

#include "ScreenLook.h"
#include "app/App.h"
#include "core/services/Trl.h"
#include "editor/LargeStory.h"
#include "editor/StoryGraph.h"
#include "editor/graph/canvas/CanvasView.h"
#include "editor/graph/canvas/NodeLook.h"
#include "editor/graph/canvas/NodeWarnings.h"
#include "editor/graph/edges/CombinedFreqLineMaker.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/LogicEditorGroupNode.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "graphics/Camera.h"
#include "graphics/DrawCounts.h"
#include "graphics/GraphicsDevice.h"
#include "input/InputFeed.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "ui/common/MUI_Input.h"
#include "ui/fields/MUI_InputText.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Drives the story canvas by finger and mouse and checks the nodes, edges, groups and warnings
// that result. A test opens a story with OpenOnCanvas, may lay groups over it with GroupOnCanvas,
// and then turns places on the grid into pixels for its taps and drags. Those pixels hold only for
// the current pan and zoom, so they are worked out anew for each gesture. Most of the state is
// shared through LogicEditorManager and NodeGroupUtility, whose `saved` flag and save text show
// whether a gesture has changed anything.
CanvasView& ViewOfCanvas() {
  return *LogicEditorManager::instance->holder->Get<CanvasView>();
}

// The 1 as last component makes the canvas's own position count as well as its scale, so a pan or
// zoom is part of the result.
Vec2 PixelOnCanvas(Vec2 place) {
  const Vec3 inWorld = ViewOfCanvas().Place().ToWorld() * Vec4(place, 0, 1);
  return Vec2(MUI_Input::GetCamera()->WorldToScreen(inWorld));
}
Vec2 PlaceOfNode(int id) {
  return Vec2(StoryNodeAt(id).Place().LocalPosition());
}
Vec2 PixelOfNode(int id) {
  return PixelOnCanvas(PlaceOfNode(id));
}
// A spot off the middle: a drag from here draws an edge, while one from PixelOfNode moves the
// node.
Vec2 RimOfNode(int id) {
  return PixelOnCanvas(PlaceOfNode(id) + Vec2(0.67f, 0.2f));
}
std::vector<int> AfterNode(int id) {
  return LogicHelper::GetSuccessorIds(StoryNodeAt(id));
}

// The three first nodes in a row, and the others in a second one below it.
void OpenOnCanvas(engine::GameDriver& game, std::vector<StoryNode> more) {
  // Puts nodes 0 to 2 first, so those that a test passes begin at id 3, and their followers must
  // be numbered that way.
  more.insert(more.begin(),
              {{"A_CreateFleet", FleetValues("F0", "Alfa"), {1}}, {"A_AddGold", "1", {2}}, {"A_AddGold", "2"}});
  OpenStory(more);
  engine::Json file = WrittenStory();
  for (int i = 0; i < int(more.size()); ++i) {
    // Columns are 3 apart and rows too: node 0 gets (-3, 2), node 2 gets (3, 2), node 3 begins the
    // next row at (-3, -1) and node 6 the one at (-3, -4).
    file["nodes"][size_t(i)]["x"] = 3 * (i % 3) - 3;
    file["nodes"][size_t(i)]["y"] = 2 - 3 * (i / 3);
  }
  // The story is written out and loaded again, as the places are set in its file. The view is then
  // put back to the middle at zoom 1, so that the pixels are the same in each test.
  LogicEditorManager::Load(file, false);
  ViewOfCanvas().LookAt({0, 0}, 1);
  game.Step(3);
}

void DragByMouse(engine::GameDriver& game, Vec2 from, Vec2 to) {
  engine::InputFeed::MouseTo(from);
  game.Step();
  engine::InputFeed::MouseDown();
  // Eleven moves with a frame after each, the first still at `from` and the last at `to`, so that
  // the canvas sees a path and not a jump.
  for (int step = 0; step <= 10; ++step) {
    engine::InputFeed::MouseTo(glm::mix(from, to, float(step) / 10));
    game.Step();
  }
  engine::InputFeed::MouseUp();
  game.Step(2);
}

// A record is the middle and the size, then the name, then 1 if collapsed, and records are parted
// by @. The story is loaded again after the groups, so that its nodes find the group that they lie
// in.
void GroupOnCanvas(engine::GameDriver& game, std::string_view records) {
  const engine::Json story = WrittenStory();
  NodeGroupUtility::Load(records);
  LogicEditorManager::Load(story, false);
  game.Step(2);
}

TEST(Canvas, TheMouseMovesConnectsAndPans) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}});
  // Let go at (5.2, -0.8), the node settles on the nearest place of the grid, (5, -1).
  DragByMouse(editor, PixelOfNode(3), PixelOnCanvas({5.2f, -0.8f}));
  EXPECT_EQ(PlaceOfNode(3), Vec2(5, -1));
  DragByMouse(editor, RimOfNode(2), PixelOfNode(3));
  EXPECT_THAT(AfterNode(2), ElementsAre(3));
  DragByMouse(editor, PixelOnCanvas({0, -2}), PixelOnCanvas({-3, -2}));
  // Pulling the canvas 3 to the left moves the middle of the view 3 to the right, less the pixels
  // that pass before a drag begins.
  EXPECT_NEAR(ViewOfCanvas().Middle().x, 3, 0.7f);
  EXPECT_EQ(PlaceOfNode(3), Vec2(5, -1));
  EXPECT_TRUE(LevelEditorInspector::Current().empty()) << "no drag counts as a tap";
}

TEST(Canvas, ATremblingFingerStillTaps) {
  EditorStage editor;
  OpenOnCanvas(editor, {});
  // A way of some 6 pixels is still a tap: the pop-up opens and the story counts as unchanged.
  editor.DragAt(PixelOfNode(1), PixelOfNode(1) + Vec2(5, 4), 3);
  EXPECT_TRUE(editor.Shows("Copy"));
  EXPECT_TRUE(LogicEditorManager::saved);
}

TEST(Canvas, ASwitchGetsANewTargetButKeepsItsOldOneWhenThatIsRefused) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_Node_Activate", "0|1", {4}}, {"A_AddGold", "4"}, {"A_AddGold", "5"}});
  editor.DragAt(RimOfNode(3), PixelOfNode(5));
  EXPECT_THAT(AfterNode(3), ElementsAre(5));
  // Node 1 is one of the first three, whose edges are fixed, so it is refused as a target. The
  // switch must then keep 5 both as its edge and as the id in its action.
  editor.DragAt(RimOfNode(3), PixelOfNode(1));
  EXPECT_THAT(AfterNode(3), ElementsAre(5));
  EXPECT_EQ(StoryNodeAt(3).GetAction<A_Node_Activate>()->id, 5);
}

TEST(Canvas, TheEdgesOfTheFirstNodesCannotBeLost) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}});
  const Vec2 cap = (PixelOfNode(0) + PixelOfNode(1)) / 2.0f;
  // Dropping an edge on a cap would put node 3 between 0 and 1, and two taps on a cap would remove
  // its edge. Between the first nodes neither may happen.
  editor.DragAt(RimOfNode(3), cap);
  LogicEditorManager::EndModes();
  editor.TapAt(cap);
  editor.TapAt(cap);
  EXPECT_THAT(AfterNode(0), ElementsAre(1));
  EXPECT_TRUE(LogicEditorManager::saved);
}

TEST(Canvas, AnEdgeStaysWhenItRefusesANode) {
  EditorStage editor;
  OpenOnCanvas(
      editor,
      {{"A_AddGold", "3", {4, 5}}, {"A_AddGold", "4"}, {"playerDocked"}, {"A_AddGold", "6", {7}}, {"A_AddGold", "7"}});
  // Node 6 already leads to 7, and an action can be followed by one action only, so it cannot lead
  // to 4 as well.
  editor.DragAt(RimOfNode(6), (PixelOfNode(3) + PixelOfNode(4)) / 2.0f);
  EXPECT_TRUE(editor.Shows("One action can follow"));
  EXPECT_THAT(AfterNode(3), ElementsAre(4, 5));
  // The edges 0>1, 1>2, 3>4, 3>5 and 6>7 are all still there, so the refusal came before anything
  // was cut.
  EXPECT_EQ(LogicNodeDrawer::instance->Edges().size(), 5u);
  EXPECT_TRUE(LogicEditorManager::saved);
}

TEST(Canvas, LinesKeepTheirShapeAndColourWhenAnEarlierOneGoes) {
  EditorStage editor;
  auto& lines = SceneObject::Create("Lines").Add<CombinedFreqLineMaker>();
  lines.AddLine({9, 9}, {9, 9});
  lines.SetLineColor(lines.AddLine({0, 0}, {4, 0}), {1, 0, 0, 1});
  // The second line moves up to index 0. Its corners, its triangles, which must now count from 0,
  // and its red have to move with it.
  lines.RemoveLine(0);
  EXPECT_THAT(lines.mesh->positions, ElementsAre(Vec3(0, -1, 0), Vec3(0, 1, 0), Vec3(4, 1, 0), Vec3(4, -1, 0)));
  EXPECT_THAT(lines.mesh->submeshes[0], ElementsAre(0, 1, 2, 2, 3, 0));
  EXPECT_EQ(lines.GetLineColor(0).g, 0);
}

TEST(Canvas, AChainFollowsItsNodeAndAGroupsBorderSendsItBack) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3", {4}}, {"A_AddGold", "4", {5}}, {"A_AddGold", "5"}});
  // Reaches from 1.45 to 6.55 across, so of the row only node 5, at x = 3, lies in it.
  GroupOnCanvas(editor, "4;-2;5.1;5.1|Ending|0");
  editor.Tap("editor/move_one");
  editor.DragAt(PixelOfNode(3), PixelOnCanvas({-4, -2}));
  // Node 3 went one left and one down, and its follower 4 does the same, from (0, -1) to (-1, -2).
  // The chain stops at the group.
  EXPECT_EQ(PlaceOfNode(4), Vec2(-1, -2));
  EXPECT_EQ(PlaceOfNode(5), Vec2(3, -1)) << "it is in a group";

  // At (1, -3) the node would lie across the group's left border at 1.45, so it returns, and the
  // follower with it.
  editor.DragAt(PixelOfNode(3), PixelOnCanvas({1.1f, -3}));
  EXPECT_EQ(PlaceOfNode(3), Vec2(-4, -2));
  EXPECT_EQ(PlaceOfNode(4), Vec2(-1, -2));
  EXPECT_FALSE(StoryNodeAt(4).nodeGroup);
  // Node 5 is taken well out of the group and node 4 well into it; clear of the border, both drags
  // are accepted and the membership changes.
  editor.DragAt(PixelOfNode(5), PixelOnCanvas({-6, 0}));
  editor.DragAt(PixelOfNode(4), PixelOnCanvas({4, -3}));
  EXPECT_TRUE(StoryNodeAt(4).nodeGroup && !StoryNodeAt(5).nodeGroup);
}

TEST(Canvas, AGroupIsMovedResizedAndRenamed) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}});
  // Of the three records just the first can be used. The text without fields and the one with an
  // absurd place are dropped, as the save text below shows.
  GroupOnCanvas(editor, "-3;-1;3.1;3.1|Intro@no record@1e30;0;1;1|Far|0");
  // Held by its name above the border, the group moves by (-1.2, -0.85), on the grid (-1, -1), and
  // takes node 3 along.
  editor.DragAt(PixelOnCanvas({-3, 0.95f}), PixelOnCanvas({-4.2f, 0.1f}));
  EXPECT_EQ(NodeGroupUtility::GetSave(), "-4;-2;3.1;3.1|Intro|0");
  EXPECT_EQ(PlaceOfNode(3), Vec2(-4, -2));

  editor.DragAt(PixelOnCanvas({-2.8f, -0.8f}), PixelOnCanvas({1.4f, 0.1f}));
  // The corner is pulled 4 to the right and 1 up while the opposite one stays: the size grows from
  // 3.1 to 7.1 and 4.1, and the middle shifts by half of that, (2, 0.5).
  EXPECT_EQ(NodeGroupUtility::GetSave(), "-2;-1.5;7.1;4.1|Intro|0");
  EXPECT_TRUE(StoryNodeAt(4).nodeGroup);
  editor.DragAt(PixelOnCanvas({1.2f, 0.2f}), PixelOnCanvas({-7, 0.2f}));
  EXPECT_NEAR(NodeGroupUtility::Groups()[0]->GetSize().x, 3.1f, 0.01f) << "the least size on the grid";
  EXPECT_FALSE(StoryNodeAt(4).nodeGroup);

  editor.Tap("window/settings");
  Vec2 field;
  editor.PixelOf(LevelEditorInspector::Current().back()->Object().GetBelow<MUI_InputText>()->Object(), field);
  editor.TapAt(field + Vec2(100, 0));
  // The bar and the @ part the fields and records of the save text, so only the 1 may get into the
  // name.
  editor.Type("|1@");
  editor.Tap("tUI_Apply");
  EXPECT_THAT(NodeGroupUtility::GetSave(), testing::EndsWith("|Intro1|0"));
  editor.TapAt(field + Vec2(100, 0));
  editor.Type("2");
  editor.TapAt(PixelOnCanvas({0, -4}));
  EXPECT_THAT(NodeGroupUtility::GetSave(), testing::EndsWith("|Intro12|0")) << "closing the panel keeps the name";
  editor.Tap("window/settings");
  editor.TapAt(field + Vec2(100, 0));
  editor.Type("3");
  // Going to the background must store the project with the name that is still being typed.
  engine::App::TellBackground(true);
  EXPECT_THAT(ProjectUtility::GetProjectData(Project::Current->ID), testing::HasSubstr("|Intro123|0"));
  editor.Tap("tUI_Ungroup");
  EXPECT_EQ(NodeGroupUtility::GetSave(), "");
  editor.Tap("window/undo");
  EXPECT_TRUE(StoryNodeAt(3).nodeGroup);
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Canvas, EdgesIntoACollapsedGroupCountAndCanBeRemoved) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3", {4}}, {"A_AddGold", "4"}, {"A_AddGold", "5"}});
  GroupOnCanvas(editor, "0;-1;3.1;3.1|Middle|1");
  // Node 4 is hidden in the group but still follows node 3, and that leaves no room for a second
  // action.
  editor.DragAt(RimOfNode(3), PixelOfNode(5));
  EXPECT_THAT(AfterNode(3), ElementsAre(4)) << "one action may follow, also a hidden one";
  LogicEditorManager::EndModes();
  // The cap lies halfway between node 3 at x = -3 and the group's node at x = 0.
  for (int tap = 0; tap < 2; ++tap) editor.TapAt(PixelOnCanvas({-1.5f, -1}));
  EXPECT_THAT(AfterNode(3), IsEmpty());

  editor.DragAt(PixelOnCanvas({0, -1}), PixelOnCanvas({2, -2}));
  EXPECT_EQ(PlaceOfNode(4), Vec2(2, -2));
  editor.TapAt(PixelOnCanvas({2, -2}));
  // Opened, the group would reach from 0.45 to 3.55 and lie over node 5 at (3, -1), so it stays
  // collapsed.
  editor.Tap("tUI_Edit");
  EXPECT_FALSE(StoryNodeAt(4).IsVisible) << "another node is in its place";
  LogicEditorManager::EndModes();
  editor.TapAt(PixelOnCanvas({2, -2}));
  // Deleting a collapsed group deletes the nodes in it, too.
  editor.Tap("tUI_Delete");
  EXPECT_FALSE(EntityRegistry::GetNode(4));
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Canvas, ACollapsedGroupSwallowsNothingThatItLiesOn) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}, {"A_AddGold", "5"}});
  GroupOnCanvas(editor, "-3;-1;3.1;3.1|Small|1@3;-2;3.1;7.1|Tall|1");
  // Opened at its new place, the tall group would cover node 4, and after the next drag the small
  // group as well. Being collapsed, it must take in neither.
  editor.DragAt(PixelOnCanvas({3, -2}), PixelOnCanvas({0, -3}));
  editor.DragAt(PixelOnCanvas({-3, -1}), PixelOnCanvas({0, -4}));
  const auto members = [](size_t group) { return NodeGroupUtility::Groups()[group]->nodes; };
  const auto expectMembersKept = [&](const char* when) {
    EXPECT_THAT(members(0), ElementsAre(EntityRegistry::GetNode(3))) << when;
    EXPECT_THAT(members(1), ElementsAre(EntityRegistry::GetNode(5))) << when;
    EXPECT_TRUE(StoryNodeAt(4).IsVisible) << when;
  };
  editor.Tap("window/undo");
  expectMembersKept("after undo");
  editor.Tap("window/redo");
  editor.Tap("window/save");
  ASSERT_TRUE(Project::Load(Project::Current->ID));
  expectMembersKept("after a load");

  // The last field lists the members by id. Only node 4 is left of it: the second 4, the -1, the
  // unknown 6 and the x are dropped. The group lies far from node 4, so the list decides and not
  // the place.
  GroupOnCanvas(editor, "9;9;3.1;3.1|Damaged|0|4;4;-1;6;x");
  EXPECT_THAT(members(0), ElementsAre(EntityRegistry::GetNode(4)));
}

TEST(Canvas, ANodeIsDraggedToTheGridAndBackByUndo) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}});
  editor.DragAt(PixelOfNode(3), PixelOnCanvas({1.3f, -2.2f}));
  EXPECT_EQ(PlaceOfNode(3), Vec2(1, -2));
  EXPECT_EQ(ViewOfCanvas().Middle(), Vec2(0)) << "the canvas stays";
  EXPECT_TRUE(editor.Shows("Not saved yet"));
  editor.Tap("window/undo");
  EXPECT_EQ(PlaceOfNode(3), Vec2(-3, -1));
  editor.Tap("window/redo");
  EXPECT_EQ(PlaceOfNode(3), Vec2(1, -2));
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Canvas, ANewNodeStandsBesideTheOneAddedLast) {
  EditorStage editor;
  CanvasView& view = *LogicEditorManager::instance->holder->Get<CanvasView>();
  view.LookAt(PlaceOfNode(2), 1);
  LogicEditorManager::instance->AddNode(0);
  EXPECT_EQ(PlaceOfNode(3), Vec2(4, 1)) << "the first three fill the row up to there";
  // Node 3 is no longer in view, so the next node goes to the middle of the view and not beside
  // it.
  view.LookAt({40, 0}, 1);
  LogicEditorManager::instance->AddNode(0);
  EXPECT_EQ(PlaceOfNode(4), Vec2(40, 0)) << "that one was out of sight";
}

TEST(Canvas, ANewStoryIsLaidOutAsOneReads) {
  EditorStage editor;
  Vec2 last = PlaceOfNode(1);
  for (int id = 3; id < 30; ++id) {
    LogicEditorManager::instance->AddNode(0);
    const Vec2 place = PlaceOfNode(id);
    // Each node is further right in the same row or in a lower one, so no edge of the story has to
    // be read backwards.
    EXPECT_TRUE(place.y < last.y || (place.y == last.y && place.x > last.x)) << id;
    last = place;
  }
  ViewOfCanvas().LookAt((PlaceOfNode(0) + last) / 2.0f, CanvasView::kLeastZoom);
  EXPECT_TRUE(ViewOfCanvas().Shows(last)) << last.x << ", " << last.y;
}

TEST(Canvas, NodesAndTheirLinesAreNeverHidden) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3", {5}}, {"A_AddGold", "4"}, {"A_AddGold", "5"}});
  // The edge from 3 to 5 is the last of the three. Node 4 stands right between its ends, so a
  // straight line would run behind it.
  const auto middleOfLine = [] { return LogicNodeDrawer::instance->Edges().back()->middle; };
  EXPECT_GT(middleOfLine().y, PlaceOfNode(4).y + 0.5f) << "it goes around the node that it only passes";
  editor.DragAt(PixelOfNode(4), PixelOfNode(3));
  // Dropped right onto another node, it must come to rest at least one unit away.
  EXPECT_GE(glm::distance(PlaceOfNode(4), PlaceOfNode(3)), 1);
  editor.Tap("window/undo");
  editor.DragAt(PixelOfNode(4), PixelOnCanvas({0, -4}));
  // With node 4 out of the way the line is straight again, and its middle is that of (-3, -1) and
  // (3, -1).
  EXPECT_EQ(middleOfLine(), Vec2(0, -1));
}

TEST(Canvas, ANewGroupLeavesTheRowAboveInSight) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}});
  editor.Tap("tGroup");
  editor.TapAt(PixelOfNode(3));
  editor.TapAt(PixelOfNode(4));
  editor.Tap("tUI_Done");
  const NodeGroup& group = *NodeGroupUtility::Groups().front();
  // The group's top, with 0.8 more for the signs above it, must stay more than 1 below the row at
  // y = 2. So the new group moves down by one and takes its nodes along.
  EXPECT_LT(group.GetPosition().y + group.GetSize().y / 2 + 0.8f, PlaceOfNode(0).y - 1);
  EXPECT_EQ(PlaceOfNode(3), Vec2(-3, -2));

  OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}, {"A_AddGold", "5"}});
  editor.DragAt(PixelOfNode(3), PixelOnCanvas({-2, -1}));
  editor.DragAt(PixelOfNode(5), PixelOnCanvas({2, -1}));
  editor.Tap("tGroup");
  editor.TapAt(PixelOfNode(4));
  editor.Tap("tUI_Done");
  EXPECT_EQ(PlaceOfNode(4), Vec2(0, -2)) << "its neighbours do not drive it into the row above";
}

TEST(Canvas, ANewGroupIsFinishedByItsOwnSigns) {
  for (const char* const sign : {"editor/collapse", "window/settings"}) {
    EditorStage editor;
    OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}});
    editor.Tap("tGroup");
    editor.TapAt(PixelOfNode(3));
    editor.Tap(sign);
    ASSERT_EQ(NodeGroupUtility::Groups().size(), 1u) << sign;
    EXPECT_FALSE(NodeGroupUtility::instance->IsSelecting()) << sign;
    const NodeGroup& group = *NodeGroupUtility::Groups().front();
    EXPECT_THAT(group.nodes, ElementsAre(EntityRegistry::GetNode(3))) << sign;
    // The two signs leave different things open. A collapsed group has a node, whose pop-up offers
    // to delete it, and the settings have opened the panel with "ungroup".
    if (group.collapsed) editor.TapAt(PixelOnCanvas(Vec2(group.editorNode->Place().LocalPosition())));
    editor.Tap(group.collapsed ? "tUI_Delete" : "tUI_Ungroup");
    EXPECT_EQ(NodeGroupUtility::GetSave(), "") << sign;
    EXPECT_THAT(editor.Errors(), IsEmpty());
  }
}

TEST(Canvas, ANodeThatComesBackToItsPlaceIsNoChange) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}});
  GroupOnCanvas(editor, "-3;-1;3.1;3.1|Intro|0");
  // (0.3, -1.2) is nearest to the node's own place on the grid, and at x = -1.5 it would lie
  // across the group's border at -1.45. Neither may leave an undo step behind.
  for (const Vec2 place : {Vec2(0.3f, -1.2f), Vec2(-1.5f, -1)}) {  // the grid, and the group's border, send it back
    editor.DragAt(PixelOfNode(4), PixelOnCanvas(place));
    EXPECT_EQ(PlaceOfNode(4), Vec2(0, -1));
    EXPECT_TRUE(LogicEditorManager::saved);
    EXPECT_FALSE(LogicEditorManager::instance->undo->CanUndo());
  }
}

TEST(Canvas, AStoryThatFitsLiesClearOfTheButtons) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3"}, {"A_AddGold", "4"}, {"A_AddGold", "5"}});
  ViewOfCanvas().ShowStart();
  editor.Step();
  Vec2 button;
  ASSERT_TRUE(editor.PixelOf(*editor.Find("editor/zoom_out"), button));
  // Takes the lower end of node 3 with its text, 1.15 under its middle, and wants that some 46
  // pixels above the middle of the button.
  EXPECT_GT(PixelOnCanvas(PlaceOfNode(3) - Vec2(0, 1.15f)).y, button.y + 0.064f * 720);
}

TEST(Canvas, AnEdgeIsDraggedFromARimUnlessARuleForbidsIt) {
  EditorStage editor;
  // Without a `refusal` the edge has to come about. The ids rest on the story below: 3 and 4 are
  // joined actions, 5 begins a chapter, 6 waits for docking and 7 asks a question.
  const struct {
    int from, to;
    const char* refusal;
  } cases[] = {{2, 4, nullptr},
               {3, 6, nullptr},
               {4, 3, "tNodeExceptionConnected"},
               {4, 1, "tNodeExceptionEditPrimary"},
               {1, 4, "tNodeExceptionSingle"},
               {4, 5, "tNodeExceptionBeginChapter"},
               {7, 4, "tNodeExceptionDialogQuestion"}};
  for (const auto& [from, to, refusal] : cases) {
    LogicEditorManager::EndModes();
    OpenOnCanvas(editor, {{"A_AddGold", "3", {4}},
                          {"A_AddGold", "4"},
                          {"A_BeginChapter", "CH1"},
                          {"playerDocked"},
                          {"A_Dialoque_Question", "0;0;0"}});
    editor.DragAt(RimOfNode(from), PixelOfNode(to));
    // Counts only this target, since node 3 already leads to 4 and keeps that edge. A refused drag
    // must leave the story saved as well.
    EXPECT_EQ(std::ranges::count(AfterNode(from), to), refusal ? 0 : 1) << from << ">" << to;
    EXPECT_EQ(LogicEditorManager::saved, refusal != nullptr) << from << ">" << to;
    EXPECT_TRUE(!refusal || editor.Shows(Trl::Get(refusal).substr(0, 15))) << refusal;
  }
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Canvas, ACapTakesInANodeAndTwoTapsRemoveItsEdge) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3", {4}}, {"A_AddGold", "4"}, {"A_AddGold", "5"}, {"playerDocked"}});
  // The edge 3>4 becomes 3>6 and 6>4. Node 6 waits for an event and so may come before an action.
  editor.DragAt(RimOfNode(6), (PixelOfNode(3) + PixelOfNode(4)) / 2.0f);
  EXPECT_THAT(AfterNode(3), ElementsAre(6));
  EXPECT_THAT(AfterNode(6), ElementsAre(4));

  const Vec2 cap = (PixelOfNode(6) + PixelOfNode(4)) / 2.0f;
  editor.TapAt(cap);
  // The first tap only selects the cap, so one tap by accident costs no edge.
  EXPECT_THAT(AfterNode(6), ElementsAre(4));
  editor.TapAt(cap);
  EXPECT_THAT(AfterNode(6), IsEmpty());
}

TEST(Canvas, ACopyGetsItsOwnIdAndANodeCanBeDeleted) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_CreateFleet", FleetValues("F1", "Raiders"), {4}}, {"fleet_destroyed", "F1"}});
  editor.TapAt(PixelOfNode(3));
  Vec2 copy;
  // The pixel is taken before the tap, because the button is gone afterwards and the second tap
  // must fall on the same spot.
  editor.PixelOf(*editor.Find("tUI_Copy"), copy);
  editor.Tap("tUI_Copy");
  engine::InputFeed::FingerDown(1, copy);
  editor.Step();
  engine::InputFeed::FingerUp(1);
  editor.Step(2);
  EXPECT_FALSE(EntityRegistry::GetNode(5)) << "the second tap of a double tap is no place for the copy";
  editor.TapAt(PixelOnCanvas({5.2f, -1.1f}));
  EXPECT_EQ(PlaceOfNode(5), Vec2(5, -1));
  // The copy creates a fleet of its own, with the next free id but the same name. Node 4 still
  // means F1, so it has no warning yet.
  EXPECT_EQ(EntityRegistry::GetNameOf("F2"), "Raiders");
  EXPECT_THAT(AfterNode(5), IsEmpty());
  EXPECT_FALSE(StoryNodeAt(4).Object().Get<NodeLook>()->hasWarning);

  editor.TapAt(PixelOfNode(3));
  editor.Tap("tUI_Delete");
  editor.Step(5);
  EXPECT_FALSE(EntityRegistry::GetNode(3));
  // With node 3 the fleet F1 has gone, so the node that waits for its destruction has no name to
  // show and gets a warning.
  EXPECT_EQ(StoryNodeAt(4).upperTitle, "");
  EXPECT_TRUE(StoryNodeAt(4).Object().Get<NodeLook>()->hasWarning);

  editor.TapAt(PixelOfNode(0));
  editor.Tap("tUI_Delete");
  EXPECT_TRUE(EntityRegistry::GetNode(0)) << "the first nodes stay";
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Canvas, ANodeSaysThatNothingLeadsToItAnyMore) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3", {4}}, {"A_AddGold", "4", {5}}, {"A_FinishCampaign"}});
  const auto isMarked = [](int id) { return StoryNodeAt(id).Object().Get<NodeLook>()->hasWarning; };
  // Joins the loose chain 3>4>5 to the first nodes; until then nothing leads to it. The frames
  // after it give the marks time to follow.
  editor.DragAt(RimOfNode(2), PixelOfNode(3));
  editor.Step(5);
  EXPECT_FALSE(isMarked(3) || isMarked(4) || isMarked(5));

  editor.TapAt(PixelOfNode(4));
  EXPECT_FALSE(editor.Shows("Nothing leads"));
  editor.Tap("tUI_Delete");
  editor.Step(5);
  // Only node 5 has lost its way in. Node 3 still hangs on node 2.
  EXPECT_TRUE(isMarked(5) && !isMarked(3) && !isMarked(0));
  editor.TapAt(PixelOfNode(5));
  EXPECT_TRUE(editor.Shows("Nothing leads"));
  editor.DragAt(RimOfNode(3), PixelOfNode(5));
  editor.Step(5);
  EXPECT_FALSE(isMarked(5));

  AddToStory<A_BeginChapter>();
  // A chapter's beginning needs nothing that leads to it, so its pop-up comes without the notice.
  EXPECT_TRUE(editor.Shows("Copy") && !editor.Shows("Nothing leads"));
}

TEST(Canvas, NodesAreMarkedForWhatGoesWrongInTheGame) {
  const auto station = [](const char* place, const char* id) { return fmt::format("1;2;{};29;{};", place, id); };
  const auto atFleet = [](const char* fleet, const char* id) { return fmt::format("2;1;1;{};301;1;{};;0", fleet, id); };
  // The position of an entry is the id of its node, so an entry put in between shifts the ids that
  // all later ones name as followers. Two stations at one place are an error if both are on the
  // same path, like SS0 and SS1, but not if the question leads to one or the other, like SS3 and
  // SS4.
  const struct {
    StoryNode node;
    const char* reason;
  } story[] = {
      {{"A_CreateFleet", FleetValues("F0", "Alfa"), {1}}, nullptr},
      {{"A_AddGold", "1", {2}}, nullptr},
      {{"A_AddGold", "2", {3}}, nullptr},
      {{"A_Create_Space_Station", station("P4_o", "SS0"), {4}}, "tPickErrStationOnlyOne"},
      {{"A_Create_Space_Station", station("P4_o", "SS1"), {5}}, "tPickErrStationOnlyOne"},
      {{"A_Create_Space_Station", station("", "SS2"), {6}}, "tChooseLocation"},
      {{"LogicActionCreateFleetAtFleet", atFleet("deleted", "F1"), {7}}, "tChooseLocation"},
      {{"A_SelectFleet", "F2", {8}}, "tEditorItemMissingContent"},
      {{"fleet_destroyed", "F0", {9}}, nullptr},
      {{"A_SelectFleet", "F0", {10}}, "tEditorItemDisposed"},
      {{"LogicActionCreateFleetAtFleet", atFleet("F0", "F2"), {11}}, nullptr},  // where the other one has fallen
      {{"A_Dialoque_Question", "0;12;13", {12, 13}}, nullptr},
      {{"A_Create_Space_Station", station("P3_o", "SS3")}, nullptr},  // one or the other
      {{"A_Create_Space_Station", station("P3_o", "SS4"), {14}}, nullptr},
      {{"fleet_destroyed", "SS4", {15}}, nullptr},
      {{"A_Create_Space_Station", station("P3_o", "SS5")}, nullptr},  // built again
      {{"A_BeginChapter", "CH1"}, nullptr},
      {{"playerDocked", "", {21}}, "tEditorItemUnreached"},
      {{"A_AddGold", "3", {19}}, "tEditorItemNeverReached"},  // a ring
      {{"playerUndocked", "", {18, 20, 21}}, "tEditorItemNeverReached"},
      {{"A_AddGold", "4"}, "tEditorItemNeverReached"},  // only the ring leads here
      {{"A_AddGold", "5"}, nullptr},
  };
  EditorStage editor;
  std::vector<StoryNode> nodes;
  for (const auto& [node, reason] : story) nodes.push_back(node);
  OpenStory(nodes);
  // EXPECT_STREQ takes two null pointers as equal, so a null in the table means that the node must
  // have no warning.
  for (int id = 0; id < int(nodes.size()); ++id)
    EXPECT_STREQ(NodeWarnings::ReasonFor(StoryNodeAt(id)), story[id].reason) << id << " " << nodes[size_t(id)].kind;
}

TEST(Canvas, PansByADragAndZoomsByTwoFingersAndTheWheel) {
  using engine::InputFeed;
  EditorStage editor;
  OpenOnCanvas(editor, {});
  for (const bool comeTogether : {true, false}) {
    ViewOfCanvas().LookAt({0, 0}, 1);
    InputFeed::FingerDown(1, {600, 250});
    // One round sets both fingers down in the same frame, the other a frame apart, when the first
    // could already have begun a pan.
    if (!comeTogether) editor.Step();
    InputFeed::FingerDown(2, {700, 250});
    editor.Step();
    for (int step = 1; step <= 10; ++step) {
      // The fingers go from 100 to 150 pixels apart, and the zoom has to follow from 1 to 1.5.
      InputFeed::FingerTo(2, {700 + 5 * step, 250});
      editor.Step();
    }
    InputFeed::FingerUp(1);
    InputFeed::FingerUp(2);
    editor.Step(2);
    EXPECT_NEAR(ViewOfCanvas().Zoom(), 1.5f, 0.05f) << comeTogether;
  }

  const Vec2 before = PixelOfNode(1);
  editor.DragAt({600, 250}, {400, 250});
  EXPECT_NEAR(PixelOfNode(1).x, before.x - 200, 45);  // a drag begins after some pixels

  InputFeed::MouseTo({640, 250});
  editor.Step();
  editor.TurnWheel(-1);
  // The pinch left at least 1.45, so less than that can only come from the wheel.
  EXPECT_LT(ViewOfCanvas().Zoom(), 1.45f);
  EXPECT_TRUE(LogicEditorManager::saved);
}

TEST(Canvas, AGroupCollapsesIsCopiedAndComesBackFromTheStore) {
  EditorStage editor;
  OpenOnCanvas(editor, {{"A_AddGold", "3", {4}}, {"A_AddGold", "4", {5}}, {"A_AddGold", "5"}});
  editor.Tap("tGroup");
  editor.TapAt(PixelOfNode(3));
  editor.TapAt(PixelOfNode(4));
  editor.Tap("tUI_Done");
  ASSERT_EQ(NodeGroupUtility::Groups().size(), 1u);
  editor.Tap("editor/collapse");
  EXPECT_TRUE(!StoryNodeAt(3).IsVisible && !StoryNodeAt(4).IsVisible && StoryNodeAt(5).IsVisible);

  // The node of a collapsed group stands on the grid, while the group's own middle may lie between
  // two places.
  const auto groupNode = [] { return PixelOnCanvas(glm::roundEven(NodeGroupUtility::Groups()[0]->GetPosition())); };
  editor.TapAt(groupNode());
  editor.Tap("tUI_Copy");
  editor.TapAt(PixelOnCanvas({6, -4}));
  // Six nodes and the copies of the two in the group, which get the ids 6 and 7.
  ASSERT_EQ(LogicEditorManager::GetNodes().size(), 8u);
  EXPECT_THAT(AfterNode(6), ElementsAre(7));
  EXPECT_THAT(AfterNode(7), IsEmpty()) << "edges that leave the group are not copied";

  editor.Tap("window/save");
  ASSERT_TRUE(Project::Load(Project::Current->ID));
  LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
  editor.Step(2);
  EXPECT_FALSE(StoryNodeAt(3).IsVisible);
  editor.TapAt(groupNode());
  editor.Tap("tUI_Edit");
  // Original and copy are separate groups: opening the first leaves the other collapsed.
  EXPECT_TRUE(StoryNodeAt(3).IsVisible && !StoryNodeAt(6).IsVisible);
  EXPECT_THAT(AfterNode(4), ElementsAre(5));
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Canvas, LeavingWithChangesAsks) {
  EditorStage editor;
  // The first round throws its new node away, so the second starts from three nodes again and ends
  // with four. Stored story and open canvas must agree after either answer.
  for (const auto& [answer, nodes] : {std::pair("tUI_DontSave", 3u), std::pair("tUI_Save", 4u)}) {
    LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
    LogicEditorManager::instance->CreateActionNode(LogicEditorManager::instance->AddNode(0),
                                                   *LogicKind::Find("A_RepairAll"));
    LogicEditorManager::instance->ShowInspector(StoryNodeAt(0));
    editor.StepSeconds(0.3);
    editor.Tap("window/back");
    editor.Tap(answer);
    EXPECT_TRUE(editor.Shows("In the campaign list")) << "the page that it was left from";
    EXPECT_EQ((*Project::Current->campaignData->logicData)["nodes"].size(), nodes);
    EXPECT_EQ(LogicEditorManager::GetNodes().size(), nodes);
  }
}

TEST(Canvas, AThousandNodesAreDrawnInFewCalls) {
  // Must come before the device is opened, since SDL reads it when its video starts.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  engine::GraphicsDevice::Open({.width = 640, .height = 360, .waitForDisplay = false, .visible = false});
  EditorStage editor(EditorStage::Mode::Logic, 640, 360);
  LogicEditorManager::Load(LargeStory(), false);
  ASSERT_EQ(LogicNodeDrawer::instance->Edges().size(), 1200u);
  std::string groups;
  // Four columns 6 apart and three rows 4 apart, from (61, -40) to (79, -48), so that they lie
  // around the middle of the view set below.
  for (int i = 0; i < 12; ++i) groups += fmt::format("{};{};5.1;3.1|Group|0@", 61 + i % 4 * 6, -40 - i / 4 * 4);
  GroupOnCanvas(editor, groups);
  ViewOfCanvas().LookAt({70, -44}, 0.7f);  // at its end, where the ways back are longest
  editor.Step(3);
  // Throws away what was counted until now, so that the next Take holds a single frame.
  engine::DrawCounts::Take();
  editor.Step();
  const size_t calls = engine::DrawCounts::Take().calls;
  RecordProperty("calls", int(calls));
  // The lower bound shows that something was drawn at all; an empty frame would pass the upper
  // one.
  EXPECT_THAT(calls, testing::AllOf(testing::Gt(5u), testing::Le(60u)));
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

class CanvasLook : public ScreenLook {};

TEST_P(CanvasLook, HasRoomForItsTexts) {
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    game->Start(SceneName::editor);
    Project::Create("First Watch");
    LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
    OpenOnCanvas(*game, {{"A_Dialoque_Question", "0;4;6", {4, 6}},
                         {"fleet_destroyed", "F0", {5}},
                         {"A_ProtectFleet", "F9", {7}},
                         {"A_FinishCampaign"},
                         {"A_CreateFleet", FleetValues("F9", "Too late")},
                         {"A_RepairAll", "", {9}},
                         {"A_RefuelAll", "", {8}}});
    if (TakesPictures()) game->StepSeconds(2);  // the fade
    // One node for each kind of notice: nothing leads to 3, node 5 names a fleet that only node 7
    // creates, and 8 and 9 lead just to each other.
    for (const int marked : {3, 5, 8}) {
      game->TapAt(PixelOfNode(marked));
      Look(fmt::format("marked_node_{}", marked));
    }
    game->TapAt(PixelOfNode(4));
    Look("node");
    Tap("tUI_Copy", "copying");
    Tap("tGroup", "grouping");
    game->TapAt(PixelOfNode(4));
    game->TapAt(PixelOfNode(5));
    Tap("tUI_Done", "group");
    Tap("window/settings", "group_menu");
    Tap("tUI_Collapse", "collapsed");
    game->TapAt(PixelOnCanvas(glm::roundEven(NodeGroupUtility::Groups()[0]->GetPosition())));
    Look("group_node");
    // The changes made on the way have not been saved, so leaving brings up the question, the last
    // text to be looked at.
    Tap("window/back", "unsaved");
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, CanvasLook, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
