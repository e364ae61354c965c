/*
 * Rebuilds the rows from scratch at each Init: old copies go, new lines are looked for, and one
 * copy of the template is placed for each line in sorted order.
 */
#include "economy/screens/station/TransportLinesWindow.h"

#include "economy/screens/station/TransportLineTag.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(TransportLinesWindow) {}

void TransportLinesWindow::Init() {
  for (const Ref<SceneObject>& tag : tags) SceneObject::DestroyNow(tag.Get());
  tags.clear();
  TransportLines::FindAndAddNewLines();  // for a station that was bought, or a module built, since the last flight
  std::vector<TransportLinePtr> lines = TransportLines::GetLines();
  // False sorts before true, so an active line from here gives (false, false) and leads, while an
  // idle one from elsewhere gives (true, true) and ends the list.
  std::ranges::stable_sort(lines, {}, [here = Player::GetDockFleetID()](const TransportLinePtr& line) {
    return std::pair(line->GetFrom() != here, !line->IsActive());
  });
  Show(overview, lines.empty());
  for (const TransportLinePtr& line : lines) {
    SceneObject& row = SceneObject::Copy(*tagPrefab, tagPrefab->Parent());
    // The size is read before this row is added: with an offset of -3 the third row stands 6 below
    // the template.
    row.Place().SetLocalPosition(tagPrefab->Place().LocalPosition() + Vec3(0, offsetY * float(tags.size()), 0));
    row.SetActive(true);
    row.Get<TransportLineTag>()->Setup(line);
    tags.emplace_back(row);
  }
  if (auto* const list = tagPrefab->GetUpwards<MUI_ClippedScroll>()) list->ContentsChanged();
}

}  // namespace game
