/*
 * Builds named states of the game, each by driving a given game until it is ready to use. Three
 * start from a docked player who has been made rich, and may then move on to the mission or the
 * menu. The other three open the editor on a project with a written story and differ only in the
 * mode that they end in. The setters start scenes and step frames themselves, so callers pick a
 * stage by name and call its function.
 */
#include "hasty/Stages.h"

#include "core/services/SceneName.h"
#include "economy/Docked.h"
#include "economy/trade/ShopManager.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/NodeTypeListitem.h"
#include "editor/graph/windows/LogicEditorNewNodeWindow.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/projects/Project.h"
#include "editor/projects/TestSnapshots.h"
#include "logic/actions/story/A_Dialoque.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "quests/jobs/Quest.h"
#include "state/player/Skills.h"

namespace hasty {

using namespace game;
using engine::GameDriver;

namespace {

// --- The game.

void Prosper() {
  // The player must already be docked at a fleet, as the result is used at once.
  const FleetPtr station = FleetManager::GetFleetByID(Player::GetDockFleetID());
  station->SetNation(eNation::player);
  for (const eShip module : {eShip::station_A_farm, eShip::station_A_landing_hangar}) station->AddShips(module, 1, 0);
  ShopManager::AddShop(station->GetID())->Set(eWare::ship_parts, 80);
  Skills::AddExperience(1500);
  docked::SetCredits(250'000);
  // Generate can fail, so a failed job is dropped and a new one made. The loop ends as soon as
  // there is a current quest; after 20 tries the stage goes on without one.
  for (int tries = 0; tries < 20 && !Quest::GetCurrentQuest(); ++tries) {
    const IQuestPtr job = QuestFactory::CreateNewQuest(QuestFactory::QType::cargo);
    if (!job->Generate()) continue;
    job->Activate();
    Quest::Add(job);
  }
}

void SetBase(GameDriver& game) {
  docked::Begin(game, {eShip::P_trasporter_A, eShip::P_fighter_A, eShip::P_bomber_A}, Prosper);
}

void SetFlight(GameDriver& game) {
  SetBase(game);
  game.Start(SceneName::mission);
  game.StepSeconds(4);
}

void SetMenu(GameDriver& game) {
  SetBase(game);
  game.Start(SceneName::menu);
  game.StepSeconds(1);
}

// --- The workshop.

void AddNodes(const UI::TreeViewItem& branch, std::string path, bool isAction) {
  // A place is the index at each level, joined by "|". The third item of the second branch is
  // "1|2": the branch passes down "1|", and the leaf adds its own 2.
  for (size_t i = 0; i < branch.items.size(); ++i) {
    const std::string place = path + std::to_string(i);
    if (branch.items[i]->IsBranch()) {
      AddNodes(*branch.items[i], place + "|", isAction);
      continue;
    }
    auto& window = *LevelEditorInspector::Find<LogicEditorNewNodeWindow>();
    isAction ? window.ShowAction() : window.ShowCondition();
    // The direct parent is selected before the leaf, without the trailing "|": for "1|2" first
    // "1", then "1|2". Leaves at the root have no parent to select.
    if (!path.empty()) window.SelectItem(path.substr(0, path.size() - 1));
    window.SelectItem(place);
    window.Add();
  }
}

// One of each kind, and three fleets to choose from.
void WriteStory() {
  LogicEditorManager& graph = *LogicEditorManager::instance;
  AddNodes(*NodeTypeListitem::ActionTree().root, "", true);
  AddNodes(*NodeTypeListitem::ConditonTree().root, "", false);
  int fleets = 0;
  constexpr std::array kNames = {"Alfa", "Raiders", "Zulu"};
  for (const auto& node : LogicEditorManager::GetNodes()) {
    if (const auto dialogue = node->GetAction<A_Dialoque>())
      LogicEditorDialogs::Set(dialogue->textID,
                              "#INFO\nRaiders ahead.\n#0\nKeep them away.\n#INFO\nHurry.\n#0\nYes.\n");
    // The number goes up only after the name is made, so the names run "Alfa 1", "Raiders 2",
    // "Zulu 3", "Alfa 4".
    if (const auto entity = node->GetAction<ILogicIdentifiable>())
      entity->SetName(fmt::format("{} {}", kNames[size_t(fleets) % 3], fleets + 1)), ++fleets;
  }
  for (const auto& node : LogicEditorManager::GetNodes()) {
    const auto picker = node->GetAction<ILogicNodePicker>();
    if (!picker) continue;
    const std::vector<EntityPtr> entities = EntityRegistry::GetItems(picker->GetPickType());
    // The last entity of the wanted type is chosen. A picker with no candidates keeps what it has.
    if (!entities.empty()) node->GetAction<ILogicNodeIdentifying>()->SetIdentifying(entities.back()->GetID());
  }
  LogicEditorManager::AlterChange();
  graph.Save();
}

void OpenProject(GameDriver& game, LevelEditorManager::Mode mode) {
  RegisterScenes();
  game.Start(SceneName::editor);
  for (const char* name : {"Harbour", "Ice Road", "Ashfall", "Low Orbit", "Night Shift", "Salvage", "Tin Moon"})
    Project::Create(name)->Save();
  const auto project = Project::Create("First Watch");
  project->campaignData->intro = {"One", "Two", "Three"};
  TestSnapshots::Write(project->ID,
                       {{"P3_o", 5, "First", "x"}, {"P3_o", 9, "Second", "y"}, {"P3_o", 12, "Third", "z"}});
  // The story is written in logic mode, whichever mode was asked for, because WriteStory works
  // through the logic editor's manager and its window for new nodes. Only then does the editor
  // switch to the mode of the stage.
  LevelEditorManager::SwitchUI(LevelEditorManager::Mode::Logic);
  game.Step(2);
  WriteStory();
  game.Step(2);
  LevelEditorManager::SwitchUI(mode);
  game.StepSeconds(1);
}

}  // namespace

const std::vector<Stage>& Stages() {
  using Mode = LevelEditorManager::Mode;
  // Built on the first call and kept until the program ends, so the returned reference stays
  // valid.
  static const std::vector<Stage> stages = {
      {"menu", SetMenu},
      {"base", SetBase},
      {"flight", SetFlight},
      {"projects", [](GameDriver& game) { OpenProject(game, Mode::Menu); }},
      {"logic", [](GameDriver& game) { OpenProject(game, Mode::Logic); }},
      {"map", [](GameDriver& game) { OpenProject(game, Mode::Level); }},
  };
  return stages;
}

}  // namespace hasty
