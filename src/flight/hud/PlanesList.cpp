/*
 * Copies a hidden template row for each ship of the squadron, stacks the copies downwards and
 * sends each its ship. Rows are built on the first frame and at each later enabling. RefreshAll
 * redraws existing rows without building them anew, so a row can call it after a press.
 */
#include "flight/hud/PlanesList.h"

#include "flight/hud/PlaneTag.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pilot/PlayerSquadron.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(PlanesList) {
  table.Fields<&PlanesList::planeTag, &PlanesList::lineDy>();
}

void PlanesList::OnStart() {
  instance = this;
  Show(planeTag, false);
}

void PlanesList::OnFrame() {
  // Until this first frame `ready` is false, so an earlier enabling builds nothing.
  if (std::exchange(ready, true)) return;
  BuildButtons();
  if (auto* navigation = planeTag ? planeTag->GetUpwards<ControllerSelectionWindow>() : nullptr)
    navigation->OnChangedContents();
}

void PlanesList::BuildButtons() {
  if (!ready || !planeTag) return;
  for (const Ref<SceneObject>& row : buttons) {
    Show(row, false);
    SceneObject::Destroy(row.Get());
  }
  buttons.clear();
  Vec3 place = planeTag->Place().LocalPosition();
  for (const Ref<PlaneBody>& ship : PlayerSquadron::GetPlanes()) {
    // An empty slot keeps an empty entry but takes no height: with ships in slots 0 and 2, the
    // second row lies one lineDy below the first.
    Ref<SceneObject>& row = buttons.emplace_back();
    if (!ship) continue;
    row = SceneObject::Copy(*planeTag, planeTag->Parent());
    row->Place().SetLocalPosition(place);
    row->SetActive(true);
    row->Send("SetPlane", ship.Get());
    const PlaneTag* const tag = row->Get<PlaneTag>();
    auto* const navigation = row->GetUpwards<ControllerSelectionWindow>();
    // The pad's selection starts on the ship that is flown.
    if (tag && navigation && ship == PlayerSquadron::GetPlaneBody())
      navigation->SetDefaultFirstSelected(tag->buttons[PlaneTag::kSelect].Get());
    place.y -= lineDy;
  }
  if (auto* view = Object().GetBelow<MUI_ClippedScroll>()) view->AutoAdjustToContents(true);
}

void PlanesList::RefreshAll() {
  if (!instance) return;
  for (const Ref<SceneObject>& row : instance->buttons)
    if (row) row->Send("UpdateColors");
}

}  // namespace game
