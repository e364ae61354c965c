#include "quests/jobs/Quest.h"

#include "base/Log.h"
#include "quests/story/QuestLog.h"
#include "state/nations/Reputation.h"
#include "state/saves/SaveFields.h"

namespace game {

void Quest::Cancel() {
  if (!currentQuest) return;
  currentQuest->Cancel();
  currentQuest.reset();
  QuestLog::changed();
}

void Quest::CancelQuest(int penalty) {
  if (!currentQuest) return;
  const eNation nation = currentQuest->GetNation();
  Reputation::Add(nation, -penalty);
  Reputation::SetIfBelow(nation, 1);
  Cancel();
}

void Quest::Init() {
  currentQuest.reset();
  savedJob.clear();
  trans = security = syndicate = false;
}

std::string Quest::GetSaveString() {
  const std::string job = currentQuest ? currentQuest->GetSaveString() : savedJob;
  return fmt::format("{:d}@{:d}@{:d}{}{}", trans, security, syndicate, job.empty() ? "" : "@", job);
}

void Quest::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '@');
  if (fields.Count() < 3) return engine::Log::Error("Quest - wymagany nowy save gry");
  trans = fields.View(0) == "1";
  security = fields.View(1) == "1";
  syndicate = fields.View(2) == "1";
  savedJob = fields.Count() > 3 ? fields.Text(3) : "";
}

}  // namespace game
