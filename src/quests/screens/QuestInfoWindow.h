// One offer in detail, and the button that accepts it. It stands in the middle of the page of jobs.
#pragma once

#include "state/player/Handles.h"
#include "ui/builders/Build.h"

namespace game {

class QuestInfoWindow : public Behaviour {
  BEHAVIOUR(QuestInfoWindow, Behaviour)

 public:
  // Hidden. Where it covers the columns beside it, it lies on a veil.
  static QuestInfoWindow& Create(const Area& place, bool coversColumns);

  void SetQuest(const IQuestPtr& offer);
  bool Shows(const IQuestPtr& offer) const { return quest == offer; }
  void Accept();  // leads back to the hangar
  void Hide();

 private:
  void BuildAccept(Area& panel);
  void PrintClient(Area place) const;
  void PrintReward(const Area& place) const;

  IQuestPtr quest;  // none while it is hidden
  Ref<SceneObject> page, contents;
  Vec2 size{0};
};

}  // namespace game
