/*
 * Starts the chapter whose number stands in the ID, and renumbers the later ones when a chapter is
 * removed. Removal first deletes the nodes of its ends, then shifts chapters and ends by the same
 * rule, so that each pair still shares an ID.
 */
#include "logic/actions/story/A_BeginChapter.h"

#include "base/Numbers.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicHelper.h"
#include "logic/actions/story/A_EndChapter.h"
#include "state/player/Player.h"

namespace game {

LOGIC_KIND(A_BeginChapter)

void A_BeginChapter::LogicAction_Execute() {
  Player::StartChapter(LogicHelper::PIDToInt(*this));
}

void A_BeginChapter::Removed() {
  for (const auto& end : EntityRegistry::GetActions<A_EndChapter>())
    if (end->ID == ID && end->Node) LogicEditorManager::RemoveNode(*end->Node);

  const auto moveUp = [removed = LogicHelper::PIDToInt(*this)](std::string& id) {
    const int number = id.starts_with(PID) ? engine::IntOr(std::string_view(id).substr(2), 0) : 0;
    // With CH2 removed, CH3 becomes CH2 and CH1 stays. An ID without a readable number counts as 0
    // and is left alone.
    if (removed > 0 && number > removed) id = fmt::format("{}{}", PID, number - 1);
  };
  const auto chapters = EntityRegistry::GetItems<A_BeginChapter>();
  // The chapters were fetched just above, since they are registered again under their new IDs.
  EntityRegistry::ClearItems(EntityKind::Of<A_BeginChapter>());
  for (const auto& chapter : chapters) {
    moveUp(chapter->ID);
    EntityRegistry::RegisterItem(chapter);
    if (chapter->Node) EntityRegistry::UpdateIdentifiable(*chapter->Node, true);
  }
  for (const auto& end : EntityRegistry::GetActions<A_EndChapter>()) {
    moveUp(end->ID);
    if (end->Node) EntityRegistry::UpdateIdentifiable(*end->Node, true);
  }
}

}  // namespace game
