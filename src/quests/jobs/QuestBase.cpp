/*
 * Gives the kinds of jobs their common dealings with the client: payment, penalty, and the reading
 * and writing of record fields. `goldReward` is kept without the player's skill, which is applied
 * whenever the reward is asked for. Succeeding changes reputation and credits first and then hands
 * the finished text to `CorporateStory`.
 */
#include "quests/jobs/QuestBase.h"

#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"
#include "quests/story/CorporateStory.h"
#include "state/nations/Nations.h"
#include "state/nations/Reputation.h"
#include "state/player/Skills.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

constexpr int kMostReward = 1'000'000;  // that is believed of a save

}  // namespace

int QuestBase::GetReward() const {
  return Skills::GetModifiedQuestReward(goldReward);
}

int QuestBase::Standing() const {
  return Reputation::Get(nation);
}

void QuestBase::Succeed(const std::string& key, int credits, int gain, const std::string& name) const {
  const bool isAtWar = Nations::AreEnemy(eNation::player, nation);  // then credits are all its thanks
  const int announced = isAtWar ? 0 : GetReputation();
  if (!isAtWar) Reputation::Add(nation, gain);
  // With a standing of 40 after the gain, and 1 announced, the text says 41 if the incentive
  // applies. A standing of 100 stays 100 in the text.
  GoldManager::Add(credits);
  // The message names the standing that the player will find: with the incentive that `Quest` adds right after this.
  const int standing = std::min(Standing() + (EarnsIncentive() ? announced : 0), 100);
  CorporateStory::QuestEnd(Trl::GetFormat(key, Credits(credits), std::to_string(announced), std::to_string(standing),
                                          Nations::GetName(nation), name),
                           false);
}

std::string QuestBase::Punish(const std::string& key, int penalty, const std::string& subject) const {
  // Taken off first, so that the standing named in the text is the one that is left.
  Reputation::Add(nation, -penalty);
  const std::string lost = std::to_string(penalty), left = std::to_string(Standing()),
                    client = Nations::GetName(nation);
  // A subject moves the other parameters back by one, so the text behind `key` must be written for
  // the form that the caller uses.
  return subject.empty() ? Trl::GetFormat(key, lost, left, client) : Trl::GetFormat(key, subject, lost, left, client);
}

std::string QuestBase::NameOf(const std::string& fleetID, const std::string& ifMissing) {
  const FleetPtr fleet = FleetManager::GetFleetByID(fleetID);
  return fleet ? fleet->GetMyName() : ifMissing;
}

int QuestBase::ReadCredits(const SaveFields& fields, int index) {
  return fields.Int(index, 0, kMostReward);
}

eNation QuestBase::ReadNation(const SaveFields& fields, int index) {
  const auto client = fields.Enum<eNation>(index);
  // `num` is no nation that could pay or judge, so such a record is refused here instead of
  // failing later.
  if (client == eNation::num) throw DamagedSave("a job has no client");
  return client;
}

QuestBase::Ids QuestBase::ReadIds(const SaveFields& fields, int first) {
  Ids ids;
  for (int i = first; i < fields.Count(); ++i) ids.push_back(fields.Text(i));
  return ids;
}

// The ids "a" and "b" become "|a|b", which can be put straight after a record's fixed fields;
// `ReadIds` takes them back from the first of them to the end. An empty list adds nothing.
std::string QuestBase::WriteIds(const Ids& ids) {
  std::string text;
  for (const std::string& id : ids) text += "|" + id;
  return text;
}

}  // namespace game
