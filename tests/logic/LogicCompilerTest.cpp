/*
 * Checks how the graph in a campaign file is compiled into the nodes that run, and how single
 * actions are loaded and saved. FileOf makes the file's JSON from a short list of elements,
 * Compiled turns it into nodes, and Describe puts a node into one line, so that results can be
 * compared as text. Graphs drawn at random and nonsense values go through Compiled as well, but
 * there only general rules can be checked. The last test leaves graphs aside and sends the values
 * of each action through Load, Save and DeepCopy.
 */
#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "data/Json.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/actions/story/A_SingleConditionPath.h"
#include "logic/campaigns/Campaign.h"
#include "logic/files/LogicEditorSerializer.h"
#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicNode.h"
#include "state/player/Player.h"

namespace game {
namespace {

using testing::ElementsAre;

// Elements as files have them: A an action, C a condition, Q a question, S a fork with a single path, B2 chapter 2.
struct Element {
  // There is also T, an action that switches another node. The digit behind B is the chapter.
  const char* kind;
  // Places in the list of elements, counted from 0. Places that do not exist are allowed, as the
  // compiler has to cope with them.
  std::vector<int> next;
  std::string parameters = "";
};

engine::Json FileOf(const std::vector<Element>& elements) {
  engine::Json file = {{"nodes", engine::Json::array()}, {"nations", "OOOOOOOOOOOOOO"}};
  for (const Element& element : elements) {
    const std::string kind = element.kind;
    // Q and C share the number 16: actions and conditions are counted separately, and "t" below
    // tells which is meant. A kind without a line of its own is the plain action 2.
    const int number = kind == "Q"      ? 16
                       : kind == "S"    ? 69
                       : kind == "T"    ? 18
                       : kind[0] == 'B' ? 67
                       : kind == "C"    ? 16
                                        : 2;
    engine::Json node = {{"t", kind == "C" ? 1 : 0}, {"n", element.next}, {"i", number}};
    // A chapter makes its own parameters, B2 becomes "CH2"; whatever the element has in that field
    // is not used.
    node["s"] = kind[0] == 'B' ? "CH" + kind.substr(1) : element.parameters;
    file["nodes"].push_back(node);
  }
  return file;
}

// For files that must compile. A refusal is noted as a failure, but the test goes on with the
// nodes there are.
std::vector<LogicNodePtr> Compiled(const engine::Json& file) {
  std::vector<LogicNodePtr> nodes;
  EXPECT_TRUE(LogicEditorSerializer::CreateLogic(file, nodes));
  return nodes;
}

// "C1 any (2): A >3" is a node that asks any of two conditions, runs an action and activates node 3; "*" is active.
std::string Describe(const LogicNode& node) {
  std::string text = node.name + (node.isActive ? "*" : "") + (node.allConditionsTrue ? "" : " any");
  if (!node.conditions.empty()) text += fmt::format(" ({})", node.conditions.size());
  text += ":";
  for (const LogicActionPtr& action : node.actions) {
    if (const auto* question = dynamic_cast<const A_Dialoque_Question*>(action.get())) {
      // A target of 0 means that the answer leads nowhere. An answer that leads to node 0
      // therefore holds -1, which is why one case below expects "yes-1".
      text += fmt::format(" yes{} no{}", question->activateNodeYes, question->activateNodeNo);
    } else if (const auto* call = dynamic_cast<const A_Node_Activate*>(action.get())) {
      // ">" switches the target on, "x" switches it off, and "!" marks a forced call. The T
      // element with "7|0" and an edge to 1 gives "x1!": the target comes from the edge, not from
      // the 7.
      text += fmt::format(" {}{}{}", call->setTo ? ">" : "x", call->id, call->force ? "!" : "");
    } else if (const auto* path = dynamic_cast<const A_SingleConditionPath*>(action.get())) {
      // The fork itself has ID 0. The nodes behind it begin with an action that holds another ID,
      // the same one in each branch of a fork: "S1" twice in the case below.
      text += path->ID == 0 ? " S" : fmt::format(" S{}", path->ID);
    } else {
      text += " A";
    }
  }
  return text;
}

// The number in a node's name is the place of an element in the graph, that of its first one. What
// is folded into a node leaves no name of its own: three elements in a row, C, C and A, give only
// "C0* (2): A".
TEST(LogicCompiler, FoldsGraphsIntoNodes) {
  struct Case {
    const char* what;
    std::vector<Element> graph;
    std::vector<std::string> nodes;  // behind "Nations"
  };
  // In "paths part and meet", conditions 1 and 2 have the same source and the same target, so they
  // become one node that asks for any of them; it takes in action 3, and A0 activates it alone. In
  // "conditions from different places" the sources differ: C1 and C3 stay apart, and action 4
  // needs a node of its own, which both activate. The order counts in the comparison, and the
  // nodes with alternatives stand first.
  const std::vector<Case> cases = {
      {"a condition and its action", {{"C", {1}}, {"A", {}}}, {"C0* (1): A"}},
      {"a condition behind an action waits", {{"A", {1}}, {"C", {2}}, {"A", {}}}, {"A0*: A >1", "C1 (1): A"}},
      {"conditions in a row hold together", {{"C", {1}}, {"C", {2}}, {"A", {}}}, {"C0* (2): A"}},
      {"paths part and meet: any condition will do",
       {{"A", {1, 2}}, {"C", {3}}, {"C", {3}}, {"A", {}}},
       {"C1 any (2): A", "A0*: A >1"}},
      {"and what follows may stand in front of them",
       {{"A", {}}, {"A", {2, 3}}, {"C", {0}}, {"C", {0}}},
       {"C2 any (2): A", "A1*: A >2"}},
      {"a third condition is not one of the alternatives",
       {{"A", {1, 2}}, {"C", {3}}, {"C", {3}}, {"C", {4}}, {"A", {}}},
       {"C1 any (2): >3", "A0*: A >1", "C3 (1): A"}},
      {"conditions from different places stay apart",
       {{"A", {1}}, {"C", {4}}, {"A", {3}}, {"C", {4}}, {"A", {}}},
       {"A0*: A >1", "A2*: A >3", "C1 (1): >4", "C3 (1): >4", "A4: A"}},
      {"two starts with one action, which stands behind", {{"C", {2}}, {"C", {2}}, {"A", {}}}, {"C0 any (2): A"}},
      {"and in front", {{"A", {}}, {"C", {0}}, {"C", {0}}}, {"C1 any (2): >0", "A0*: A"}},
      {"a question stands alone, and its answers are told by the edges",
       {{"A", {1}}, {"Q", {2, 3}, "12;7;9"}, {"A", {}}, {"A", {}}},
       {"A0*: A >1", "A1: yes2 no3", "A2: A", "A3: A"}},
      {"yes leads on, no to where yes will come, too",
       {{"Q", {1, 2}, "1;1;2"}, {"A", {2}}, {"A", {}}},
       {"A0*: yes1 no2", "A1: A >2", "A2: A"}},
      {"each answer has its own condition",
       {{"Q", {1, 2}, "1;1;2"}, {"C", {3}}, {"C", {3}}, {"A", {}}},
       {"A0*: yes1 no2", "C1 (1): >3", "C2 (1): >3", "A3: A"}},
      {"an answer whose target is gone leads nowhere", {{"Q", {1}, "1;0;44"}, {"A", {}}}, {"A0*: yes0 no1", "A1: A"}},
      {"the other one, too", {{"Q", {1}, "1;5;44"}, {"A", {}}}, {"A0*: yes1 no0", "A1: A"}},
      {"one edge for both answers", {{"Q", {1}, "1;7;7"}, {"A", {}}}, {"A0*: yes1 no1", "A1: A"}},
      {"an answer leads back to the first element, whose number means none elsewhere",
       {{"A", {1}}, {"Q", {0, 2}, "1;3;4"}, {"A", {}}, {"A", {0}}},
       {"A3*: A >0", "A0: A >1", "A1: yes-1 no2", "A2: A"}},
      {"a question without edges leads nowhere", {{"Q", {}, "1;5;44"}}, {"A0*: yes0 no0"}},
      {"asked again until the answer is yes",
       {{"A", {1}}, {"Q", {2, 3}, "1;2;3"}, {"A", {}}, {"A", {1}}},
       {"A0*: A >1", "A1: yes2 no3", "A2: A", "A3: A >1"}},
      {"an activation finds its target by its edge", {{"T", {1}, "7|0"}, {"A", {}}}, {"A0*: x1!", "A1: A"}},
      {"a loop over a condition", {{"A", {1}}, {"C", {2}}, {"A", {1}}}, {"A0*: A >1", "C1 (1): A >1"}},
      {"a fork with a single path",
       {{"S", {1, 2}}, {"C", {3}}, {"C", {4}}, {"A", {}}, {"A", {}}},
       {"A0*: S >1 >2", "C1 (1): S1 A", "C2 (1): S1 A"}},
      {"later chapters wait",
       {{"B1", {}}, {"B2", {}}, {"A", {3}}, {"B3", {}}},
       {"A0*: A", "A1: A", "A2*: A >3", "A3: A"}},
      {"edges to nowhere and to itself are left out", {{"A", {-1, 0, 99, 1}}, {"A", {}}}, {"A0*: A A"}},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.what);
    const std::vector<LogicNodePtr> nodes = Compiled(FileOf(test.graph));
    std::vector<std::string> found;
    for (const LogicNodePtr& node : nodes) found.push_back(Describe(*node));
    // Guards the two lines below, which read and remove the first node.
    ASSERT_FALSE(found.empty());
    // Each compiled file starts with this node, whatever the graph. It is checked here and then
    // cut off, so that the cases need not repeat it.
    EXPECT_TRUE(nodes[0]->name == "Nations" && nodes[0]->isActive && nodes[0]->actions.size() == 78);
    found.erase(found.begin());
    EXPECT_EQ(found, test.nodes);
  }
}

// Whatever is drawn: each element runs in one place, and whatever is activated is there.
TEST(LogicCompiler, LeavesNoDeadEnds) {
  // A fixed seed and a generator of its own draw the same graphs in each run, so a failure can be
  // repeated.
  uint32_t seed = 1;
  const auto random = [&seed](int limit) {
    // Unsigned numbers wrap around when they overflow, which the generator relies on; a signed
    // seed would be undefined here.
    seed = seed * 1664525 + 1013904223;
    // The lowest bits of such a generator repeat after a few steps, so they are shifted out before
    // the remainder is taken.
    return int((seed >> 8) % uint32_t(limit));
  };
  for (int round = 0; round < 3000; ++round) {
    // Between 2 and 10 elements.
    std::vector<Element> graph(size_t(2 + random(9)));
    for (Element& element : graph) {
      // Actions and conditions stand in the list twice, so that each is drawn twice as often as a
      // question, a fork or an activation.
      element.kind = std::array{"A", "A", "C", "C", "Q", "S", "T"}[size_t(random(7))];
      const int most = element.kind[0] == 'T' ? 1 : element.kind[0] == 'Q' ? 2 : 3;
      // The number of edges is drawn once, from none up to the most. A target may be any element,
      // the same one included, so loops occur as well.
      for (int i = random(most + 1); i > 0; --i) element.next.push_back(random(int(graph.size())));
      // unique removes only equal neighbours, hence the sorting: 2, 0, 2 becomes 0, 2. An element
      // can therefore end up with fewer edges than were drawn.
      std::ranges::sort(element.next);
      element.next.erase(std::ranges::unique(element.next).begin(), element.next.end());
      element.parameters = element.kind[0] == 'Q' ? "1;1;1" : "1";
    }
    const engine::Json file = FileOf(graph);
    // A failure shows the whole file, from which a case for the test above can be made.
    SCOPED_TRACE(engine::WriteJson(file));
    const std::vector<LogicNodePtr> nodes = Compiled(file);
    // Looks for the id itself, since a node's id is not its place in the list.
    const auto exists = [&nodes](int id) { return std::ranges::find(nodes, id, &LogicNode::id) != nodes.end(); };
    size_t elements = 0;
    for (const LogicNodePtr& node : nodes) {
      elements += node->conditions.size();
      for (const LogicActionPtr& action : node->actions) {
        if (const auto* call = dynamic_cast<const A_Node_Activate*>(action.get())) {
          // An activation may have no target at all, but one that it names must be there.
          ASSERT_TRUE(call->id == A_Node_Activate::kNone || exists(call->id)) << call->id;
        } else if (const auto* question = dynamic_cast<const A_Dialoque_Question*>(action.get())) {
          // 0 is no target and passes. The mark for the first node is turned back into its real
          // id, 0, before the search.
          for (const int answer : {question->activateNodeYes, question->activateNodeNo})
            ASSERT_TRUE(answer == 0 || exists(answer == A_Dialoque_Question::kFirstNode ? 0 : answer)) << answer;
        } else if (node->id != -1000 && !dynamic_cast<const A_SingleConditionPath*>(action.get())) {
          // Counts the actions that stand for an element. Activations, questions and path marks
          // are left out, as are the actions of node -1000: the 78 that come with each file would
          // exceed the size of any graph here.
          ++elements;
        }
      }
    }
    // Not an equality, because some kinds are not counted. A sum above the size of the graph means
    // that an element was put into more than one node.
    ASSERT_LE(elements, graph.size());
  }
}

TEST(LogicCompiler, DamagedFilesNeitherCrashNorStart) {
  // One bad node is enough to refuse the whole file: in the fifth text the first node is in order,
  // and only the type 2 of the second is not.
  const std::vector<std::string> unreadable = {R"([])",
                                               R"("nodes")",
                                               R"({"nodes":7})",
                                               R"({"nodes":[{}]})",
                                               R"({"nodes":[{"t":0},{"t":2}]})",
                                               R"({"nodes":[{"t":"0"}]})",
                                               R"({"nodes":[[]]})"};
  for (const std::string& text : unreadable) {
    SCOPED_TRACE(text);
    // Each text is valid JSON, so there is a value to take; only its shape is wrong.
    const engine::Json file = *engine::ParseJson(text);
    std::vector<LogicNodePtr> nodes;
    EXPECT_FALSE(LogicEditorSerializer::CanRead(file));
    EXPECT_FALSE(LogicEditorSerializer::CreateLogic(file, nodes));
    // A refused file must not leave half of its nodes behind.
    EXPECT_TRUE(nodes.empty());
  }

  // Every kind of action and condition with every sort of nonsense: it compiles, and running it does no harm.
  for (const char* parameters : {"", ";", "|", "@", "a;b;c;d;e;f;g;h;i;j", "99999999999;-1;-5|;@@@;|x|y", "13;99;77;-3",
                                 "-7|-7;-7@-7;-7;-7;-7;-7;-7;-7;-7"}) {
    // Starts below 0 and ends above 71, the highest number in the table of the last test, so
    // unknown kinds are tried as well. Unlike the files above, these must compile.
    for (int kind = -2; kind < 75; ++kind) {
      SCOPED_TRACE(fmt::format("action {} with {}", kind, parameters));
      // Of the four edges only the 1 leads to a node; a text, a negative number and a fraction
      // have to be passed over.
      engine::Json file = {{"nodes",
                            {{{"t", 0}, {"i", kind}, {"l", kind}, {"s", parameters}, {"n", {1, "x", -4, 1.5}}},
                             {{"t", 1}, {"i", kind}, {"s", parameters}}}},
                           {"dialogs", "1|@|x@y@z|3@c"},
                           {"nations", "xx"}};
      const std::vector<LogicNodePtr> nodes = Compiled(file);
      for (const LogicNodePtr& node : nodes) {
        // Conditions and actions are called directly, whether the node is active or not. Nothing
        // is expected of the results: to get through without a crash is the test.
        for (const LogicConditionPtr& condition : node->conditions) condition->Check();
        if (kind == 17) continue;  // it leaves the scene
        for (const LogicActionPtr& action : node->actions) action->LogicAction_Execute();
      }
    }
  }
}

TEST(LogicCompiler, CompilesTheFirstCampaign) {
  const CampaignDataPtr campaign = Campaign::Find("2");
  // An assertion, since the campaign's logic is dereferenced in the next line.
  ASSERT_TRUE(campaign && campaign->logicData);
  const std::vector<LogicNodePtr> nodes = Compiled(*campaign->logicData);
  std::vector<std::string> names;
  for (const LogicNodePtr& node : nodes) names.push_back(node->name + (node->isActive ? "*" : ""));
  // The gaps between the numbers are elements that were folded into other nodes. A change to the
  // campaign's file alters this list just as a change to the compiler does.
  EXPECT_THAT(names, ElementsAre("Nations*", "A0*", "A23*", "A24", "C15", "C27", "C19", "C30", "A34", "A35", "A36",
                                 "C38", "A39", "A40", "C41"));
  // The node at place 1 is A0, as "Nations" stands in front of it.
  EXPECT_EQ(nodes[1]->actions.size(), 21u);
}

TEST(LogicFile, EveryActionHasItsNumberAndItsText) {
  // The number that files hold, and a full set of values for it.
  const std::vector<std::pair<int, std::string>> saved = {{2, "100"},
                                                          {6, "460;SS0"},
                                                          {10, "30"},
                                                          {11, "F3"},
                                                          {12, "F3"},
                                                          {13, "2;1;0;P3_o;460@301;5@1;F1;tFleetA;0@1234"},
                                                          {14, "1;2;P3_o;21@29;SS1;Alpha"},
                                                          {15, "12"},
                                                          {16, "12;4;9"},
                                                          {17, ""},
                                                          {18, "7|0"},
                                                          {19, "Q2;Find it"},
                                                          {20, ""},
                                                          {21, "Q2"},
                                                          {22, ""},
                                                          {23, "F1;F2"},
                                                          {25, "F1;S4"},
                                                          {26, "3;Black Sun"},
                                                          {27, "3;7;1"},
                                                          {28, "461;2"},
                                                          {29, "3;40"},
                                                          {30, "SS0;80"},
                                                          {31, "SS0|3;40|6;5"},
                                                          {32, "SS0|460;1|461;-2"},
                                                          {33, "1;2;P4_surface;101@111;GS0;Mine"},
                                                          {34, "|460;|461;"},
                                                          {35, "3;7;0"},
                                                          {36, "3;7;1"},
                                                          {37, "SS1|460;SS1"},
                                                          {38, "9;-30"},
                                                          {39, "F1;5"},
                                                          {40, "F1;460@301;2@1;0@7"},
                                                          {41, "F1"},
                                                          {42, "J1;w1;500;100;1"},
                                                          {43, "J1;40"},
                                                          {44, "J1;3"},
                                                          {45, "6;12"},
                                                          {46, "3"},
                                                          {47, ""},
                                                          {48, "5"},
                                                          {49, ""},
                                                          {50, ""},
                                                          {51, "F1|2"},
                                                          {52, "F1"},
                                                          {53, ""},
                                                          {54, "F1"},
                                                          {55, "F1"},
                                                          {56, "2;1;1;SS0;730;3;F2;Escort;0"},
                                                          {57, "S12|1"},
                                                          {58, "SS1;34500"},
                                                          {59, "F1"},
                                                          {60, ""},
                                                          {61, ""},
                                                          {62, ""},
                                                          {63, ""},
                                                          {64, ""},
                                                          {65, "SS0"},
                                                          {66, "SS0"},
                                                          {67, "CH3"},
                                                          {68, "CH3"},
                                                          {69, "4"},
                                                          {70, "F1"},
                                                          {71, ""}};
  // LoadCommon brings back the remembered campaign, so the one for this test has to be set after
  // it.
  Player::LoadCommon();
  Campaign::SetCurrent("12345678");  // a campaign of players: texts stand in its file
  const std::vector<const LogicKind*>& kinds = LogicEditorSerializer::Actions();
  // Stops here if the table is too short, for the lines below reach up to place 71.
  ASSERT_GE(kinds.size(), 72u);
  const auto canBeMade = [](const LogicKind* kind) { return kind && kind->make; };
  // As many as there are entries in the list above, so a new kind of action within these places
  // needs an entry there, too. The other 9 places cannot be made.
  EXPECT_EQ(std::count_if(kinds.begin(), kinds.begin() + 72, canBeMade), 63);
  for (const auto& [number, text] : saved) {
    SCOPED_TRACE(fmt::format("{} {}", number, text));
    const LogicActionPtr action = LogicAction::Create(*kinds[size_t(number)]);
    ASSERT_TRUE(action);
    // The way back, from the object to its number, has to agree with the table, or a saved action
    // would be loaded as another one.
    EXPECT_EQ(LogicEditorSerializer::GetActionIndex(*action), number);
    const auto serializable = dynamic_cast<ILogicNodeSerializable*>(action.get());
    // An empty text in the list stands for an action without values: exactly those must lack the
    // interface, and for them the test ends here.
    ASSERT_EQ(serializable != nullptr, !text.empty());
    if (!serializable) continue;
    serializable->Load(text);
    // The text has to come back character by character, with its separators and empty parts, as in
    // "|460;|461;".
    EXPECT_EQ(serializable->Save(), text);
    // Saving the copy shows a value that DeepCopy forgot. The cast to a reference throws if the
    // copy lacks the interface.
    EXPECT_EQ(dynamic_cast<ILogicNodeSerializable&>(*action->DeepCopy(nullptr)).Save(), text);
  }
  // Place 8 holds a kind with a name but no way to make it: Create answers with null and logs that
  // name.
  EXPECT_EQ(LogicAction::Create(*kinds[8]), nullptr);
  EXPECT_TRUE(engine::Log::Contains("Invalid LogicAction type A_AddStarSystem"));
}

}  // namespace
}  // namespace game
