/*
 * Wraps an ordinary job in a corporation's story and keeps that state in static members, so it
 * outlives the component. OnCreate() picks a corporation and a job and announces it;
 * ShowStartDialogue() asks the player and starts the job or forgets it; QuestEnd() adds the
 * closing words and forgets it. activeCorporation is set from the offer to the end, isQuestActive
 * only from acceptance. Stages move in lastBoss, both with the offer and with a success.
 */
#include "quests/story/CorporateStory.h"

#include "base/Log.h"
#include "core/services/DevLog.h"
#include "core/services/Trl.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "quests/inbox/InboxHelper.h"
#include "quests/jobs/Quest.h"
#include "quests/jobs/QuestHelper.h"
#include "state/nations/Nations.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "ui/services/Accent.h"

namespace game {
namespace {

bool IsDockedWhereBossesWrite() {
  const FleetPtr station = QuestHelper::GetDockedStation();
  return station && (QuestHelper::IsStation(*station) || station->GetFleetType() == eFleetType::outpost);
}

// "_Open_R" and one of that many variants.
std::string AnyVariant(const char* suffix, int variants) {
  return suffix + std::to_string(engine::Random::Int(1, variants + 1));
}

}  // namespace

BEHAVIOUR_TABLE(CorporateStory) {
  table.Operation<&CorporateStory::ShowStart>("ShowStart");
}

void CorporateStory::SetLastBoss(int i) {
  for (Corporation& each : corporation) each.lastBoss = i;
}

std::string CorporateStory::GetCharacterName() {
  return HasActiveQuest() ? Active().GetCharacterName() : "";
}

// --- The offer.

void CorporateStory::OnCreate() {
  instance = this;
  // A running job leaves here with the state untouched, because QuestEnd() still needs its
  // corporation.
  if (enabledMask == 0 || Quest::IsQuestActive() || !IsDockedWhereBossesWrite()) return;
  activeCorporation = GenerateActiveCorporationBasedOnEnableMask();
  quest = HasActiveQuest() ? QuestFactory::GenerateNewQuest(Active().nation) : nullptr;
  if (!quest) return ForgetQuest();
  InboxHelper::AddCorpoQuest(GetCharacterName());
}

int CorporateStory::FixEnableMask() {
  // With all enabled and security at war, 7 & ~2 = 5. The stored mask stays as it is, so the
  // corporation can write again after peace.
  int mask = enabledMask;
  for (size_t i = 0; i < corporation.size(); ++i)
    if (Nations::AreEnemy(eNation::player, corporation[i].nation)) mask &= ~(1 << i);
  return mask;
}

int CorporateStory::GenerateActiveCorporationBasedOnEnableMask() {
  const int mask = FixEnableMask();
  std::vector<int> writers;
  for (int i = 0; i < int(corporation.size()); ++i)
    if (mask & (1 << i)) writers.push_back(i);
  return writers.empty() ? -1 : QuestHelper::AnyOf(writers);
}

void CorporateStory::Call() {
  if (instance) instance->ShowStart();
}

void CorporateStory::ShowStart() {
  Run(ShowStartDialogue());
}

engine::Routine CorporateStory::ShowStartDialogue() {
  while (Dialogue::IsVisible()) co_await engine::NextFrame();
  if (!quest || !HasActiveQuest() || Quest::IsQuestActive()) co_return;
  // These words read the offer's reward and description, so they are made before the exchange
  // empties it.
  const std::string words = GetStartDialogue();
  const IQuestPtr offer = std::exchange(quest, nullptr);  // it is made once
  const bool agreed = co_await Question(words);
  // The story may have been forgotten while the question was open, and Active() would then index
  // with -1.
  if (!HasActiveQuest()) co_return;
  Dialogue::Show(Active().Key(agreed ? "_Confirmation_R1" : "_Discard_R1"));
  if (!agreed) co_return ForgetQuest();
  offer->Activate();
  Quest::Add(offer);
  // Set before the save, so that the loaded game knows that the story's job was accepted.
  isQuestActive = true;
  DevLog::Log("Game: Accept job->Save");
  Player::Save();
}

// The story moves on with these words, whatever the player answers.
std::string CorporateStory::GetStartDialogue() {
  // A copy, because lastBoss goes up below while the words must still be chosen by the stage
  // before it.
  const Corporation speaker = Active();
  engine::Log::Info(fmt::format("CorporateStory: lastBoss={} letter={} reputation={}", speaker.lastBoss,
                                speaker.GetCharacterLetter(), Reputation::Get(speaker.nation)));
  const bool isIntro = speaker.ShowBossIntro_m1_4_9_14(), isStage = speaker.ShowBossOpen_m1_0_1_5_6_10_11();
  if (isIntro || isStage) ++Active().lastBoss;
  const std::string story = speaker.Key(isIntro   ? "_Intro"
                                        : isStage ? fmt::format("_Open_Boss_{}", speaker.GetBossNum())
                                                  : AnyVariant("_Open_R", 3));
  const std::string question = Trl::GetFormat(speaker.Key(AnyVariant("_Question_R", 2)), Accent(quest->GetReward()));
  return Trl::Get(story) + "\n\n" + quest->GetDescription() + "\n\n" + question;
}

// --- The end of a job.

void CorporateStory::QuestEnd(const std::string& s, bool failed) {
  // Jobs from elsewhere, and offers not accepted, end with the job's own words.
  if (!HasActiveQuest() || !isQuestActive) return Dialogue::Show(s);
  Dialogue::Show(GetEpilogue(s, failed));
  ForgetQuest();
}

std::string CorporateStory::GetEpilogue(const std::string& jobsWords, bool failed) {
  const Corporation speaker = Active();
  // Only at a closing stage does the boss's text replace the job's words and move the stage on; a
  // failure leaves it where it was.
  if (failed || !speaker.ShowBossClose_2_3_7_8_12_13())
    return jobsWords + "\n" + Trl::Get(speaker.Key(failed ? "_Fail_R1" : AnyVariant("_Success_R", 2)));
  ++Active().lastBoss;
  return Trl::Get(speaker.Key(fmt::format("_Success_Boss_{}", speaker.GetBossNum())));
}

void CorporateStory::ForgetQuest() {
  activeCorporation = -1;
  isQuestActive = false;
  quest.reset();
}

// --- The save.

CorporateStory::Corporations CorporateStory::AtTheStart() {
  // The order is fixed: the place in this array decides the bit in enabledMask, 1, 2 or 4, and the
  // place in the save.
  return {{{"CRM", eNation::syndicate}, {"SEC", eNation::security}, {"TRN", eNation::transport}}};
}

void CorporateStory::Init() {
  corporation = AtTheStart();
}

void CorporateStory::Reset() {
  DisableAll();
  ForgetQuest();
  Init();
  lastFavour = -1;
}

std::string CorporateStory::GetSaveString() {
  std::string text;
  for (const Corporation& each : corporation)
    text += fmt::format("{}@{}@{}|", each.id, int(each.nation), each.lastBoss);
  // With no story and all enabled this part reads "-1|0|7"; help in hour 12 makes it "-1|0|7|12".
  text += fmt::format("{}|{:d}|{}", activeCorporation, isQuestActive, enabledMask);
  return lastFavour < 0 ? text : text + fmt::format("|{}", lastFavour);
}

void CorporateStory::LoadFromString(std::string_view s) {
  if (s.empty()) return DisableAll();
  const SaveFields fields(s, '|');
  for (size_t i = 0; i < corporation.size(); ++i) {
    const SaveFields record(fields.View(int(i)), '@');
    corporation[i] = {record.Text(0), record.Enum<eNation>(1),
                      record.Int(2, Corporation::kFirstStage, Corporation::kLastStage)};
    if (corporation[i].nation == eNation::num) throw DamagedSave("a corporation has no nation");
  }
  // From -1 to 2, because Active() uses it as an index.
  activeCorporation = fields.Int(3, -1, int(corporation.size()) - 1);
  isQuestActive = fields.View(4) == "1";
  enabledMask = fields.Int(5);
  // The seventh field is there only if the syndicate has helped.
  lastFavour = fields.Count() > 6 ? fields.Int(6) : -1;
}

}  // namespace game
