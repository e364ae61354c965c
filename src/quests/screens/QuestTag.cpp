/*
 * Builds a clickable row for an offer and hands that offer to the details window when pressed,
 * unless a job is already running. It asks the window in each frame whether its offer is shown, so
 * the mark follows however the window was opened or closed.
 */
#include "quests/screens/QuestTag.h"

#include "core/services/Trl.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/JobPieces.h"
#include "quests/screens/QuestInfoWindow.h"
#include "ui/windows/WindowItem.h"

namespace game {

BEHAVIOUR_TABLE(QuestTag) {
  table.Operation<&QuestTag::GetQuest>("GetQuest");
}

QuestTag& QuestTag::Create(const Area& place, const IQuestPtr& quest) {
  SceneObject& row = Build::Row(place, {}, {}).Object();
  row.SetName("Offer");
  auto& tag = row.Add<QuestTag>();
  tag.quest = quest;
  Press(&tag, &QuestTag::GetQuest).AddTo(row);

  Area inside = Area(row, place.Size()).Inside({0.2f, 0.04f});
  JobPieces::Emblem(inside.Left(0.44f, 0.16f), quest->GetNation());
  Build::Label(inside.Right(0.9f, 0.06f), std::to_string(quest->GetReward()) + Trl::credits_letter(),
               {Letters::row, Tone::accent, true, Build::kRight});
  JobPieces::Name(inside, quest->GetTitle());
  return tag;
}

void QuestTag::GetQuest() {
  if (questInfoWindow && !Quest::IsQuestActive()) questInfoWindow->SetQuest(quest);
}

void QuestTag::OnFrame() {
  const bool isOpen = questInfoWindow && questInfoWindow->Shows(quest);
  // The mark is set or taken off only in the frame in which the answer changes.
  if (std::exchange(isMarked, isOpen) != isOpen) Build::Mark(*Object().Get<WindowItem>(), isOpen);
}

}  // namespace game
