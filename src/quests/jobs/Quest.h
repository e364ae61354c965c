// The one job that the player has taken, and who offers jobs at all. The flight and the base each have this component:
// it asks the job now and then whether it is done, pays, and saves. Who offers a job saves when it is taken; dropping
// and losing one do not save.
#pragma once

#include <string>
#include <string_view>

#include "online/adverts/AdsManager.h"
#include "quests/jobs/IQuest.h"
#include "quests/jobs/QuestFactory.h"
#include "scene/Behaviour.h"

namespace game {

class Quest : public engine::Behaviour {
  BEHAVIOUR(Quest, Behaviour)

 public:
  static IQuestPtr GetCurrentQuest() { return currentQuest; }
  static QuestFactory::QType GetCurrentQuestType();
  static bool IsQuestActive() { return currentQuest != nullptr; }
  static void Add(IQuestPtr q);  // after its Activate
  static void Cancel();
  static void CancelQuest(int penalty);  // the player gives up, and the job's nation does not like it

  static bool IsEnabled() { return trans || security || syndicate; }
  static int GetQuantity() { return 2 * (trans + security + syndicate); }  // of tries for a job board, at most
  static eNation GetRandomQuestNation();                                   // num when none talks to the player

  static bool CanShowDoubleAward();
  void AddIncentive(int credits, int reputation, eNation nation, bool canShowDoubleAward);
  void CallbackOnFinishedVideoAdReward(bool completed, eVideoRewardType type, int param1, int param2);

  static void Init();
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

  void OnFrame() override;

  // The nations that offer jobs.
  static inline bool trans = false;
  static inline bool security = false;
  static inline bool syndicate = false;

 private:
  void Finish(IQuest& job);
  engine::Routine OfferDoubleReward(int credits, int reputation, eNation nation);

  static inline IQuestPtr currentQuest;
  double time = 0;  // of the next question to the job
};

}  // namespace game
