// One offer on the job board: client, title and pay. It is marked while its details are open.
#pragma once

#include "state/player/Handles.h"
#include "ui/builders/Build.h"

namespace game {

class QuestInfoWindow;

class QuestTag : public Behaviour {
  BEHAVIOUR(QuestTag, Behaviour)

 public:
  static constexpr float lineHeight = 1.14f;

  static QuestTag& Create(const Area& place, const IQuestPtr& quest);

  const IQuestPtr& GetOffer() const { return quest; }
  void GetQuest();  // opens the details
  void OnFrame() override;

  Ref<QuestInfoWindow> questInfoWindow;

 private:
  IQuestPtr quest;
  bool isMarked = false;
};

}  // namespace game
