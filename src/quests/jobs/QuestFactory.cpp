/*
 * Turns a nation, a type number or a saved record into a job object. New offers go from the nation
 * to a random type of its own, then to an empty job, which must succeed in `Generate` before it is
 * handed out. Saved jobs skip that step and fill themselves from their record.
 */
#include "quests/jobs/QuestFactory.h"

#include "core/testers/TestingHelper.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/kinds/QuestCargo.h"
#include "quests/jobs/kinds/QuestEliminate.h"
#include "quests/jobs/kinds/QuestEscort.h"
#include "quests/jobs/kinds/QuestPassenger.h"
#include "quests/jobs/kinds/QuestPrisoner.h"
#include "quests/jobs/kinds/QuestProtect.h"
#include "quests/jobs/kinds/QuestRansom.h"
#include "quests/jobs/kinds/QuestRescue.h"
#include "quests/jobs/kinds/QuestSmuggle.h"
#include "quests/jobs/kinds/QuestStealCargo.h"
#include "state/saves/SaveFields.h"

namespace game {

QuestFactory::QType QuestFactory::GetQuestByNation(eNation n) {
  static constexpr QType syn[] = {QType::smuggle, QType::stealCargo, QType::ransom};
  static constexpr QType sec[] = {QType::eliminate, QType::protect, QType::rescue, QType::prisoner};
  static constexpr QType trn[] = {QType::passenger, QType::cargo, QType::escort};
  if (n == eNation::syndicate) return QuestHelper::AnyOf(syn);
  if (n == eNation::security) return QuestHelper::AnyOf(sec);
  if (n == eNation::transport) return QuestHelper::AnyOf(trn);
  // Other nations have no table and get a passenger job, though `GenerateNewQuest` turns them away
  // before it comes to this.
  return QType::passenger;
}

IQuestPtr QuestFactory::CreateNewQuest(QType type) {
  switch (type) {
    case QType::eliminate:
      return std::make_shared<QuestEliminate>();
    case QType::cargo:
      return std::make_shared<QuestCargo>();
    case QType::smuggle:
      return std::make_shared<QuestSmuggle>();
    case QType::stealCargo:
      return std::make_shared<QuestStealCargo>();
    case QType::protect:
      return std::make_shared<QuestProtect>();
    case QType::escort:
      return std::make_shared<QuestEscort>();
    case QType::prisoner:
      return std::make_shared<QuestPrisoner>();
    case QType::ransom:
      return std::make_shared<QuestRansom>();
    case QType::rescue:
      return std::make_shared<QuestRescue>();
    // `num` and the passenger type leave the switch for the return below, so the result isn't
    // null. A new type needs a case of its own here, or it would become a passenger job.
    case QType::passenger:
    case QType::num:
      break;
  }
  return std::make_shared<QuestPassenger>();
}

IQuestPtr QuestFactory::GenerateNewQuest(eNation n) {
  if (n != eNation::syndicate && n != eNation::security && n != eNation::transport) return nullptr;
  const QType forced = TestingHelper::GetForceQuestType();
  // `num` means that no type is forced. A forced type replaces the nation's choice, even one that
  // this nation doesn't offer.
  const IQuestPtr job = CreateNewQuest(forced == QType::num ? GetQuestByNation(n) : forced);
  // A job whose `Generate` fails is dropped, and callers have to expect null.
  return job->Generate() ? job : nullptr;
}

IQuestPtr QuestFactory::LoadQuestFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  if (fields.Count() < 2) return nullptr;
  // A number that stands for no type falls back to a passenger job. The job then gets the whole
  // record, its type number included, so its own fields start at index 1.
  const IQuestPtr job = CreateNewQuest(engine::EnumByNumber<QType>(fields.Int(0)).value_or(QType::passenger));
  job->LoadFromString(s);
  return job;
}

}  // namespace game
