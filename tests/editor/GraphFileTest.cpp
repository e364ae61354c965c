// An author's work is never lost: not by writing and reading it, nor by undo and redo.
#include "base/Log.h"
#include "editor/StoryGraph.h"
#include "editor/graph/model/LogicEditorNationConfig.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/story/A_Dialoque.h"
#include "logic/actions/story/A_QuestLog_Add.h"
#include "logic/actions/story/A_SingleConditionPath.h"
#include "logic/actions/trade/A_AddGold.h"
#include "logic/actions/world/A_AddReputation.h"
#include "logic/actions/world/A_BlockExpanseStar.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/runtime/LogicNode.h"

namespace game {
namespace {

using engine::Json;

// Gives one entry for each node in the order of the file, so that a deletion shows both as a
// missing entry and as changed node numbers in the others.
std::vector<std::string> WrittenValues() {
  std::vector<std::string> values;
  // The local keeps the document alive while the loop walks through its nodes.
  const Json file = WrittenStory();
  for (const Json& node : file["nodes"]) values.push_back(engine::JsonText(node, "s"));
  return values;
}

// All that the game runs of a file, a line to a node.
std::vector<std::string> StoryAsPlayed(const Json& file) {
  std::vector<LogicNodePtr> nodes;
  EXPECT_TRUE(LogicEditorSerializer::CreateLogic(file, nodes));
  std::vector<std::string> lines;
  for (const LogicNodePtr& node : nodes) {
    // The reference holds only until the next line is added, which is after this node is done.
    std::string& line =
        lines.emplace_back(fmt::format("{} {} {}", node->name, node->isActive, node->allConditionsTrue));
    for (const LogicConditionPtr& c : node->conditions) line += fmt::format(" if {} {}", int(c->condition), c->Save());
    for (const LogicActionPtr& action : node->actions) {
      line += " do " + action->GetKind().name;
      // An action that has no values to store gives a null here and adds just its name. Forks add
      // only their name as well, so that two readings of one story can be compared.
      const auto* const values = dynamic_cast<const ILogicNodeSerializable*>(action.get());
      if (values && !action->GetKind().Is(A_SingleConditionPath::StaticKind()))
        line += values->Save();  // forks count on
    }
  }
  return lines;
}

TEST(GraphFile, HoldsEachNodeWithItsKeysInOrder) {
  EditorStage editor;
  OpenStory({{"gold", "500;2", {1}}, {"A_Create_Space_Station", "1;2;P3_o;29;SS0;Home", {2}}, {"A_RepairAll"}}, "4@Hi");
  // Places are written with one decimal: 12.34 becomes 12.3, and -0.01 becomes 0.0 without a minus
  // sign.
  StoryNodeAt(0).Place().SetLocalPosition({12.34f, -0.01f, 0});
  LogicEditorManager::instance->AddNode(0);  // it holds nothing yet
  // Compared as text, because the order of the keys counts as well. The empty fourth node is left
  // out, and the third, which has no star system and no values, has neither "l" nor "s".
  EXPECT_EQ(engine::WriteJson(WrittenStory()),
            R"({"nodes":[{"t":1,"n":[1],"x":12.3,"y":0.0,"i":8,"s":"500;2"},)"
            R"({"t":0,"n":[2],"x":-3.0,"y":2.0,"i":14,"l":0,"s":"1;2;P3_o;29;SS0;Home"},)"
            R"({"t":0,"n":[],"x":0.0,"y":2.0,"i":63}],"dialogs":"4@Hi","nations":"OOOOOOOOOOOOOO"})");
}

// The numbers 90, 91 and 99 belong to no node: the edges decide where an answer or an activation
// leads, and the values are written from them.
TEST(GraphFile, AnswersAndTargetsSurviveDeletions) {
  EditorStage editor;
  const std::vector<StoryNode> story = {{"A_AddGold", "0"},
                                        {"A_Dialoque_Question", "7;90;91", {3, 4}},
                                        {"A_Node_Activate", "99|0", {4}},
                                        {"A_AddGold", "3"},
                                        {"A_AddGold", "4"}};
  // The question leads to nodes 3 and 4. Without node 0 both move down, which gives 7;2;3. Without
  // node 3 the yes has no target and becomes 0, while the no moves from 4 to 3. Without node 4 the
  // yes stays at 3, and both the no and the activation become 0.
  const std::pair<int, std::vector<std::string>> cases[] = {
      {0, {"7;2;3", "3|0", "3", "4"}}, {3, {"0", "7;0;3", "3|0", "4"}}, {4, {"0", "7;3;0", "0|0", "3"}}};
  for (const auto& [deleted, values] : cases) {
    OpenStory(story);
    LogicEditorManager::RemoveNode(StoryNodeAt(deleted));
    EXPECT_EQ(WrittenValues(), values) << deleted;
    // Reading the result back must not move the targets a second time.
    LogicEditorManager::Load(WrittenStory(), false);
    EXPECT_EQ(WrittenValues(), values) << deleted;
  }
}

// F2 starts at F1, and F1 at F0. They are listed in reverse, so each refers to a fleet that comes
// later in the file, and the star system has to pass along the whole chain.
TEST(GraphFile, WhatStartsAtAFleetFollowsItIntoAnotherStarSystem) {
  EditorStage editor;
  OpenStory({{"LogicActionCreateFleetAtFleet", "2;1;1;F1;301;1;F2;;1"},
             {"LogicActionCreateFleetAtFleet", "2;1;1;F0;301;1;F1;;1"},
             {"A_CreateFleet", FleetValues("F0", "")},
             {"A_SetPlayerPosition", "F2;S0"}});
  // Only F0 is moved, yet the node of F2 is then written with system 4, and the player's position
  // goes from S0 to S4. Once F2 is deleted, that position has nothing to refer to and is written
  // empty.
  StoryNodeAt(2).GetAction<A_CreateFleet>()->SystemID = 4;
  EXPECT_EQ(WrittenStory()["nodes"][0]["l"], 4);
  EXPECT_EQ(WrittenValues().back(), "F2;S4");
  LogicEditorManager::RemoveNode(StoryNodeAt(0));
  EXPECT_EQ(WrittenValues().back(), "");
}

TEST(GraphFile, AnyTextComesBackAsItWasStored) {
  EditorStage editor;
  // A null means that the text comes back just as it was typed. Characters that divide the stored
  // values turn into blanks: a name loses all three, while a dialogue may keep the semicolon.
  const struct {
    const char *typed, *inNames, *inDialogues;
  } cases[] = {{"", "", ""},
               {"a;b|c@d", "a b c d", "a;b c d"},
               {"<color=#ff0000>{0}%s</color>", nullptr, nullptr},
               {" \"\\ :=#\n\t", nullptr, nullptr},
               {"Żółć Привет 你好 こんにちは 🚀", nullptr, nullptr}};
  for (const auto& [typed, inNames, inDialogues] : cases) {
    OpenStory({});
    AddToStory<A_CreateFleet>()->SetName(typed);
    AddToStory<A_QuestLog_Add>()->SetName(typed);
    LogicEditorDialogs::Set(AddToStory<A_Dialoque>()->textID, typed);
    // A second text right behind the first would come back changed if a divider had slipped
    // through.
    LogicEditorDialogs::Set(AddToStory<A_Dialoque>()->textID, "The next one");
    LogicEditorManager::SaveAll();
    const Json stored = WrittenStory();

    // Empties the graph, so that the names and texts found below can only come from the stored
    // project.
    OpenStory({});
    ASSERT_TRUE(Project::Load(Project::Current->ID));
    EXPECT_EQ(EntityRegistry::GetNameOf("F0"), inNames ? inNames : typed);
    EXPECT_EQ(EntityRegistry::GetNameOf("Q0"), inNames ? inNames : typed);
    EXPECT_EQ(LogicEditorDialogs::Get("0"), inDialogues ? inDialogues : typed);
    EXPECT_EQ(LogicEditorDialogs::Get("1"), "The next one");
    // Writing what was just read changes nothing more, so the replacing of characters happens
    // once.
    EXPECT_EQ(WrittenStory(), stored);
  }
}

TEST(GraphFile, KeepsWhatItDoesNotKnowAndDropsEdgesToNowhere) {
  EditorStage editor;
  // Silences the expected complaints; the log still keeps them, as the search for one of them
  // below relies on.
  engine::Log::SetPrinting(false);
  // Of the first node's edges only the one to 1 can stay: -1 and 7 lie outside the four nodes, 0
  // is the node itself, and "x" is no number. The unknown kinds 500 and 77 keep their place, since
  // dropping them would shift the numbers in all later edges.
  LogicEditorManager::Load(Json::parse(R"({"nodes":[{"t":0,"n":[-1,0,1,7,"x"],"i":500,"l":3,"s":"new|thing"},
      {"t":1,"n":[2],"x":1e30,"i":77,"s":"9;2"},{"t":0,"i":13,"s":"x;y"},{"t":0,"i":13}],"nations":"Ox"})"),
                           false);
  editor.Step();
  const Json file = WrittenStory();
  ASSERT_EQ(file["nodes"].size(), 4u);
  EXPECT_EQ(engine::WriteJson(file["nodes"][0]), R"({"t":0,"n":[1],"x":0.0,"y":0.0,"i":500,"l":3,"s":"new|thing"})");
  EXPECT_EQ(file["nodes"][1]["i"], 77);

  // The first node is fine and the second has no type. The load has to fail as a whole and leave
  // the graph as it was, not half replaced.
  const Json untyped = Json::parse(R"({"nodes":[{"t":0,"i":2},{"i":2}]})");
  EXPECT_FALSE(LogicEditorSerializer::Load(untyped, *LogicEditorManager::instance));
  EXPECT_TRUE(engine::Log::Contains("Invalid node type on load, index 1"));
  EXPECT_EQ(WrittenStory(), file);
}

// Values that the editor cannot match to a ship, ware or nation must be written back unchanged, or
// merely opening and saving a project would alter it.
TEST(GraphFile, KeepsTheNumbersOfNewerVersions) {
  EditorStage editor;
  const std::vector<StoryNode> story = {{"ShopAddGroupShip", "SS0|9999;2|460;1"},
                                        {"ShopAddGroupWare", "SS0|77;5"},
                                        {"A_RemovePlayerCargo", "77;5"},
                                        {"A_AddReputation", "40;10"},
                                        {"A_CreateFleet", "40;9;0;P3_o;9999;1;F0;New;1"},
                                        {"gold", "100;7"}};
  OpenStory(story);
  for (size_t i = 0; i < story.size(); ++i) EXPECT_EQ(WrittenValues()[i], story[i].values) << story[i].kind;
  // The kept number 40 must give way as soon as a nation is set, or the author's choice would be
  // lost on writing.
  StoryNodeAt(3).GetAction<A_AddReputation>()->nation = eNation::green;
  EXPECT_EQ(WrittenValues()[3], "4;10") << "the author has chosen another one";
}

// With no star chosen the flag is all that the node has to say, so it must be written even beside
// an empty ID.
TEST(GraphFile, AnOpenStarSystemStaysOpenWhileNoneIsChosen) {
  EditorStage editor;
  OpenStory({{"A_BlockExpanseStar"}});
  StoryNodeAt(0).GetAction<A_BlockExpanseStar>()->block = false;
  LogicEditorManager::Load(WrittenStory(), false);
  EXPECT_FALSE(StoryNodeAt(0).GetAction<A_BlockExpanseStar>()->block);
  EXPECT_EQ(StoryNodeAt(0).GetAction<A_BlockExpanseStar>()->starID, "");
}

TEST(GraphFile, BuiltInCampaignsAreDrawnAndWrittenBackToTheSameStory) {
  EditorStage editor;
  engine::Log::SetPrinting(false);
  for (const std::string& id : Campaign::GetActiveCampaigns(Campaign::Type::Standard)) {
    Campaign::SetCurrent(id);
    // Refers to the campaign's own data, so the campaign has to be the current one before this
    // line.
    const Json& original = *Campaign::GetCurrent()->logicData;
    LogicEditorManager::Load(original, false);
    editor.Step(2);
    ASSERT_EQ(LogicEditorManager::GetNodes().size(), original["nodes"].size());
    for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes()) {
      EXPECT_FALSE(node->icon.IsNone()) << id << ": " << node->kindTitle;
      if (node->GetAction<A_Dialoque>()) {
        EXPECT_NE(node->upperTitle, "") << id << ": " << node->id;
      }
    }
    const Json written = WrittenStory();
    LogicEditorManager::Load(written, false);
    // One round may tidy the file, but a second must leave it alone.
    EXPECT_EQ(WrittenStory(), written) << id;
    // The built-in file may differ in form from the written one, so the two are compared by what
    // the game would run, node by node and in the same order.
    EXPECT_THAT(StoryAsPlayed(written), testing::ElementsAreArray(StoryAsPlayed(original))) << id;
  }
  // Written by hand, they use kinds that the editor does not offer, and some texts at several nodes.
  EXPECT_THAT(editor.Errors(), testing::Each(testing::ContainsRegex("ikonki|given twice")));
}

TEST(GraphFile, UndoGoesBackThroughTheLastHundredStates) {
  EditorStage editor;
  OpenStory({{"A_AddGold", "0"}});
  LogicEditorUndo& undo = *LogicEditorManager::instance->undo;
  // Looks the action up on each call, so no reference is held across an undo or redo.
  const auto gold = []() -> int& { return StoryNodeAt(0).GetAction<A_AddGold>()->goldAmount; };
  // The value is changed first and the state recorded after it, so each state holds its own
  // amount.
  const auto change = [&gold](int amount) {
    gold() = amount;
    LogicEditorManager::AlterChange();
  };
  EXPECT_FALSE(undo.CanUndo());
  for (int amount = 1; amount <= 150; ++amount) change(amount);
  // A hundred states are kept, the present one included. After 150 changes those are the amounts
  // 51 to 150, so 99 steps reach 51 and the other 21 do nothing.
  for (int step = 0; step < 120; ++step) undo.Undo();
  EXPECT_EQ(gold(), 51);
  undo.Redo();
  EXPECT_EQ(gold(), 52);
  // A change made after going back cuts off the states ahead, and undoing it returns to 52, where
  // it was made.
  change(7);
  EXPECT_FALSE(undo.CanRedo());
  undo.Undo();
  EXPECT_EQ(gold(), 52);
}

}  // namespace
}  // namespace game
