/*
 * Runs the state of the current game and brings finished campaigns to the leaderboard. When the
 * component is created, Init clears the values and then loads common data and the save.
 * SetFinished puts a score into the common data, from where StepSendResults sends one at a time as
 * frames pass. The callbacks then remove the entry or move it to the back of the queue, so a
 * result outlives a failed attempt.
 */
#include "state/player/Player.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "core/flow/PauseManager.h"
#include "core/services/DevLog.h"
#include "economy/stations/FactoryManager.h"
#include "flight/hud/Tutorial.h"
#include "logic/campaigns/Campaign.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/community/ServerWWW.h"
#include "scene/Time.h"
#include "state/player/PlayerShip.h"
#include "state/saves/GameOwner.h"
#include "state/saves/SaveTrouble.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

// In seconds. StepSendResults wants one more second to pass, so its first check comes about 3
// seconds after the start.
constexpr double kHoldOffAfterStart = 2;
constexpr double kHoldOffAfterFailure = 120;

void LogResult(const std::string& text, int64_t guid) {
  if (DevLog::active) DevLog::Log(fmt::format("Player {} guid={}", text, guid));
}

}  // namespace

BEHAVIOUR_TABLE(Player) {
  table.Operation<&Player::SaveGame>("SaveGame");
}

void Player::OnCreate() {
  instance = this;
  PauseManager::SetTimeScale(1);
  Init();
  lastSendCheckTime = engine::Time::Now() + kHoldOffAfterStart;
}

void Player::OnFrame() {
  SaveTrouble::TellPlayer();
  StepSendResults();
}

// The order matters: ResetValues would wipe what Load has just read.
void Player::Init() {
  ResetValues();
  Load();
}

void Player::ResetValues() {
  campaignSaveUID = 0;
  startCampaignSaveAppVersion.clear();
  startCampaignSaveDate.clear();
  campaignChangesCounter = 0;
  score = 0;
  finished = false;
  FinishedChapter = 0;
  CurrentChapter = 0;
  time = 0;
  spacePosition = {2900, -1600, 0};
  planes.clear();
  currentStarSystemID.clear();
  dockFleetID.clear();

  Tutorial::Reset();
  ResetSections();

  initialized = true;
}

// Only the campaign save decides the result; the outcome of the common data is not reported.
bool Player::Load() {
  LoadCommon();
  return LoadSave();
}

// The clock moves first, so factories and listeners already see the new time.
void Player::PassTime(int _time) {
  time += _time;
  FactoryManager::ProcessAll();
  timePassed(time);
}

void Player::AddScore(int i) {
  // The score is frozen once the campaign is finished. The sum is made in 64 bits, and the score
  // stays between 0 and INT32_MAX.
  if (!finished) score = int(std::clamp<int64_t>(int64_t(score) + i, 0, INT32_MAX));
}

// Rises quickly at first and comes near 1 without a fixed end: 24 hours give 1 - 1/2 = 0.5, and 72
// hours give 1 - 1/4 = 0.75.
float Player::GetProgress(int time) {
  if (finished) return 1;
  return time < 1 ? 0 : 1 - 1 / (float(time) / 24 + 1);
}

// Taking the larger number keeps a replayed earlier chapter from setting progress back.
void Player::StartChapter(int chapterNumber) {
  CurrentChapter = std::max(CurrentChapter, chapterNumber);
}
void Player::FinishChapter(int chapterNumber) {
  FinishedChapter = std::max(FinishedChapter, chapterNumber);
}

void Player::SetPlayerPosition(const std::string& fleetID) {
  if (const FleetPtr fleet = FleetManager::GetFleetByID(fleetID)) spacePosition = fleet->GetPosition();
}

// Downloaded campaigns have positive numbers and built-in ones negative, so the two do not clash:
// "Social__123" gives 123 and "5" gives -5. The prefix is 8 characters long. INT64_MIN is refused
// because it has no positive counterpart.
std::optional<int64_t> Player::GetCampaignCloudGuid(const std::string& id) {
  if (IsTypeDownloadedSocialCampaignId(id)) return engine::ParseInt64(std::string_view(id).substr(8));
  if (Campaign::GetType(id) == Campaign::Type::Social) return std::nullopt;  // the player's own project
  const std::optional<int64_t> builtIn = engine::ParseInt64(id);
  return builtIn && *builtIn != INT64_MIN ? std::optional(-*builtIn) : std::nullopt;
}

std::optional<int64_t> Player::GetCurrentCampaignCloudGuid() {
  const CampaignDataPtr current = Campaign::GetCurrent();
  return current ? GetCampaignCloudGuid(current->saveID) : std::nullopt;
}

// Works once per playthrough, as a second call returns at the flag. The campaign is saved before
// anything is queued, so the ending is kept even when there is no number or leaderboard.
void Player::SetFinished() {
  if (finished) return;
  finished = true;
  Save();
  const std::optional<int64_t> guid = GetCurrentCampaignCloudGuid();
  if (!guid) return;
  const CampaignDataPtr campaign = Campaign::GetCurrent();
  const bool isDownloaded = IsTypeDownloadedSocialCampaignId(campaign->saveID);
  if (!isDownloaded && !campaign->useLeaderboard) return;
  LogResult(fmt::format("SetFinished score={}", score), *guid);
  AddFinishedCustomCampaign(*guid);  // now it can be rated
  if (isDownloaded && instance) instance->sendResult = ServerWWW::SetLevelParams(*guid, -1, -1, -1, -1, true, true);
  if (!campaign->useLeaderboard) return;
  NumbersByGuid& results = cdata.customCampaignResultsForSend;
  // A better score that still waits from an earlier playthrough is kept.
  results.Set(*guid, std::max(score, results.Get(*guid).value_or(score)));
  SaveCommon();
}

bool Player::MaySave() {
  if (quitting) {
    engine::Log::Error(
        "Player.Save wywolany z OnDisable? nie mozna tego robic bo to moze byc wywolane przy quit gdy czesc obiektow "
        "juz jest skasowana");
  }
  return !quitting;
}

void Player::StepSendResults() {
  const double now = engine::Time::Now();
  if (now - lastSendCheckTime < 1) return;
  lastSendCheckTime = now;
  // One request at a time. SetFinished uses sendResult as well, so scores wait while it holds a
  // request.
  const bool isSending = sendResult || sendingCampaignResultGuid != 0;
  if (isSending || cdata.customCampaignResultsForSend.IsEmpty() || !CloudSave_UserSession::IsLoggedIn()) return;
  if (!GameOwner::IsLoggedIn()) {
    // Pushes the last check into the future, so the next one comes about two minutes later.
    lastSendCheckTime += kHoldOffAfterFailure;  // they wait for the owner
    return;
  }
  // The score is remembered beside the number, so the answer can be compared with what was really
  // sent.
  std::tie(sendingCampaignResultGuid, sendingScore) = cdata.customCampaignResultsForSend.Entries().front();
  LogResult(fmt::format("Sending score={}", sendingScore), sendingCampaignResultGuid);
  sendResult =
      ServerWWW::SendCampaignScore(sendingCampaignResultGuid, sendingScore, {this, &Player::SendResultCallbakack},
                                   {this, &Player::SendResultErrorCallback});
}

void Player::SendResultCallbakack(bool ret) {
  LogResult(ret ? "Send score OK" : "Send score failed", sendingCampaignResultGuid);
  if (!ret) return PutOffResult();
  NumbersByGuid& results = cdata.customCampaignResultsForSend;
  // If 500 was sent and 700 was queued meanwhile, the entry no longer matches and stays to be sent
  // next.
  if (results.Get(sendingCampaignResultGuid) == sendingScore) {
    results.Remove(sendingCampaignResultGuid);  // a better one meanwhile has to go, too
    SaveCommon();
  }
  sendingCampaignResultGuid = 0;
}

void Player::SendResultErrorCallback(ServerWWWErrorCode e) {
  LogResult("Send score error " + engine::NameOf(e), sendingCampaignResultGuid);
  PutOffResult();
}

// To the end of the queue: one that is refused for good holds up no other.
void Player::PutOffResult() {
  NumbersByGuid& results = cdata.customCampaignResultsForSend;
  // Removing and setting again moves the entry to the back. The value is read from the queue, so a
  // score that improved during the request is not lost.
  if (const std::optional<int> queued = results.Get(sendingCampaignResultGuid)) {
    results.Remove(sendingCampaignResultGuid);
    results.Set(sendingCampaignResultGuid, *queued);
  }
  sendingCampaignResultGuid = 0;
  lastSendCheckTime = engine::Time::Now() + kHoldOffAfterFailure;
}

}  // namespace game
