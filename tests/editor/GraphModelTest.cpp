/*
 * Checks what the editor works out from a graph: new IDs, references, titles, icons, warnings,
 * loops, chapters and marks on the map. Each test starts an EditorStage, because the graph lives
 * in the editor's scene, and fills it through OpenStory. A node's number is its position in that
 * list, and edges and StoryNodeAt both use it. Opening another story replaces the one before, so
 * tables of cases can run through a single stage.
 */
#include "core/services/Trl.h"
#include "editor/StoryGraph.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/PathTracer.h"
#include "editor/graph/windows/LogicEditorValidationInfo.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/A_SendFleet.h"
#include "logic/actions/fleets/ActionOnFleet.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_EndChapter.h"
#include "logic/actions/world/A_CreateJumpgate.h"
#include "logic/runtime/LogicIcons.h"
#include "universe/fleets/FleetMapSelection.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// An empty filter lets everything through, and a null entity is then listed as "none". A real
// filter is handed the entity itself, so a list that may hold nulls must come without one.
std::vector<std::string> IdsOfEntities(const std::vector<EntityPtr>& entities, const EntityFilter& filter = {}) {
  std::vector<std::string> ids;
  for (const EntityPtr& entity : entities)
    if (!filter || filter(*entity)) ids.push_back(entity ? entity->GetID() : "none");
  return ids;
}

// The gate F7 is the highest number in use, so the next fleet is F8. Deleting F8 does not free its
// number: the next gate is F9 and the fleet after it F10. Chapters are counted apart and begin at
// CH1.
TEST(GraphModel, FleetsAndGatesShareNumbersThatAreNeverUsedTwice) {
  EditorStage editor;
  OpenStory({{"A_CreateFleet", FleetValues("F0", "")}, {"A_CreateJumpgate", "F7;;0;10;1"}});
  const auto fleet = AddToStory<A_CreateFleet>();
  EXPECT_EQ(fleet->fleetID, "F8");
  LogicEditorManager::RemoveNode(*fleet->Node);
  // The ID must be gone from the registry with its node, even though the action itself is still
  // held here.
  EXPECT_FALSE(EntityRegistry::GetItem("F8"));
  EXPECT_EQ(AddToStory<A_CreateJumpgate>()->fleetID, "F9");
  EXPECT_EQ(AddToStory<A_CreateFleet>()->fleetID, "F10");
  EXPECT_EQ(AddToStory<A_BeginChapter>()->ID, "CH1");
}

TEST(GraphModel, FindsEntitiesByReferenceAndByKind) {
  EditorStage editor;
  OpenStory({{"A_Create_Space_Station", "1;2;P3_o;21@29;SS1;Home"},
             {"A_Create_Ground_Station", "1;2;P4_surface;102;GS0;Mine"},
             {"LogicActionCreateFleetAtFleet", FleetValues("F2", "Guard")},
             {"A_CreateFleet", "2;1;0;P3_o;390;1;F3;Depot;1"},
             {"A_CreateJumpgate", "F4;;0;10;1"},
             {"A_Dialoque_Question", "1;0;0"}});
  // A colon joins several references in one condition. The fleet comes before the station although
  // it was asked for after it, and a part that gives no entity leaves a null in its place instead
  // of being dropped.
  const auto found = [](const char* reference) {
    LogicCondition element;
    element.id = reference;
    return IdsOfEntities(EntityRegistry::GetItems(element));
  };
  EXPECT_THAT(found("SS1:F2"), ElementsAre("F2", "SS1"));
  EXPECT_THAT(found("F2:1"), ElementsAre("F2", "none"));
  EXPECT_THAT(found(""), IsEmpty());
  // "1" fits two things here: the text of the question at node 5, and the ground station, which is
  // node 1.
  EXPECT_EQ(EntityRegistry::GetItem("1"), StoryNodeAt(5).GetAction<ILogicIdentifiable>()) << "texts come before nodes";

  const A_BlockDocking picker;
  // The units come grouped, fleets before stations, and not in the order of their nodes. The
  // jumpgate F4 is none of them, though it shares the fleets' numbers.
  const std::vector<EntityPtr> units = EntityRegistry::GetItems(picker.GetPickType());
  EXPECT_THAT(IdsOfEntities(units), ElementsAre("F2", "F3", "SS1", "GS0"));
  // The filters narrow that same list: docking can be blocked at the space station only, while F3,
  // created as a fleet, still counts as a structure.
  EXPECT_THAT(IdsOfEntities(units, picker.GetFilterPickList()), ElementsAre("SS1"));
  EXPECT_THAT(IdsOfEntities(units, SpaceUnitKinds::DefaultFilterStructures), ElementsAre("F3", "SS1", "GS0"));

  // Filled out of order on purpose: the second place can be set while the first is empty, and an
  // index beyond the two places changes nothing.
  A_SendFleet order;
  LogicHelper::SetIndexedIdentifiable(order, 1, "F9");
  LogicHelper::SetIndexedIdentifiable(order, 0, "F1");
  LogicHelper::SetIndexedIdentifiable(order, 2, "F5");
  EXPECT_EQ(order.Save(), "F1;F9");
}

// A title holds up to 15 characters, counted as letters and not as bytes: the Cyrillic name has
// exactly 15 and stays whole, although it takes 29 bytes in UTF-8. A longer one is cut after 15
// and gets an ellipsis.
TEST(GraphModel, NodesSayWhatTheyAreAbout) {
  EditorStage editor;
  // A missing subject leaves both titles empty, but a missing target is shown by its ID, as with
  // F0;F9. Nation 13 gives no name. A price of 80 reads as 20% off, and three ships as the first
  // one's name and +2.
  const struct {
    StoryNode node;
    const char *upper, *lower;
  } cases[] = {
      {{"A_CreateFleet", FleetValues("F5", "")}, "", ""},
      {{"A_CreateFleet", FleetValues("F5", "Пятнадцать букв")}, "Пятнадцать букв", ""},
      {{"A_CreateFleet", FleetValues("F5", "Sixteen letters and more")}, "Sixteen letters…", ""},
      {{"LogicActionCreateFleetAtFleet", "2;1;1;F0;301;1;F5;Guard;1"}, "Guard", "Raiders"},
      {{"A_SendFleet", "F0;F1"}, "Raiders", "Convoy"},
      {{"A_SendFleet", "SS0;F0"}, "Home", "Raiders"},
      {{"A_SendFleet", "F0;F9"}, "Raiders", "F9"},
      {{"A_SendFleet", "F9;F0"}, "", ""},
      {{"A_SetFleetNation", "F1;2"}, "Convoy", "Wreckers"},
      {{"A_SetFleetNation", "F1;13"}, "Convoy", ""},
      {{"A_AddReputation", "1;-30"}, "Concordia", "-30"},
      {{"A_AddGold", "1"}, "1", ""},
      {{"PlayerAddGroupShip", "|460;|460;|460;"}, "Frostwren", "+2"},
      {{"A_Shop_ShipPrice", "SS0;80"}, "Home", "20%"},
      {{"A_Dialoque", "3"}, "Good morning", ""},
      {{"gold", "500;2"}, ">500", ""},
      {{"reputation", "13|40;1"}, "", "<40"},
      {{"fleet_destroyed", "F0"}, "Raiders", ""},
      {{"playerDocked"}, "", ""},
  };
  for (const auto& [node, upper, lower] : cases) {
    // The node in question is always number 0, and the three behind it give its references their
    // names. From the dialogue, the speaker's line and the colour tags are dropped and the line
    // break becomes a blank, which leaves "Good morning".
    OpenStory({node,
               {"A_CreateFleet", FleetValues("F0", "Raiders")},
               {"A_CreateFleet", FleetValues("F1", "Convoy")},
               {"A_Create_Space_Station", "1;2;P3_o;29;SS0;Home"}},
              "3@#MECHANIC\n<color=#ff0000>Good</color>\nmorning");
    EXPECT_EQ(StoryNodeAt(0).upperTitle, upper) << node.kind << " " << node.values;
    EXPECT_EQ(StoryNodeAt(0).lowerTitle, lower) << node.kind << " " << node.values;
  }
}

TEST(GraphModel, IconsComeFromTheKindAndItsCategory) {
  using O = LogicIcons::Operand;
  using A = LogicIcons::Action;
  EditorStage editor;
  // The large icon comes first and the small one second; empty braces mean that there is none. A
  // question keeps the large icon of all dialogues and differs by its small one.
  const std::tuple<const char*, AnyEnum, AnyEnum> cases[] = {
      {"A_CreateFleet", O::Fleet, A::Add},     {"A_AddGold", O::Gold, A::Add},
      {"LogicActionSetFriend", A::Friend, {}}, {"A_FinishCampaign", A::Complete, {}},
      {"A_Dialoque", O::Dialog, {}},           {"A_Dialoque_Question", O::Dialog, A::Question}};
  for (const auto& [kind, large, small] : cases) {
    OpenStory({{kind}});
    EXPECT_TRUE(StoryNodeAt(0).icon == large && StoryNodeAt(0).smallIcon == small) << kind;
  }
}

TEST(GraphModel, WarnsOfWhatIsNotThereOnTheWayToANode) {
  EditorStage editor;
  const std::string fleet = FleetValues("F0", "");
  // These are the validator's results as plain numbers, so that a failed case prints a readable
  // value.
  constexpr int kFine = 1, kNeverCreated = 2, kGoneAgain = 3;
  // The first node creates it, the second one uses it.
  const struct {
    const char* what;
    // Nodes to which no edge leads run at the start, so what they create is there for the others.
    // Behind an edge the way counts: a single way on which the thing is created is enough, as in
    // "on the second way in", but removing it between the two nodes gives kGoneAgain.
    std::vector<StoryNode> story;
    int result;
  } cases[] = {
      {"in a chain", {{"A_CreateFleet", fleet, {1}}, {"A_ProtectFleet", "F0"}}, kFine},
      {"both at the start", {{"A_CreateFleet", fleet}, {"A_ProtectFleet", "F0"}}, kFine},
      {"used at the start", {{"A_CreateFleet", fleet}, {"A_ProtectFleet", "F0", {0}}}, kNeverCreated},
      {"by another start", {{"A_CreateFleet", fleet}, {"A_ProtectFleet", "F0"}, {"A_AddGold", "", {1}}}, kFine},
      {"on another branch",
       {{"A_CreateFleet", fleet}, {"A_ProtectFleet", "F0"}, {"playerDocked", "", {0, 1}}},
       kNeverCreated},
      {"on the second way in",
       {{"A_CreateFleet", fleet, {3}},
        {"A_ProtectFleet", "F0"},
        {"playerDocked", "", {1, 0}},
        {"playerUndocked", "", {1}}},
       kFine},
      {"removed", {{"A_CreateFleet", fleet, {2}}, {"A_ProtectFleet", "F0"}, {"A_DestroyFleet", "F0", {1}}}, kGoneAgain},
      {"beaten", {{"A_CreateFleet", fleet, {2}}, {"A_ProtectFleet", "F0"}, {"fleet_destroyed", "F0", {1}}}, kGoneAgain},
      {"another one removed",
       {{"A_CreateFleet", fleet, {2}}, {"A_ProtectFleet", "F0"}, {"A_DestroyFleet", "F1", {1}}},
       kFine},
      {"all cleared",
       {{"A_QuestLog_Add", "Q0;Win", {2}}, {"A_QuestLog_Remove", "Q0"}, {"A_QuestLog_ClearAll", "", {1}}},
       kGoneAgain},
      {"in a loop", {{"A_CreateFleet", fleet, {2}}, {"A_ProtectFleet", "F0", {2}}, {"playerDocked", "", {1}}}, kFine},
  };
  // One badge serves all cases, so it has to hide again after a warning as well as appear.
  auto& badge = LogicEditorValidationInfo::Create(Area(SceneObject::Create("Row"), Vec2(1)));
  for (const auto& [what, story, result] : cases) {
    OpenStory(story);
    // The node that uses the thing comes first, the one that creates it second.
    EXPECT_EQ(int(PathValidator::Validate(*StoryNodeAt(1).node, *StoryNodeAt(0).node)), result) << what;
    // The badge is told only which entity is meant; the node that uses it is taken from
    // CurrentNode, which therefore has to be set first.
    LogicEditorManager::CurrentNode = StoryNodeAt(1);
    badge.Set(StoryNodeAt(0).GetAction<ILogicIdentifiable>().get());
    EXPECT_EQ(badge.Object().IsActive(), result != kFine) << what;
  }
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

// The edges 1>2, 2>3 and 3>1 form the loop. Those from 0, and the one from 2 to 5, lead into it or
// out of it and must not be reported.
TEST(GraphModel, FindsTheEdgesOfALoopUnlessItIsHidden) {
  EditorStage editor;
  OpenStory({{"playerDocked", "", {4, 1}},
             {"playerDocked", "", {2}},
             {"playerDocked", "", {5, 3}},
             {"playerDocked", "", {1}},
             {"playerDocked"},
             {"playerDocked"}});
  const auto loops = [] {
    std::vector<std::string> edges;
    PathTracer::DetectLoops(LogicEditorManager::GetNodes(), [&](LogicEditorNode& from, LogicEditorNode& to) {
      edges.push_back(fmt::format("{}>{}", from.id, to.id));
    });
    return edges;
  };
  // The closing edge is reported first and the others follow backwards from it.
  EXPECT_THAT(loops(), ElementsAre("3>1", "2>3", "1>2"));
  // Hiding one node of the loop is enough to silence all three edges.
  StoryNodeAt(3).ToggleVisibility(false);
  EXPECT_THAT(loops(), IsEmpty());
}

TEST(GraphModel, ADeletedChapterTakesItsEndsAlongAndLaterOnesMoveUp) {
  EditorStage editor;
  OpenStory({{"A_BeginChapter", "CH1"},
             {"A_EndChapter", "CH1", {2}},
             {"A_BeginChapter", "CH2"},
             {"A_EndChapter", "CH2", {5}},
             {"A_EndChapter", "CH2"},
             {"A_BeginChapter", "CH3"},
             {"A_EndChapter", "CH3"}});
  // Takes CH2 and both of its ends, nodes 2 to 4. The former CH3 becomes CH2 in its beginning and
  // its end alike, and its title changes from 3 to 2.
  LogicEditorManager::RemoveNode(StoryNodeAt(2));
  std::vector<std::string> left;
  for (const Ref<LogicEditorNode>& node : LogicEditorManager::GetNodes())
    left.push_back(LogicHelper::GetIdentifying(*node)->GetIdentifying() + " " + node->upperTitle);
  EXPECT_THAT(left, ElementsAre("CH1 1", "CH1 1", "CH2 2", "CH2 2"));
  // Chapter numbers close up, so CH3 is free to be given again, unlike the numbers of fleets.
  EXPECT_EQ(AddToStory<A_BeginChapter>()->ID, "CH3");
}

// Selections are counted for each fleet, without regard to edges: F3 has two for and one against,
// and 2 - 1 = 1 marks it.
TEST(GraphModel, TheMapMarksWhatIsSelectedMoreOftenThanUnselected) {
  EditorStage editor;
  OpenStory({{"A_SelectFleet", "F3"}, {"A_SelectFleet", "F3"}, {"A_UnselectFleet", "F3"}});
  EXPECT_TRUE(FleetMapSelection::Exist("F3"));
  // Turning one selection to F4 must also take it from F3, which falls to 1 - 1 = 0 and loses its
  // mark.
  StoryNodeAt(1).GetAction<A_SelectFleet>()->SetIdentifying("F4");
  EXPECT_THAT(FleetMapSelection::GetList(), ElementsAre("F4"));
  // Without the node that unselects, F3 is back at 1. Node 2 goes before node 1, so that the
  // second number still means the same node.
  LogicEditorManager::RemoveNode(StoryNodeAt(2));
  LogicEditorManager::RemoveNode(StoryNodeAt(1));
  EXPECT_THAT(FleetMapSelection::GetList(), ElementsAre("F3"));
  OpenStory({});
  EXPECT_THAT(FleetMapSelection::GetList(), IsEmpty());
}

}  // namespace
}  // namespace game
