/*
 * Puts the state of the game into one flat, sorted map from words to text, so that two states can
 * be compared entry by entry without knowing how saves or projects are built. ListBelongings fills
 * it from the stores, the settings, the games and the projects; the running game and the open
 * project are read live, not from their last save. Written and Read turn such a map into one
 * string and back, so that it can be handed out of a copy of the game.
 */
#include "hasty/Belongings.h"

#include <nlohmann/json.hpp>

#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "data/Json.h"
#include "data/Store.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/projects/Project.h"
#include "editor/projects/TestSnapshots.h"
#include "logic/campaigns/Campaign.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"

namespace hasty {

using namespace game;

namespace {

// Nothing is escaped, so neither character may occur in a name or a value.
constexpr char kBetween = '\x1f', kEnd = '\x1e';

constexpr size_t kFirstShip = 19;  // among the fields of a campaign's save; their number stands before it

// The sections behind the ships keep their places, and new ones come last. "": it tells how far the story is.
std::string NameOfSection(size_t place) {
  constexpr std::array kNames = {
      "fleets", "",    "",       "shops",           "factories",        "credits", "relations", "reputation",
      "",       "job", "",       "nations",         "transport lines",  "",        "",          "stations' parts",
      "",       "",    "skills", "protected fleet", "stations for sale"};
  // Places count from 0, the words from 1: place 21, the first behind the list, becomes "section
  // 22".
  return place < kNames.size() ? kNames[place] : fmt::format("section {}", place + 1);
}

void AddStored(Belongings& all) {
  // Only the presence of a save is noted, so overwriting one changes nothing here, but losing it
  // does.
  for (const std::string& key : engine::Store::Protected().KeysAfter(""))
    if (key.starts_with("SaveLogic_") || key.starts_with("Save_")) all["stored " + key] = "there";
  for (const std::string& project : engine::Store::Plain().KeysAfter(TestSnapshots::KEY))
    for (const TestSnapshot& test : TestSnapshots::Read(project))
      if (!test.name.empty()) all["kept test " + test.name] = test.loc;  // the last one is kept without a name
}

void AddSettings(Belongings& all) {
  for (const eCheck setting : engine::ValuesOf<eCheck>())
    if (setting != eCheck::num) all["setting " + engine::NameOf(setting)] = MUI_data::Get(setting) ? "on" : "off";
  // to_string writes six decimals; a smaller move of a slider does not show.
  for (const eSlider setting : engine::ValuesOf<eSlider>())
    if (setting != eSlider::num)
      all["setting " + engine::NameOf(setting)] = std::to_string(MUI_data::GetFloat(setting));
  all["language"] = Trl::GetLanguage();
  all["bindings"] = SaveWrapper::GetString("ControllerMap");
}

void AddGame(Belongings& all, const std::string& id, const std::string& save) {
  const std::vector<std::string_view> fields = engine::Split(save, ';');
  if (fields.size() < kFirstShip) return;
  const std::string game = "game " + id + ", ";
  // With "2" in field 18, fields 19 and 20 are ships 1 and 2, and field 21 is place 0, "fleets". A
  // number that cannot be read counts as no ships.
  const size_t sections = kFirstShip + size_t(engine::IntOr(fields[kFirstShip - 1], 0));
  for (size_t i = kFirstShip; i < fields.size(); ++i) {
    const std::string name = i < sections ? fmt::format("ship {}", i - kFirstShip + 1) : NameOfSection(i - sections);
    if (!name.empty()) all[game + name] = fields[i];
  }
}

// As they were saved last, and in flight and in the base the running one as it stands.
void AddGames(Belongings& all) {
  const std::string& scene = engine::Scenes::Current();
  const bool isPlaying = scene == SceneName::base || scene == SceneName::mission;
  if (isPlaying) AddGame(all, Campaign::GetCurrentId(), Player::GetSaveString());
  // The running game is skipped, or its last save would overwrite the entries just made.
  for (const std::string& id : engine::Store::Protected().KeysAfter(Player::GetSaveKey("")))
    if (!isPlaying || id != Campaign::GetCurrentId()) AddGame(all, id, SaveWrapper::GetString(Player::GetSaveKey(id)));
}

// As it was saved last, and the open one as it stands.
void AddProject(Belongings& all, const std::string& id) {
  const bool isOpen = Project::Current && Project::Current->ID == id;
  const LogicEditorManager* const manager = isOpen ? LogicEditorManager::instance.Get() : nullptr;
  engine::Json campaign = engine::JsonMember(*engine::ReadJson(ProjectUtility::GetProjectData(id)), "ld");
  if (isOpen) campaign = Project::Current->campaignData->GetSave();
  // The editor's graph goes in last, over the "s" that the campaign's own save may have brought.
  if (manager) campaign["s"] = manager->GetSave();
  campaign.erase("u");  // its number is drawn by chance
  // This begins the name of each entry, so a renamed project looks like one lost and one gained.
  const std::string name = "project " + engine::JsonText(campaign, "n");
  // {"s": {"x": [5]}} becomes "/s/x/0" with 5, so each leaf is compared by itself. Strings keep
  // their quotes in dump, and an empty one is still two characters long.
  const engine::Json flat = campaign.flatten();
  for (const auto& [place, value] : flat.items()) all[name + place] = value.dump();
  const bool canUndo = manager && manager->undo && manager->undo->CanUndo();
  all[name + kStepsToUndo] = canUndo ? "some" : "none";
}

}  // namespace

Belongings ListBelongings() {
  Belongings all;
  AddStored(all);
  AddSettings(all);
  AddGames(all);
  for (const std::string& id : Project::GetList()) AddProject(all, id);
  return all;
}

std::string Written(const Belongings& belongings) {
  std::string text;
  for (const auto& [what, value] : belongings) text += what + kBetween + value + kEnd;
  return text;
}

Belongings Read(const std::string& written) {
  Belongings all;
  // The kEnd behind the last entry leaves at most an empty piece, which has no kBetween and is
  // passed over.
  for (const std::string_view entry : engine::Split(written, kEnd)) {
    const size_t between = entry.find(kBetween);
    if (between != entry.npos) all.emplace(entry.substr(0, between), entry.substr(between + 1));
  }
  return all;
}

}  // namespace hasty
