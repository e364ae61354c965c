/*
 * Drives the dialogue inspector with simulated taps, typing and pad presses and compares the
 * stored script with what was entered. A fixture test opens a script on a fresh node, acts on the
 * panel, then calls ClosedScript, which hides the panel before reading the text back from
 * LogicEditorDialogs. In these scripts a line beginning with # names the speaker, and the lines up
 * to the next one are spoken text.
 */
#include "PadWalk.h"
#include "editor/EditorStage.h"
#include "editor/dialogue/DialogueLineView.h"
#include "editor/dialogue/LE_LI_Dialog.h"
#include "editor/dialogue/MultilineInputColliderSinkSender.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "input/InputFeed.h"
#include "input/Pads.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "quests/characters/DialogCharacterList.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class DialoguePanel : public testing::Test {
 protected:
  // Runs while editor still exists, so each test of this fixture also fails if the stage has
  // collected errors.
  ~DialoguePanel() override { EXPECT_THAT(editor.Errors(), IsEmpty()); }

  LogicEditorNode& AddDialogue(const std::string& script) {
    LogicEditorNode& added = graph.AddNode(0);
    LogicEditorDialogs::Set(graph.CreateActionNode<A_Dialoque>(added)->textID, script);
    return added;
  }
  void Open(const std::string& script) {
    LevelEditorInspector::HideAll();
    node = AddDialogue(script);
    Reopen();
  }
  void Reopen() {
    LevelEditorInspector::HideAll();
    graph.ShowInspector(*node);
    editor.StepSeconds(0.3);
  }
  // Gives the text as closing the panel leaves it. The panel is gone afterwards, so a test that
  // goes on needs Reopen.
  std::string ClosedScript() {
    LevelEditorInspector::HideAll();
    return LogicEditorDialogs::Get(node->GetAction<A_Dialoque>()->textID);
  }
  static std::vector<int> Pages() {
    std::vector<int> pages;
    for (const auto* line : SceneObject::FindAll<DialogueLineView>()) pages.push_back(line->CountPages());
    return pages;
  }

  EditorStage editor;
  // Must stay declared below editor, since the stage has to be up before instance is dereferenced.
  LogicEditorManager& graph = *LogicEditorManager::instance;
  Ref<LogicEditorNode> node;
};

TEST_F(DialoguePanel, LookingChangesNothing) {
  // Colour tag, non-ASCII text, blank line and bare < must all survive the round trip. Saving
  // before Reopen lets the check of saved show that looking alone does not mark the graph as
  // changed.
  for (const char* script : {"", "#INFO\nHello\n#0\nHi\n", "#Gone\n<color=#FF0000>守夜</color>\n\n1 < 2\n"}) {
    Open(script);
    graph.Save();
    Reopen();
    EXPECT_EQ(ClosedScript(), script);
    EXPECT_TRUE(LogicEditorManager::saved);
  }
}

TEST_F(DialoguePanel, StoresWhatIsTypedWithoutSeparators) {
  Open("");
  // The separators | @ # are dropped, but the # inside the colour tag stays: a|b@c #1 is stored as
  // abc 1.
  editor.Type("a|b@c #1 <color=#0F0>d");
  EXPECT_TRUE(editor.Shows("Not possible in a text: | @ #"));
  editor.Tap("Who");
  editor.Tap("#WARNING");
  editor.Tap("Add line");
  editor.StepSeconds(0.3);
  editor.Type("On it");
  editor.Tap("Add line");
  EXPECT_EQ(ClosedScript(), "#WARNING\nabc 1 <color=#0F0>d\n#WARNING\nOn it\n");
}

TEST(DialoguePanelAtQuit, WhatWasBeingTypedIsStored) {
  {
    EditorStage editor;
    LogicEditorManager& graph = *LogicEditorManager::instance;
    LogicEditorNode& node = graph.AddNode(0);
    graph.CreateActionNode<A_Dialoque>(node);
    graph.ShowInspector(node);
    editor.StepSeconds(0.3);
    editor.Tap("Page");
    editor.Type("Last words");
  }
  // The block destroyed the stage with the panel still open, and nothing in the test asked for the
  // words to be saved.
  EXPECT_THAT(ProjectUtility::GetProjectData(Project::Current->ID), testing::HasSubstr("Last words"));
}

TEST_F(DialoguePanel, AnEighthLineBeginsAPageAndPagesCanBeRemoved) {
  Open("#INFO\n11\n2\n3\n4\n5\n6\n7\n#0\nLast\n");
  EXPECT_THAT(Pages(), ElementsAre(1, 1));
  Open("#INFO\n11\n2\n3\n4\n5\n6\n7\n88\n#0\nLast\n");
  EXPECT_THAT(Pages(), ElementsAre(2, 1));
  editor.Tap("88 ");
  editor.Type("!");
  // Removes the first page while the caret is in the second. The pattern accepts any place among
  // the 8s but wants ? directly after !, so the caret must keep its place when the page moves up.
  editor.Tap("window/delete");
  editor.Type("?");
  EXPECT_THAT(ClosedScript(), testing::MatchesRegex("#INFO\n8*!\\?8*\n#0\nLast\n"));

  Reopen();
  editor.Tap("window/delete");
  editor.Tap("window/delete");
  EXPECT_THAT(Pages(), ElementsAre(1));
  EXPECT_EQ(ClosedScript(), "");
}

TEST_F(DialoguePanel, ADoubleClickOnABinSparesThePageThatMovesUp) {
  Open("#INFO\n1\n2\n3\n4\n5\n6\n7\n88\n");
  Vec2 bin;
  // Looked up once, so both clicks land on the same pixel although the second page has moved up
  // there in between. If its bin took the second click, 88 would be lost too.
  ASSERT_TRUE(editor.PixelOf(*editor.Find("window/delete"), bin));
  for (int click = 0; click < 2; ++click) {
    engine::InputFeed::FingerDown(1, bin);
    editor.Step(2);
    engine::InputFeed::FingerUp(1);
    editor.Step(3);
  }
  EXPECT_EQ(ClosedScript(), "#INFO\n88\n");
}

TEST_F(DialoguePanel, ATapFindsItsLineInAVeryLongText) {
  std::string text;
  // At seven lines a page, 133 lines fill 19 pages. The last holds 126 to 132, whose middle line
  // is 129.
  for (int i = 0; i < 133; ++i) text += fmt::format("{} line\n", i);
  Open("#INFO\n" + text);
  SceneObject::FindFirst<LE_LI_Dialog>()->Object().GetBelow<MUI_ClippedScroll>()->ScrollToBottom();
  editor.Step(2);
  Vec2 pixel;
  ASSERT_TRUE(editor.PixelOf(SceneObject::FindAll<MultilineInputColliderSinkSender>().back()->tm->Object(), pixel));
  editor.TapAt(pixel + Vec2(0, 8));  // just above its middle
  editor.Type("!");
  EXPECT_THAT(ClosedScript(), testing::ContainsRegex("\n129[ a-z]*!"));
}

TEST_F(DialoguePanel, ATapFindsItsLineAfterTheWindowWasResized) {
  Open("#INFO\n0 first\n1 second\n2 third\n3 fourth\n4 fifth\n5 sixth\n");
  SceneObject& page = SceneObject::FindFirst<MultilineInputColliderSinkSender>()->tm->Object();
  const auto tap = [&] {
    const engine::Bounds box = page.Get<Text3D>()->WorldBounds();
    // Counts the box as seven rows: 4.5 / 7 of the way down is the middle of the fifth, "4 fifth",
    // and min.x puts the caret before its first character. Bounds are read on each call, so the
    // second tap follows the resized window.
    const Vec3 place(box.min.x, glm::mix(box.max.y, box.min.y, 4.5f / 7), box.min.z);
    editor.TapAt(Vec2(MUI_Input::GetCamera()->WorldToScreen(place)));
    editor.Type("!");
  };
  tap();
  engine::Screen::SetHeadlessSize(500, 900);
  editor.Step(2);
  tap();
  EXPECT_THAT(ClosedScript(), testing::HasSubstr("\n!!4 fifth"));
}

TEST_F(DialoguePanel, ANewCharacterSpeaksItsLineAndIsRenamedEverywhere) {
  // Old_Tobinson only begins with the name that is renamed later, so it must stay as it is.
  LogicEditorNode& other = AddDialogue("#0\nNobody\n#Old_Tobin\nHere\n#Old_Tobinson\nThere\n");
  Open("#0\nHello\n");
  editor.Tap("Who");
  editor.Tap("New character");
  // Five backspaces clear " Tob " with both its spaces before INFO is typed.
  for (const auto& [typed, error] : {std::pair(" Tob ", "Too short"), std::pair("\b\b\b\b\bINFO", "is taken")}) {
    editor.Tap("tUI_NameOfPerson");
    editor.PressKey(engine::Key::end);
    editor.Type(typed);
    editor.Tap("Done");
    EXPECT_TRUE(editor.Shows(error));
  }
  editor.Tap("tUI_NameOfPerson");
  editor.PressKey(engine::Key::end);
  editor.Type("\b\b\b\bOld| Tobin");
  EXPECT_TRUE(editor.Shows("Not possible in a text: |"));
  editor.Tap("Done");
  EXPECT_EQ(ClosedScript(), "#Old_Tobin\nHello\n");

  Reopen();
  editor.Tap("Edit");
  editor.Tap("window/next");
  editor.Tap("tUI_NameOfPerson");
  editor.PressKey(engine::Key::end);
  editor.Type("\b\b\bm\n");
  EXPECT_EQ(ClosedScript(), "#Old_Tom\nHello\n");
  EXPECT_EQ(LogicEditorDialogs::Get(other.GetAction<A_Dialoque>()->textID),
            "#0\nNobody\n#Old_Tom\nHere\n#Old_Tobinson\nThere\n");

  const std::string text = node->GetAction<A_Dialoque>()->textID;
  // A single Undo takes back the rename in the script and in the character list together.
  graph.undo->Undo();
  EXPECT_EQ(LogicEditorDialogs::Get(text), "#Old_Tobin\nHello\n");
  EXPECT_EQ(DialogCharacterList::GetSaveString(), "#Old_Tobin|BAAAAAAA|Old Tobin");
  graph.undo->Redo();
  graph.Save();
  Project::Load(Project::Current->ID);
  EXPECT_EQ(DialogCharacterList::GetSaveString(), "#Old_Tom|CAAAAAAA|Old Tom");
}

TEST_F(DialoguePanel, AQuestionKeepsItsTextAndHasOneNodeForEachAnswer) {
  LogicEditorNode &first = AddDialogue(""), &second = AddDialogue(""), &third = AddDialogue("");
  Open("#INFO\nComing?\n");
  LogicEditorManager::ConnectNodes(*node, first);
  editor.Tap("Question");
  EXPECT_THAT(node->node->next, IsEmpty());
  // The second yes replaces the first, which leaves second unlinked. In next the yes target comes
  // ahead of the no target, although no was answered first.
  for (const auto& [answer, target] : {std::pair("If no", &first), {"If yes", &second}, {"If yes", &third}}) {
    Reopen();
    editor.Tap(answer);
    graph.SelectNode(*target);
  }
  EXPECT_THAT(node->node->next, ElementsAre(third.node.get(), first.node.get()));
  EXPECT_EQ(node->GetAction<A_Dialoque_Question>()->activateNodeYes, third.id);
  EXPECT_EQ(ClosedScript(), "#INFO\nComing?\n");
}

TEST_F(DialoguePanel, ReturnStoresWhatWasTypedAndThenCloses) {
  engine::Pads::SetKeyboardIsPad(true);
  Open("");
  editor.Type("Hello");
  editor.StepSeconds(0.3);
  editor.TapAt({640, 655});  // beside the box
  // Stops at the press that closes the panel, so the outcome is fixed but not the number of
  // presses, up to three.
  for (int presses = 0; presses < 3 && !LevelEditorInspector::Current().empty(); ++presses) {
    editor.PressKey(engine::Key::enter);
    editor.StepSeconds(0.3);
  }
  EXPECT_THAT(LevelEditorInspector::Current(), IsEmpty());
  EXPECT_EQ(ClosedScript(), "#0\nHello\n");
}

TEST_F(DialoguePanel, APadReachesTheButtonsBelowALongScript) {
  for (const char* script : {"#INFO\n11\n2\n3\n4\n5\n6\n7\n8\n", "#INFO\nOne\n#0\nTwo\n#0\nThree\n"}) {
    Open(script);
    EXPECT_THAT(UnreachedByPad(editor), IsEmpty()) << script;
    ASSERT_TRUE(SelectByPad(editor, "tUI_Done"));
    editor.PressPad(engine::PadElement::left);
    EXPECT_EQ(SelectedByPad(), "tUI_Question") << script;
  }
}

}  // namespace
}  // namespace game
