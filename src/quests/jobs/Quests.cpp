/*
 * Rolls the job offers anew: the old list goes first, then each try keeps its job only if no offer
 * has the same dynamic type.
 */
#include "quests/jobs/Quests.h"

#include <typeinfo>

#include "base/Random.h"
#include "quests/jobs/Quest.h"

namespace game {

void Quests::Generate_Quests() {
  // The upper bound is exclusive: a quantity of 3 gives one to three tries.
  if (Quest::IsEnabled()) Generate_N_Quests(engine::Random::Int(1, Quest::GetQuantity() + 1));
}

void Quests::Generate_N_Quests(int numOfQuests) {
  quests.clear();
  for (int i = 0; i < numOfQuests; ++i) {
    const IQuestPtr job = QuestFactory::GenerateNewQuest(Quest::GetRandomQuestNation());
    if (job && !HasQuestOftype(*job)) quests.push_back(job);
  }
}

bool Quests::HasQuestOftype(const IQuest& q0) const {
  return std::ranges::any_of(
      quests, [&q0](const IQuest* offer) { return typeid(*offer) == typeid(q0); }, &IQuestPtr::get);
}

}  // namespace game
