/*
 * Holds the current job in a static pointer and moves it through its life: `Add` takes it,
 * `OnFrame` asks it at intervals whether it is done, and `Finish` or a cancellation removes it
 * with its fleets and its letter. A finished job may bring an incentive, and then a second payment
 * for a video. The job and the three flags of who offers work go into the save as one record.
 */
#include "quests/jobs/Quest.h"

#include "base/Log.h"
#include "core/services/DevLog.h"
#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "mission/dialogue/Question.h"
#include "quests/inbox/Inbox.h"
#include "quests/inbox/InboxHelper.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/story/CorporateStory.h"
#include "quests/story/QuestLog.h"
#include "scene/Time.h"
#include "state/nations/Nations.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "ui/common/MUI_Sound.h"

namespace game {
namespace {

constexpr double kAskJobEvery = 1.37;  // seconds
constexpr int kNationBits = 16;        // of a video's second parameter; the reputation stands above them

}  // namespace

BEHAVIOUR_TABLE(Quest) {}

// The kind is read back from the first field of the job's own record, so each job has to write its
// type number there. Without a job the answer is `num`.
QuestFactory::QType Quest::GetCurrentQuestType() {
  if (!currentQuest) return QuestFactory::QType::num;
  const std::string record = currentQuest->GetSaveString();
  return SaveFields(record, '|').Enum<QuestFactory::QType>(0);
}

void Quest::Add(IQuestPtr q) {
  currentQuest = std::move(q);
  if (currentQuest) InboxHelper::AddQuest(*currentQuest);
  QuestLog::changed();
}

void Quest::Cancel() {
  if (!currentQuest) return;
  // The job removes its fleets while it still exists; after the reset nothing here would know
  // their ids.
  currentQuest->Cancel();
  currentQuest.reset();
  Inbox::RemoveMessagesOfType(InboxMessage::eType::currentJob);
  QuestLog::changed();
}

void Quest::CancelQuest(int penalty) {
  if (!currentQuest) return;
  // Read before `Cancel` resets the job.
  const eNation nation = currentQuest->GetNation();
  Reputation::Add(nation, -penalty);
  // Unless the two are already enemies, giving up leaves the standing at 1 or more, whatever the
  // penalty was.
  if (!Nations::AreEnemy(eNation::player, nation)) Reputation::SetIfBelow(nation, 1);
  CorporateStory::ForgetQuest();
  Cancel();
}

eNation Quest::GetRandomQuestNation() {
  std::vector<eNation> givers;
  for (const auto& [nation, offers] : {std::pair(eNation::syndicate, syndicate), std::pair(eNation::security, security),
                                       std::pair(eNation::transport, trans)})
    if (offers && !Nations::AreEnemy(eNation::player, nation)) givers.push_back(nation);
  if (givers.empty()) return eNation::num;
  return givers.size() == 1 ? givers[0] : QuestHelper::AnyOf(givers);
}

// --- The end of a job.

void Quest::OnFrame() {
  // Between two questions this returns early, so `IsFinished`, which can also end a lost job,
  // isn't run in each frame.
  if (!currentQuest || time > engine::Time::Now()) return;
  time = engine::Time::Now() + kAskJobEvery;
  // The question is put off, not dropped: it comes again after the next interval.
  if (Fade::IsFadingIn() || Fade::IsFadingOut() || Mission::IsShipLost() || Mission::ShowsFall()) return;
  const IQuestPtr job = currentQuest;  // a lost job takes itself out of there
  if (job->IsFinished()) Finish(*job);
}

void Quest::Finish(IQuest& job) {
  // Everything the incentive needs is read before `Cancel`. Afterwards `GetCurrentQuestType` would
  // answer `num`, and `CanShowDoubleAward` would then allow the video for cargo jobs too. `job`
  // itself stays valid through the pointer that `OnFrame` holds.
  const int credits = job.GetReward(), reputation = job.GetReputation();
  const bool earnsIncentive = job.EarnsIncentive(), canDouble = CanShowDoubleAward();
  job.Close();
  Cancel();
  // `AddIncentive` saves by itself, so the save below is for jobs without one.
  if (earnsIncentive) return AddIncentive(credits, reputation, job.GetNation(), canDouble);
  DevLog::Log("Game: QuestFinished->Save");
  Player::Save();
}

bool Quest::CanShowDoubleAward() {
  using enum QuestFactory::QType;
  const QuestFactory::QType type = GetCurrentQuestType();
  return type != cargo && type != smuggle && type != stealCargo;
}

// On top of what the job itself has paid: the game's balance counts on both.
void Quest::AddIncentive(int credits, int reputation, eNation nation, bool canShowDoubleAward) {
  if (Nations::AreEnemy(eNation::player, nation)) reputation = 0;  // nor for a video
  GoldManager::Add(credits);
  MUI_Sound::Play(UiSound::reward);
  Reputation::Add(nation, reputation);
  DevLog::Log("Game: AddIncentive->Save");
  Player::Save();
  QuestLog::changed();
  if (canShowDoubleAward) Run(OfferDoubleReward(credits, reputation, nation));
}

engine::Routine Quest::OfferDoubleReward(int credits, int reputation, eNation nation) {
  // The question waits until the dialogue has gone, and availability of a video is asked only
  // then, since it can change while the player reads.
  co_await engine::NextFrame();
  while (Dialogue::IsVisible()) co_await engine::NextFrame();
  if (!AdsManager::CanShowRewardedVideo(eVideoRewardType::doubleReward)) co_return;
  const bool agreed = co_await Question("tD_DoubleReward");
  if (!agreed) co_return;
  // The callback carries two numbers, so the second holds two values. Reputation 1 and a nation
  // numbered 3 give 1 * 65536 + 3 = 65539; the callback gets 1 back by the shift and 3 by the mask
  // of the lower 16 bits.
  AdsManager::ShowRewardedVideo(eVideoRewardType::doubleReward, credits, reputation << kNationBits | int(nation),
                                {this, &Quest::CallbackOnFinishedVideoAdReward});
}

void Quest::CallbackOnFinishedVideoAdReward(bool completed, eVideoRewardType, int param1, int param2) {
  if (!completed) return;
  const int reputation = param2 >> kNationBits;
  GoldManager::Add(param1);
  Reputation::Add(eNation(param2 & ((1 << kNationBits) - 1)), reputation);
  DevLog::Log("Game: CallbackOnFinishedVideoAdReward->Save");
  Player::Save();
  Dialogue::Show(Trl::GetFormat("tD_DoubleRewardEnd", Credits(param1), fmt::format("+{}", reputation)));
}

// --- The save.

void Quest::Init() {
  currentQuest.reset();
  trans = security = syndicate = false;
}

std::string Quest::GetSaveString() {
  // With two givers and no job the record is, for example, "1@0@1"; a job adds a fourth field,
  // whose own parts are split by '|'.
  const std::string job = currentQuest ? "@" + currentQuest->GetSaveString() : "";
  return fmt::format("{:d}@{:d}@{:d}{}", trans, security, syndicate, job);
}

void Quest::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '@');
  // A record that is too short leaves flags and job as they were.
  if (fields.Count() < 3) return engine::Log::Error("Quest - wymagany nowy save gry");
  trans = fields.View(0) == "1";
  security = fields.View(1) == "1";
  syndicate = fields.View(2) == "1";
  currentQuest = fields.Count() > 3 ? QuestFactory::LoadQuestFromString(fields.View(3)) : nullptr;
}

}  // namespace game
