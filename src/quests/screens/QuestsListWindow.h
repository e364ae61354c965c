// The job board: the offers of this stay, or the running job with the button that drops it.
#pragma once

#include <optional>

#include "quests/jobs/Quests.h"
#include "ui/builders/Build.h"

namespace game {

class QuestInfoWindow;

class QuestsListWindow : public Behaviour {
  BEHAVIOUR(QuestsListWindow, Behaviour)

 public:
  static QuestsListWindow& Create(const Area& place);

  void Rebuild();
  void CancelQuest();  // once the player agrees

  void OnEnable() override;
  void OnDisable() override;

  Ref<QuestInfoWindow> questInfoWindow;

 private:
  void FollowJob();
  void ShowActiveQuest(Area place);
  void ShowOffers(const Area& place);
  Routine Cancel();

  Vec2 size{0};
  Ref<SceneObject> tags;
  std::optional<Quests> quests;  // drawn when the board is first read without a job
  bool showsJob = false;
  bool isAsking = false;
};

}  // namespace game
