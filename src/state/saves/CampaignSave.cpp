/*
 * Writes the running campaign as one text and reads it back. The text is split by ';' into a head,
 * the player's ships and one section for each manager in kSections. Reading goes straight into the
 * static state of Player and the managers, so a game that is as new has to be set up first, and a
 * failed read has to be cleared away. Saving compares the new text with the stored one to see
 * whether anything changed. The player's common data records which campaigns were started or
 * deleted.
 */
#include "state/saves/CampaignSave.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/DevLog.h"
#include "core/services/GameConfig.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "economy/stations/FactoryManager.h"
#include "economy/stations/StationsForSell.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/WarehouseWindow.h"
#include "flight/hud/Tutorial.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "logic/runtime/LogicManager.h"
#include "mission/control/Mission.h"
#include "online/cloud/CloudSave_Controller.h"
#include "quests/jobs/Quest.h"
#include "quests/story/CorporateStory.h"
#include "quests/story/QuestLog.h"
#include "state/nations/Nations.h"
#include "state/nations/Relations.h"
#include "state/nations/Reputation.h"
#include "state/player/FlownShip.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "state/player/ProtectFleet.h"
#include "state/player/Skills.h"
#include "state/saves/ChosenCampaign.h"
#include "state/saves/DeletedSaves.h"
#include "state/saves/GameOwner.h"
#include "state/saves/LastShared.h"
#include "state/saves/SaveFields.h"
#include "state/saves/SaveIdentity.h"
#include "state/saves/SaveTrouble.h"
#include "universe/docking/DockingPermission.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/fleets/FleetColor.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/MapText.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

// A manager with saved state: what it writes and reads, in the order in which saves hold it, and how it forgets a game.
struct Section {
  std::string (*write)();
  void (*read)(std::string_view);
  void (*reset)();
};

// The lambda gives the managers' LoadFromString functions one pointer type. The reset is passed in
// because it is called Init in some managers and Reset in others, and the fleets are forgotten
// with the galaxy.
template <class Manager>
constexpr Section SectionOf(void (*reset)()) {
  return {&Manager::GetSaveString, [](std::string_view text) { Manager::LoadFromString(text); }, reset};
}

// The place in this list is the place in the save. A section that is added, removed or moved
// shifts the meaning of the fields, so it needs a new campaignSaveVer, which makes ReadSave refuse
// saves in the old order.
constexpr std::array kSections{
    SectionOf<FleetManager>(&SpaceMap::Reset),  // the galaxy holds the fleets
    SectionOf<LogicManager>(&LogicManager::Reset),
    SectionOf<DockingPermission>(&DockingPermission::Reset),
    SectionOf<ShopManager>(&ShopManager::Reset),
    SectionOf<FactoryManager>(&FactoryManager::Reset),
    SectionOf<GoldManager>(&GoldManager::Reset),
    SectionOf<Relations>(&Relations::Init),
    SectionOf<Reputation>(&Reputation::Init),
    SectionOf<QuestLog>(&QuestLog::Reset),
    SectionOf<Quest>(&Quest::Init),
    SectionOf<CorporateStory>(&CorporateStory::Reset),
    SectionOf<Nations>(&Nations::Reset),
    SectionOf<TransportLines>(&TransportLines::Reset),
    SectionOf<FleetColor>(&FleetColor::Init),
    SectionOf<FleetMapSelection>(&FleetMapSelection::Init),
    SectionOf<ExpanseModule>(&ExpanseModule::Reset),
    SectionOf<JumpedWormholes>(&JumpedWormholes::Reset),
    SectionOf<JumpGates>(&JumpGates::Init),
    SectionOf<Skills>(&Skills::Init),
    SectionOf<ProtectFleet>(&ProtectFleet::Init),
    SectionOf<StationsForSell>(&StationsForSell::Init),
};

// The fields at the head of a save. Those left out are written as 0 and never read.
struct Head {
  enum Field {
    version,
    info,
    score,
    finished,
    currentChapter,
    finishedChapter,
    x,
    y,
    time,
    starSystem,
    dock,
    // Field 11 is skipped, and 15 to 17 are as well. The format in GetSaveString has zeros at
    // these places, and both have to be changed together.
    tutorialStep = 12,
    showsWormholes,
    storyMark,
    ships = 18,  // their number; they and the sections follow
  };
};

constexpr std::string_view kDateStart = "<!SAVE_DATE";
constexpr std::string_view kDateEnd = "SAVE_DATE!>";
// Nobody plays that long; somebody who changes a save may write it.
constexpr int kLastHour = 10'000'000;

const char* Flag(bool on) {
  return on ? "1" : "0";
}

std::string WithoutDate(const std::string& save) {
  const size_t start = save.find(kDateStart), end = save.find(kDateEnd);
  if (start == std::string::npos || end == std::string::npos) return save;
  // Cuts from the start mark to just before the end mark. The counter behind it stays in, which
  // does not disturb the comparison in Save, as it is raised only afterwards.
  return save.substr(0, start) + save.substr(end);
}

void SetChangesCounter(std::string& save, int counter) {
  const size_t before = save.find(std::string(kDateEnd) + "|");
  if (before == std::string::npos) return;
  const size_t start = before + kDateEnd.size() + 1, end = save.find('|', start);
  if (end != std::string::npos) save.replace(start, end - start, std::to_string(counter));
}

// Into a game that is as new. Returns the mark of the story that was played.
int ReadSave(std::string_view save) {
  const SaveFields fields(save, ';');
  // Checked before anything is changed. A throw further down leaves the game half read, and the
  // callers have to clear that.
  if (fields.Int(Head::version) != Player::campaignSaveVer) throw DamagedSave("it is of another version");
  const CampaignSaveInfo info = Player::GetSaveInfo2(fields.View(Head::info));
  Player::campaignSaveUID = info.saveUID;
  Player::startCampaignSaveAppVersion = info.startAppVer;
  Player::startCampaignSaveDate = info.startDate;
  Player::campaignChangesCounter = info.changesCounter;
  Player::score = fields.Int(Head::score);
  Player::finished = fields.View(Head::finished) != "0";
  Player::CurrentChapter = fields.Int(Head::currentChapter);
  Player::FinishedChapter = fields.Int(Head::finishedChapter);
  Player::spacePosition = engine::Vec3(fields.Int(Head::x), fields.Int(Head::y), 0);
  Player::time = fields.Int(Head::time, 0, kLastHour);
  Player::currentStarSystemID = fields.Text(Head::starSystem);
  Player::dockFleetID = fields.Text(Head::dock);
  Tutorial::SetStep(fields.Int(Head::tutorialStep));
  if (fields.View(Head::showsWormholes) == "1") {
    SpaceMap::ShowWormholes();
  } else {
    SpaceMap::HideWormholes();
  }
  const int ships = fields.Size(Head::ships);
  for (int i = 0; i < ships; ++i) {
    auto ship = std::make_shared<PlayerShip>();
    ship->LoadFromString(fields.View(Head::ships + 1 + i));
    Player::planes.push_back(std::move(ship));
  }
  // With 2 ships, fields 19 and 20 hold them and the sections begin at 21.
  int field = Head::ships + 1 + ships;
  for (const Section& section : kSections) section.read(fields.View(field++));
  SpaceMap::OrbitPlanets();  // the galaxy is built as it stood at hour 0
  return fields.Int(Head::storyMark);
}

bool TryOut(std::string_view save) {
  Player::ResetValues();
  SpaceMap::BuildWorld();
  try {
    ReadSave(save);
    return true;
  } catch (const std::exception&) {
    return false;
  }
}

// What outlives scene loads, like the way between a jump and the arrival, belongs to one game only.
void ForgetJourneyOfAnotherGame() {
  static std::string campaign;
  // Nothing is forgotten while the same campaign is loaded again from its save. The name starts
  // empty, so the first load clears, and so does a start without a save, even in the same
  // campaign.
  if (Player::HasSave() && campaign == Campaign::GetCurrentId()) return;
  campaign = Campaign::GetCurrentId();
  Player::defaultPlane = -1;
  FleetManager::ClearTmpFleet();
  JumpManager::SetFleet(nullptr);
  Pirates::Reset();
  Mission::startFromHangar = false;
  JumpGateTrigger::lastJumpTime = -1;
  JumpGateTrigger::explorationPremiumPayed = 0;
  WarehouseWindow::ForgetGame();
}

void DeleteStored(const std::string& id) {
  SaveWrapper::DeleteKey(Player::GetSaveKey(id));
  FlownShip::Forget(id);
}

// The cloud and other devices hear of it, too.
void RemoveStored(const std::string& id) {
  Player::LoadCommon();
  if (Player::HasSave(id)) {
    // The info comes from the stored text, so it has to be taken before DeleteStored.
    DeletedSaves::Add(Player::cdata, id, Player::GetCampaignSaveInfo(id));
    Player::RaiseCommonChangesCounter(false);
    DeleteStored(id);
  }
  std::vector<std::string>& started = Player::cdata.startedCampaignsIds;
  if (const auto found = std::ranges::find(started, id); found != started.end()) {
    started.erase(found);
    Player::RaiseCommonChangesCounter(false);
  }
  Player::SaveCommon();
  SaveWrapper::Save();
}

// What a guest begins is no game of the account, once nothing else of that is here.
void LeaveToGuest() {
  if (!GameOwner::HasNothingHere()) return;
  Player::cdata.cloudSaveUserID = 0;
  Player::SaveCommon();
}

}  // namespace

std::string CampaignSave::GetSaveKey() {
  return GetSaveKey(Campaign::GetCurrentId());
}
bool CampaignSave::HasSave() {
  return HasSave(Campaign::GetCurrentId());
}
bool CampaignSave::HasSave(const std::string& id) {
  return SaveWrapper::HasKey(GetSaveKey(id));
}

void CampaignSave::ResetSections() {
  for (const Section& section : kSections) section.reset();
}

std::string CampaignSave::GetSaveString() {
  // GetSaveInfo gives a new game its UID, version and start date, so making the text can also
  // change Player.
  std::string save = fmt::format(
      "{};{};{};{};{};{};{};{};{};{};{};0;{};{};{};0;0;0;{};", Player::campaignSaveVer, GetSaveInfo(), Player::score,
      Flag(Player::finished), Player::CurrentChapter, Player::FinishedChapter, engine::ToInt(Player::spacePosition.x),
      engine::ToInt(Player::spacePosition.y), Player::time, Player::currentStarSystemID, Player::dockFleetID,
      Tutorial::GetStep(), Flag(SpaceMap::CanShowWormholes()), LogicManager::GetStoryMark(), Player::planes.size());
  for (const PlayerShipPtr& ship : Player::planes) save += ship->GetSaveString() + ";";
  for (const Section& section : kSections) save += section.write() + ";";
  // Takes off the last ';', which would otherwise read as one more, empty field.
  save.pop_back();
  return save;
}

bool CampaignSave::LoadSave() {
  Player::ResetValues();
  ForgetJourneyOfAnotherGame();
  if (!HasSave()) return false;
  SpaceMap::BuildWorld();
  const std::string save = SaveWrapper::GetString(GetSaveKey());
  try {
    const int storyMark = ReadSave(save);
    // An unfinished game is given up when its mark belongs to another story; a finished one is
    // loaded either way.
    if (Player::finished || !LogicManager::IsOtherStory(storyMark)) {
      FlownShip::Recall();
      return true;
    }
    // Before RemoveStored, which deletes the stored text that is copied here.
    SaveIdentity::KeepCopy(GetSaveKey());
    RemoveStored(Campaign::GetCurrentId());
    SaveTrouble::ReportChangedStory();
  } catch (const std::exception& damage) {
    SaveIdentity::KeepUnreadable(GetSaveKey(), damage.what());
  }
  // Reading has filled parts of the game by now, so both failures end in a new one.
  Player::ResetValues();
  SpaceMap::BuildWorld();
  return false;
}

// Only the managers know their sections, and they read into the game itself.
bool CampaignSave::CanReadSave(std::string_view save) {
  // A UID of 0 means that there is no game to keep, as GetSaveInfo gives one out when a game is
  // first written. The running game is kept as text, since TryOut overwrites it.
  const std::string present = Player::campaignSaveUID != 0 ? GetSaveString() : "";
  const bool canRead = TryOut(save);
  // Reads the kept game back in. Without one, or should that fail, the player starts from Init.
  if (present.empty() || !TryOut(present)) Player::Init();
  return canRead;
}

std::string CampaignSave::GetSaveInfo() {
  const std::string version = GameConfig::GetApplicationVersion(), now = engine::Clock::Now().ToText();
  if (Player::campaignSaveUID == 0) Player::campaignSaveUID = SaveIdentity::Create();
  if (Player::startCampaignSaveAppVersion.empty()) Player::startCampaignSaveAppVersion = version;
  if (Player::startCampaignSaveDate.empty()) Player::startCampaignSaveDate = now;
  std::string name = CampaignLocalization::GetName(Campaign::GetCurrentId());
  // A '|' or ';' in the name would shift the fields behind it, so "A|B" is saved as "A B".
  std::ranges::replace_if(
      name, [](char c) { return c == '|' || c == ';'; }, ' ');
  return fmt::format("{}|{}|{}|{}|{}|{}|{}|{}|{}|{}|{}|{}|{}|{}", Player::campaignSaveUID,
                     Player::startCampaignSaveAppVersion, Player::startCampaignSaveDate, version, kDateStart, now,
                     kDateEnd, Player::campaignChangesCounter, name, Player::planes.size(), Player::time, Player::score,
                     GoldManager::Get(), Flag(Player::finished));
}

CampaignSaveInfo CampaignSave::GetSaveInfo2(std::string_view saveInfo) {
  const SaveFields fields(saveInfo, '|');
  // 14 is the number of fields that GetSaveInfo writes. A shorter text gives an info with default
  // values, without a throw.
  if (fields.Count() < 14) return {};
  return {.saveUID = fields.Uint(0),
          .startAppVer = fields.Text(1),
          .startDate = fields.Text(2),
          .saveVer = fields.Text(3),
          .saveDate = fields.Text(5),
          .changesCounter = fields.Int(7, 0, kMostChanges),
          .name = fields.Text(8),
          .planes = fields.Int(9),
          .time = fields.Int(10),
          .score = fields.Int(11),
          .gold = fields.Int(12),
          .finished = fields.Int(13) > 0};
}

// Reads only the head and changes nothing in the running game, unlike ReadSave. Damage and another
// version both give an info with default values.
CampaignSaveInfo CampaignSave::GetSaveInfo(std::string_view save) {
  try {
    const SaveFields fields(save, ';');
    const bool isReadable = fields.Int(Head::version) == Player::campaignSaveVer;
    return isReadable ? GetSaveInfo2(fields.View(Head::info)) : CampaignSaveInfo();
  } catch (const DamagedSave&) {
    return {};
  }
}

CampaignSaveInfo CampaignSave::GetCampaignSaveInfo(const std::string& id) {
  return GetSaveInfo(SaveWrapper::GetString(GetSaveKey(id)));
}

void CampaignSave::Save() {
  if (!Player::MaySave()) return;
  const std::string before = WithoutDate(SaveWrapper::GetString(GetSaveKey()));
  std::string save = GetSaveString();
  // Only a real difference raises the counters; the date is left out, because it is taken anew for
  // each save. The text was made with the old counter, so the raised one is put in afterwards.
  if (WithoutDate(save) != before) {
    SetChangesCounter(save, ++Player::campaignChangesCounter);
    Player::RaiseCommonChangesCounter(false);
  }
  const std::string& id = Campaign::GetCurrentId();
  if (DevLog::active) {
    DevLog::Log(fmt::format("Player: Save id={} {} save={}", id, MapText::GetDayTimeText(Player::time),
                            engine::ReplaceAll(save, "\n", " ")));
  }
  SaveWrapper::SetString(GetSaveKey(), std::move(save));
  std::vector<std::string>& started = Player::cdata.startedCampaignsIds;
  if (std::ranges::find(started, id) == started.end()) started.push_back(id);
  Player::SaveCommon();
  SaveWrapper::Save();
}

void CampaignSave::SaveImmediatelyAfterImportantChange() {
  Save();
  CloudSave_Controller::TrySendChangedLocalSave(true);
}

void CampaignSave::DeleteSave() {
  DeleteSave(Campaign::GetCurrentId());
}

// Takes the id by value: a caller may pass an element of startedCampaignsIds, which RemoveStored
// erases.
void CampaignSave::DeleteSave(std::string id) {
  if (DevLog::active) DevLog::Log("Player: DeleteSave " + id);
  Player::LoadCommon();
  // A guest decides nothing for the account: with another identity, its owner is asked which game to keep.
  const bool isOwned = Player::cdata.cloudSaveUserID != 0 && HasSave(id) && !Campaign::IsOwnProject(id);
  // Found out before RemoveStored, after which HasSave would be false.
  const bool isByGuest = isOwned && !GameOwner::IsAtDevice();
  if (isByGuest) Player::cdata.commonSaveUID = 0;
  RemoveStored(id);
  // After the removal, since it asks whether anything of the account is left here.
  if (isByGuest) LeaveToGuest();
  // With the current campaign's save gone, this ends in a reset game.
  LoadSave();  // the current game stays as it is when another campaign's save went
  CloudSave_Controller::TrySendChangedLocalSave(true);
}

void CampaignSave::DeleteAllSaves(bool deleteOnCloud) {
  Player::LoadCommon();
  const bool emptiesAccount = deleteOnCloud && GameOwner::IsAtDevice();  // not that of a visitor who forgot to log out
  // The lists are part of the common data, so what they name is deleted before ResetCommonValues.
  for (const std::string& id : Player::cdata.editorCampaignsIds) SaveWrapper::DeleteKey(ProjectKey(id));
  for (const std::string& id : Player::cdata.downloadedCampaignsIds) SaveWrapper::DeleteKey(ProjectKey(id));
  // RemoveStored would not do here: it notes the deletion in DeletedSaves and erases from the list
  // that this loop walks through.
  for (const std::string& id : Player::cdata.startedCampaignsIds) DeleteStored(id);
  SaveWrapper::DeleteKey(Player::GetCommonSaveKey());
  ChosenCampaign::Forget();
  LastShared::Forget();
  SaveWrapper::Save();
  // The stored games are gone by now. The running game and the common data in memory follow, or a
  // later save could write them back.
  Player::ResetValues();
  Player::ResetCommonValues();
  CloudSave_Controller::ResetLastSendTime();
  if (emptiesAccount) CloudSave_Controller::TrySendDeletedSave();
}

}  // namespace game
