/*
 * Works the windows for new nodes and for nations by tapping controls under their names, then
 * checks the graph, the stored story and what the screen shows. The tests share the editor's
 * static state, so each opens a stage or a scene before it looks for windows or nodes. A helper
 * walks the trees of actions and conditions and hands each leaf to a callback, once to add the
 * nodes and once to look at the texts. The last suite repeats the windows for each language and
 * screen size.
 */
#include "PadWalk.h"
#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "editor/StoryGraph.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "editor/graph/windows/LogicEditorNewNodeWindow.h"
#include "graphics/Screen.h"
#include "state/nations/Nations.h"
#include "ui/common/IconAtlas.h"
#include "ui/help/SimpleNodeHelper.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

using testing::IsEmpty;

// Opens the menu at each kind of action and condition.
void ChooseEveryKind(const std::function<void(LogicEditorNewNodeWindow&, const UI::TreeViewItem&)>& chosen) {
  // The window is dereferenced without a check, so the editor has to be open in a mode that has
  // it.
  auto& window = *LevelEditorInspector::Find<LogicEditorNewNodeWindow>();
  for (const Node::Type type : {Node::Type::Action, Node::Type::Condition}) {
    const UI::TreeView& tree =
        type == Node::Type::Action ? NodeTypeListitem::ActionTree() : NodeTypeListitem::ConditonTree();
    for (size_t i = 0; i < tree.root->items.size(); ++i) {
      const UI::TreeViewItem& top = *tree.root->items[i];
      // A top item without children still gets one round and is then passed to the callback
      // itself.
      for (size_t k = 0; k < std::max<size_t>(top.items.size(), 1); ++k) {
        // A callback may close the window, as adding a node can. It is then shown again with the
        // same top item selected, because the path chosen below starts from there.
        if (k == 0 || !window.IsVisible()) {
          window.Show(type);
          window.SelectItem(std::to_string(i));
        }
        // Paths are indices joined by a bar: the first child of the third top item is "2|0".
        if (top.IsBranch()) window.SelectItem(fmt::format("{}|{}", i, k));
        chosen(window, top.IsBranch() ? *top.items[k] : top);
      }
    }
  }
}

// Taps a control that may lie outside the visible part of a list. The list is scrolled first, and
// a control outside any clipped list is tapped where it is. A failed assertion leaves this helper
// but not the test that called it.
void TapInList(engine::GameDriver& game, std::string_view control) {
  SceneObject* const object = game.Find(control);
  ASSERT_TRUE(object) << control;
  if (auto* const list = object->GetUpwards<MUI_ClippedScroll>()) list->EnsureVisible(object->Place().Position());
  game.Step(2);
  EXPECT_TRUE(game.Tap(control));
  game.StepSeconds(0.3);
}

// The stage opens with three nodes, so the one that is added gets index 3, and a single undo has
// to bring the count back to three.
TEST(NewNode, IsChosenFromACategoryAndIsOneStepOfUndo) {
  EditorStage editor;
  editor.Tap("Action");
  editor.Tap("tFleet");
  editor.Tap("tCreateFleet");
  EXPECT_TRUE(editor.Shows("Puts a fleet on the"));
  editor.Tap("tUI_Back");
  editor.Tap("tUI_Add");
  // Were the fleet still chosen after going back, this Add would have made a fourth node.
  EXPECT_EQ(LogicEditorManager::GetNodes().size(), 3u) << "going back forgets the choice";

  editor.Tap("Condition");
  editor.Tap("tNumbers");
  editor.Tap("tPlayerGold");
  EXPECT_THAT(UnreachedByPad(editor), IsEmpty());
  editor.Tap("tUI_Add");
  EXPECT_EQ(StoryNodeAt(3).GetCondition()->Save(), "0;2");
  EXPECT_EQ(StoryNodeAt(3).upperTitle, ">0");
  LogicEditorManager::instance->undo->Undo();
  EXPECT_EQ(LogicEditorManager::GetNodes().size(), 3u);
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

// Adds one node of each kind to a single graph, then writes, loads and writes it again. A kind
// that loses a value on loading shows up as a difference between the two texts.
TEST(NewNode, EveryKindHasIconTitleAndHelpAndIsStored) {
  EditorStage editor;
  size_t kinds = 0;
  ChooseEveryKind([&kinds](LogicEditorNewNodeWindow& window, const UI::TreeViewItem& kind) {
    ++kinds;
    window.Add();
    // The new node is the last in the list, which is how the callback finds it without an index.
    const LogicEditorNode& node = *LogicEditorManager::GetNodes().back();
    EXPECT_TRUE(Trl::Has(kind.name) && Trl::Has(kind.name + "_D")) << kind.name;
    EXPECT_EQ(node.kindTitle, Trl::Get(kind.name));
    EXPECT_EQ(SimpleNodeHelper::GetCurrentNode().description, Trl::Get(kind.name + "_D"));
    EXPECT_TRUE(IconAtlas::GetMesh(node.icon)) << kind.name;
    EXPECT_TRUE(node.smallIcon.IsNone() || IconAtlas::GetMesh(node.smallIcon)) << kind.name;
  });
  // A lower bound lets kinds be added without touching the test, while a shrinking tree still
  // fails.
  EXPECT_GE(kinds, 76u);
  EXPECT_EQ(LogicEditorManager::GetNodes().size(), 3 + kinds);
  const engine::Json written = WrittenStory();
  LogicEditorManager::Load(written, false);
  EXPECT_EQ(WrittenStory(), written);
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

// Nation 3 is black and nation 4 is green. The one node refers to nation 4, so its title shows
// whether a new name reaches the graph.
TEST(NationSetup, NamesAndAbsencesAreStoredWithTheirProjectAlone) {
  EditorStage editor(EditorStage::Mode::Menu);
  OpenStory({{"A_AddReputation", "4;10"}});
  editor.Tap("tUI_Nations");
  TapInList(editor, "Switch black");
  EXPECT_FALSE(EntityRegistry::GetItem("Nation3"));
  EXPECT_FALSE(LogicEditorManager::saved) << "leaving now has to ask";

  TapInList(editor, "Rename green");
  const auto enter = [&editor](const std::string& name) {
    editor.Tap("Nation's name");
    editor.PressKey(engine::Key::end);
    // The cursor goes to the end and twenty backspaces clear what an earlier, refused attempt left
    // in the field.
    editor.Type(std::string(20, '\b') + name);
    editor.Tap("tUI_OK");
  };
  // Four characters with the blanks but two without them are expected to be too short, and sixteen
  // below are too long.
  enter(" ab ");
  EXPECT_TRUE(editor.Shows("Too short"));
  enter("Sixteen letters!");
  EXPECT_TRUE(editor.Shows("Too long"));
  // The bar separates parts of the stored nations, so it has to become a blank in the name.
  enter("Чёрное|солнце");
  EXPECT_TRUE(editor.Shows("Чёрное солнце"));
  EXPECT_THAT(UnreachedByPad(editor), IsEmpty());
  // Going to the overview stores the change: the flag was false after the switch and is true here.
  editor.Tap("tUI_Overview");
  EXPECT_EQ(StoryNodeAt(0).upperTitle, "Чёрное солнце");
  EXPECT_TRUE(LogicEditorManager::saved);

  LogicEditorManager::instance->undo->Undo();
  EXPECT_EQ(EntityRegistry::GetNameOf("Nation4"), "Fernhold");
  LogicEditorManager::instance->undo->Redo();
  EXPECT_EQ(EntityRegistry::GetNameOf("Nation4"), "Чёрное солнце");

  // Names belong to the project. A new one shows the default name, and loading the first by its ID
  // brings the other back.
  const std::string id = Project::Current->ID;
  Project::Create("Second Watch");
  EXPECT_EQ(Nations::GetName(eNation::green), "Fernhold");
  Project::Load(id);
  // One letter stands for each nation, with x for the absent nation 3, and a renamed nation
  // follows as number@name.
  EXPECT_EQ(WrittenStory()["nations"], "OOOxOOOOOOOOOO|4@Чёрное солнце");
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

// The second node gives the fleet to nation 3, so switching black off is refused and that node is
// the one marked.
TEST(NationSetup, ANationInUseStaysAndItsNodesAreShown) {
  using enum LogicEditorNode::SelectType;
  EditorStage editor(EditorStage::Mode::Menu);
  OpenStory({{"A_CreateFleet", FleetValues("F0", "")}, {"A_SetFleetNation", "F0;3"}});
  editor.Tap("tUI_Nations");
  TapInList(editor, "Switch black");
  EXPECT_TRUE(Nations::Exist(eNation::black));
  editor.Tap("tUI_ShowNodes");
  EXPECT_TRUE(editor.Shows("The marked nodes"));
  EXPECT_TRUE(StoryNodeAt(0).selection == Default && StoryNodeAt(1).selection == Review);
  // Leaving the graph and coming back has to clear both the message and the marks.
  LevelEditorManager::SwitchUI(EditorStage::Mode::Menu);
  LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
  EXPECT_FALSE(editor.Shows("The marked nodes"));
  EXPECT_EQ(StoryNodeAt(1).selection, Default);
}

// A pair has one cell, named with the lower number first: 3:7 exists and its mirror 7:3 does not.
// A pair without a cell, such as 0:9, gives "none".
TEST(NationSetup, RelationsAreATriangleOfThoseThatCanChange) {
  EditorStage editor(EditorStage::Mode::Menu);
  Nations::SetEnemy(eNation::red, eNation::black);
  editor.Tap("tUI_Nations");
  editor.Tap("tUI_Relations");
  const auto signOf = [&editor](const char* cell) {
    const SceneObject* const object = editor.Find(cell);
    // The sign is the last child of the cell, so its name tells the relation.
    return object ? object->Child(object->ChildCount() - 1)->GetName() : "none";
  };
  EXPECT_THAT(signOf("3:7"), testing::EndsWith("Enemy"));
  EXPECT_THAT(signOf("0:12"), testing::EndsWith("Friend"));
  EXPECT_EQ(signOf("7:3"), "none");
  EXPECT_EQ(signOf("0:9"), "none");
}

class GraphWindows : public ScreenLook {};

// The language is set before the scene starts, and each pass creates a project of its own, so no
// window keeps texts of the language before.
TEST_P(GraphWindows, HaveRoomForTheirTexts) {
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    game->Start(SceneName::editor);
    Project::Create(language);
    OpenStory({{"A_CreateFleet", FleetValues("F0", "Raiders", 3)}});
    Nations::SetEnemy(eNation::red, eNation::black);
    if (TakesPictures()) game->StepSeconds(2);  // the fade
    Tap("tUI_Nations", "nations");
    Tap("tUI_Relations", "relations");
    game->PressKey(engine::Key::escape);
    Tap("Rename player", "nation_name");
    game->PressKey(engine::Key::escape);
    // The fleet above belongs to nation 3, which makes this switch open the refusal.
    Tap("Switch black", "nation_in_use");
    Tap("tUI_ShowNodes", "nation_marked");
    Tap("tUI_Action", "new_node");
    // This callback leaves the window open, so it is shown anew just at the first child of each
    // top item.
    ChooseEveryKind([this](LogicEditorNewNodeWindow&, const UI::TreeViewItem& kind) {
      game->Step();
      Look(kind.name);
    });
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, GraphWindows, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
