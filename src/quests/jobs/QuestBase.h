// What all kinds of jobs share: a client, a reward, and the way in which they pay, punish and name things.
#pragma once

#include <vector>

#include "quests/jobs/IQuest.h"
#include "quests/jobs/QuestFactory.h"

namespace game {

class SaveFields;

class QuestBase : public IQuest {
 public:
  bool CanJumpToFleet(const Fleet&) const override { return true; }
  int GetReward() const override;
  int GetReputation() const override { return 1; }
  eNation GetNation() const override { return nation; }

 protected:
  using QType = QuestFactory::QType;
  using Ids = std::vector<std::string>;

  QuestBase(QType type, eNation client) : qType(type), nation(client) {}

  int Standing() const;  // the player's reputation with the client
  // Pays, raises the reputation by `gain`, and shows the text, which announces GetReputation(). A war leaves that at 0.
  void Succeed(const std::string& key, int credits, int gain, const std::string& name = "") const;
  // Lowers the reputation. The result is the text that says so; `subject` is its first parameter, if it has one.
  std::string Punish(const std::string& key, int penalty, const std::string& subject = "") const;

  static std::string White(const std::string& name) { return "<color=white>" + name + "</color>"; }
  static std::string NameOf(const std::string& fleetID, const std::string& ifMissing = "");

  // Parts of a record.
  static int ReadCredits(const SaveFields& fields, int index);
  static eNation ReadNation(const SaveFields& fields, int index);
  static Ids ReadIds(const SaveFields& fields, int first);  // up to the end
  static std::string WriteIds(const Ids& ids);              // each after a '|'

  QType qType;
  eNation nation;
  int goldReward = 0;  // without the player's skill
};

}  // namespace game
