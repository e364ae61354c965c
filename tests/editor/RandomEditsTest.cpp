// An author who does anything, in any order.
#include <random>

#include "base/Log.h"
#include "editor/StoryGraph.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "editor/graph/windows/LogicEditorNewNodeWindow.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_EndChapter.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/campaigns/LogicEditorDialogs.h"

namespace game {
namespace {

// Draws its edits from one generator seeded by the test's parameter, so the same seed gives the
// same draws and a failure can be replayed. It works through the editor's own manager, windows and
// popups, and binds to the manager as it is constructed, so the editor has to exist before the
// author does.
class RestlessAuthor {
 public:
  explicit RestlessAuthor(int seed) : dice(uint32_t(seed)) {}

  // Returns what was done.
  const char* DoSomething() {
    // One roll from 0 to 99 picks the edit, by ranges: 35 to 57 connects, 71 to 75 opens a view.
    // With more than 30 nodes the first three lines refuse, and rolls 0 to 29 fall through to the
    // deletion. A crowded graph thus loses a node on 35 rolls in 100 instead of 5, which keeps its
    // size in bounds.
    const int roll = Below(100);
    const bool isCrowded = LogicEditorManager::GetNodes().size() > 30;
    // The comma runs the edit, which returns nothing, and then hands back its name.
    if (roll < 16 && !isCrowded) return AddFromMenu(), "add";
    if (roll < 24 && !isCrowded) return AddKnottyKind(), "add a knotty kind";
    if (roll < 30 && !isCrowded) return Clone(), "clone";
    if (roll < 35) return Process(LogicEditorManager::NodeOpenAction::Delete), "delete";
    if (roll < 58) return Connect(), "connect";
    if (roll < 61) return Disconnect(), "disconnect";
    if (roll < 71) return Fill(), "fill";
    if (roll < 76) return View(), "view";
    if (roll < 80) return Group(), "group";
    if (roll < 84) return Collapse(), "collapse";
    // Below(3) gives 0 to 2, so this takes one to three steps. The roll is not drawn again, so all
    // of them go the same way: 84 to 92 undo, 93 to 99 redo.
    for (int steps = Below(3); steps >= 0; --steps) roll < 93 ? manager.undo->Undo() : manager.undo->Redo();
    return "undo or redo";
  }

 private:
  // Gives 0 to count - 1. A count of zero would be a remainder by zero, so Disconnect, Fill and
  // Collapse check for an empty list before they draw from it.
  int Below(size_t count) { return int(dice() % count); }
  // Returns a copy, since plain auto drops the reference. A list made on the spot, like the texts
  // in Fill, may therefore be gone when the item is used.
  template <class List>
  auto AnyOf(const List& list) {
    return list[size_t(Below(list.size()))];
  }

  // Of those that can be tapped: also that of a collapsed group.
  LogicEditorNode& AnyNode() {
    // A list of its own, so that taking out the hidden nodes leaves the drawer's list as it is.
    std::vector<Ref<LogicEditorNode>> nodes = manager.drawer->GetNodes();
    std::erase_if(nodes, [](const Ref<LogicEditorNode>& node) { return !node->IsVisible; });
    return *AnyOf(nodes);
  }

  void AddFromMenu() {
    auto& window = *LevelEditorInspector::Find<LogicEditorNewNodeWindow>();
    // Two times in three an action, otherwise a condition.
    const bool isAction = Below(3) > 0;
    isAction ? window.ShowAction() : window.ShowCondition();
    const auto& tops = (isAction ? NodeTypeListitem::ActionTree() : NodeTypeListitem::ConditonTree()).root->items;
    const int top = Below(tops.size());
    // Items are named by their path of indexes: "3" is the fourth at the top and "3|1" the second
    // below it. A branch is selected first and then one of its items, as a user would open it.
    window.SelectItem(std::to_string(top));
    if (tops[size_t(top)]->IsBranch())
      window.SelectItem(fmt::format("{}|{}", top, Below(tops[size_t(top)]->items.size())));
    window.Add();
  }

  // Those whose values hang on edges or on other nodes.
  void AddKnottyKind() {
    const std::array kinds = {&A_Dialoque_Question::StaticKind(), &A_Node_Activate::StaticKind(),
                              &A_BeginChapter::StaticKind(), &A_EndChapter::StaticKind()};
    manager.CreateActionNode(manager.AddNode(0), *AnyOf(kinds));
  }

  // ProcessNodeAction is told only the action, so the popup has to come first to settle which node
  // is meant.
  void Process(LogicEditorManager::NodeOpenAction action) {
    manager.NodePopup(AnyNode());
    LogicEditorManager::ProcessNodeAction(action);
  }

  void View() {
    Process(LogicEditorManager::NodeOpenAction::View);
    LogicEditorManager::AlterChange();  // a shop's panel completes its list of wares as it opens
  }

  void Clone() {
    Process(LogicEditorManager::NodeOpenAction::Clone);
    manager.CloneAtPosition({Below(1280), Below(720)});
  }

  void Connect() {
    // Two separate draws, so both may be the same node and a node may be asked to lead to itself.
    LogicEditorNode &from = AnyNode(), &to = AnyNode();
    const auto question = from.GetAction<A_Dialoque_Question>();
    // Nodes other than questions are joined directly, but only if the first has a logic node; the
    // && skips the call otherwise.
    if (!question) return void(from.node && LogicEditorManager::ConnectNodes(from, to));
    // A question has a target for yes and one for no, each held as a node id with 0 for none. One
    // of the two is drawn, and left alone if it is already taken.
    int& answer = Below(2) ? question->activateNodeYes : question->activateNodeNo;
    if (answer != 0) return;
    // Connecting an answer takes two steps: this starts the pick and says where the id goes, and
    // SelectNode then names the target. The callback holds a reference to the field inside the
    // action, so the id lands in the story itself.
    LogicEditorManager::PickConnection(from, [&answer](const Edge& edge) { answer = edge.to->id; });
    manager.SelectNode(to);
  }

  void Disconnect() {
    LogicEditorNode& from = AnyNode();
    if (!from.node || from.node->next.empty()) return;
    LogicEditorManager::BreakConnection(from, *AnyOf(from.node->next)->logicNode);
    LogicEditorManager::AlterChange();
  }

  void Fill() {
    LogicEditorNode& node = AnyNode();
    // Texts that a careless writer or reader of the project would trip over: nothing at all,
    // separators such as the ; between a node's values, a line break with markup, letters beyond
    // ASCII, and a quote with a backslash.
    const std::string text = AnyOf(std::array{"", "a;b|c@d", "#0\n<b>", "星の海", "\"\\"});
    if (const auto dialogue = node.GetAction<A_Dialoque>()) LogicEditorDialogs::Set(dialogue->textID, text);
    if (const auto entity = node.GetAction<ILogicIdentifiable>()) entity->SetName(text);
    // The picker tells which type of entity it wants, and the id is set through a second interface
    // of the same action. Each picker has to have that one too, as the result is used without a
    // check.
    if (const auto picker = node.GetAction<ILogicNodePicker>()) {
      const std::vector<EntityPtr> entities = EntityRegistry::GetItems(picker->GetPickType());
      if (!entities.empty()) node.GetAction<ILogicNodeIdentifying>()->SetIdentifying(AnyOf(entities)->GetID());
    }
    LogicEditorManager::AlterChange(node, NodeDirtyFlags::Name);
  }

  void Group() {
    NodeGroupUtility& groups = *NodeGroupUtility::instance;
    groups.CreateGroup();
    // One or two taps, and the second may fall on the node of the first.
    for (int taps = 1 + Below(2); taps > 0; --taps) LevelEditorGestureHandler::UserSelect(AnyNode());
    groups.DoneSelection();
  }

  void Collapse() {
    if (NodeGroupUtility::Groups().empty()) return;
    const Ref<NodeGroup> group = AnyOf(NodeGroupUtility::Groups());
    if (!group->collapsed) group->DoCollapse();
  }

  std::mt19937 dice;
  LogicEditorManager& manager = *LogicEditorManager::instance;
};

// The project as one text, to be compared before and after. Each node adds a comma even without a
// group, so nodes in A, in none and in B end it with ",A,,B", and a group that moves to another
// node shows up as a difference.
std::string WholeProject() {
  std::string project = engine::WriteJson(WrittenStory()) + NodeGroupUtility::GetSave();
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes())
    project += node->nodeGroup ? "," + node->nodeGroup->groupName : ",";
  return project;
}

class RandomEdits : public testing::TestWithParam<int> {};

TEST_P(RandomEdits, AlwaysLeaveAProjectThatLoadsAndCompiles) {
  // Comes before the author and the undo list, which both take hold of the manager's instance.
  EditorStage editor;
  engine::Log::SetPrinting(false);
  RestlessAuthor author(GetParam());
  LogicEditorUndo& undo = *LogicEditorManager::instance->undo;
  for (int edit = 1; edit <= 1000; ++edit) {
    const std::string what = fmt::format("edit {}: {}", edit, author.DoSomething());
    // Frames run only after each fifth edit, so edits also meet a graph that no frame has brought
    // up to date.
    if (edit % 5 == 0) editor.Step();
    // An edit may leave a mode open, such as a pick. It is ended before the text is taken, so that
    // both sides of the comparisons are written in the same state.
    LogicEditorManager::EndModes();
    const std::string project = WholeProject();
    // Not after each one: a load gives the nodes new ids, and faults hide in the old ones.
    if (edit % 13 == 0 && undo.CanUndo()) {
      // One step back and one forward must give the very same text.
      undo.Undo();
      undo.Redo();
      ASSERT_EQ(WholeProject(), project) << what;
    }
    if (edit % 50 != 0) continue;
    // Twenty times per seed the story is saved, compiled from the saved data and loaded again. The
    // text from before the save must come back, so whatever the save drops or the load alters
    // fails here.
    LogicEditorManager::SaveAll();
    std::vector<LogicNodePtr> compiled;
    ASSERT_TRUE(LogicEditorSerializer::CreateLogic(*Project::Current->campaignData->logicData, compiled)) << what;
    ASSERT_TRUE(Project::Load(Project::Current->ID)) << what;
    LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
    ASSERT_EQ(WholeProject(), project) << what;
  }
  // A ring of nodes that nothing leads into is the author's fault.
  EXPECT_THAT(editor.Errors(), testing::Each(testing::HasSubstr("cannot find loop entry point")));
}

// The end is not included: the seeds are 2, 3 and 4.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomEdits, testing::Range(2, 5));

}  // namespace
}  // namespace game
