/*
 * Keeps a column of ship tags copied from a hidden template. Building is held back until OnFrame
 * has counted down, so earlier calls from OnEnable or Print build nothing; then the ships are
 * sorted and the tags made. Later prints refresh the tags in place while the number of ships stays
 * equal, and otherwise build the column anew.
 */
#include "economy/screens/hangar/PlanesListBase.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/hangar/PlaneTagBase.h"
#include "flight/pad/ControllerNextSelection.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/ship/PlaneBody.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

void LinkUpAndDown(SceneObject& upper, SceneObject& lower) {
  upper.GetOrAdd<ControllerNextSelection>().bottom = lower;
  lower.GetOrAdd<ControllerNextSelection>().top = upper;
}

}  // namespace

BEHAVIOUR_TABLE(PlanesListBase) {
  table.Operation<&PlanesListBase::UpdateShipsList>("UpdateShipsList");
}

void PlanesListBase::OnStart() {
  Show(planeTag, false);
}

void PlanesListBase::OnFrame() {
  if (ready) return ShownShipView::OnFrame();
  // Counting from 10, the first nine frames return here and the tenth, at 0, goes on to build.
  if (--stepsToBeReady > 0) return;
  ready = true;
  PlayerShipsInBase::SortShips();
  BuildButtons();
}

// The tags stay while they can, and with them the pad's selection.
void PlanesListBase::Print() {
  // The count is the player's total and not the number of tags, since a ship without a usable
  // model gets no tag.
  if (listedShips != Player::GetPlanesCount()) return BuildButtons();
  for (const Ref<PlaneTagBase>& tag : buttons) {
    tag->UpdateMark();
    tag->UpdateIcon();
  }
}

void PlanesListBase::BuildButtons() {
  if (!ready || !planeTag) return;
  // The exchange empties the member at once, so the places in AddTag count from 0 again.
  for (const Ref<PlaneTagBase>& tag : std::exchange(buttons, {})) {
    tag->Object().SetActive(false);
    SceneObject::Destroy(&tag->Object());
  }
  listedShips = Player::GetPlanesCount();
  if (!onMap)
    for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) AddTag(ship, false);
  for (const PlayerShipPtr& ship : onMap ? Player::GetDockedShips() : Player::GetShipsNotInCurrentBase())
    AddTag(ship, true);
  LinkTags();
  if (auto* const view = planeTag->GetUpwards<MUI_ClippedScroll>()) view->ContentsChanged();
  if (auto* const navigation = planeTag->GetUpwards<ControllerSelectionWindow>()) navigation->OnChangedContents();
}

void PlanesListBase::AddTag(const PlayerShipPtr& ship, bool isElsewhere) {
  const SceneObject* const model = ship->GetPrefab();
  if (!model || !model->Get<PlaneBody>()) return;
  SceneObject& object = SceneObject::Copy(*planeTag, planeTag->Parent());
  // The tags made so far give the place: with an offset of -1.25 the third one stands at 2 * -1.25
  // = -2.5 from the template.
  object.Place().SetLocalPosition(planeTag->Place().LocalPosition() + Vec3(0, offsetY * float(buttons.size()), 0));
  object.SetActive(true);
  PlaneTagBase& tag = *buttons.emplace_back(object.Get<PlaneTagBase>());
  tag.SetPlane(ship, *model);
  // Needs the ship that SetPlane has just stored, and overwrites the type line written there.
  if (isElsewhere) tag.InOtherBase();
}

// A state's button lies within its tag, where the pad's search would not find it.
void PlanesListBase::LinkTags() const {
  const PlaneTagBase* upper = nullptr;
  for (const Ref<PlaneTagBase>& tag : buttons) {
    if (upper) LinkUpAndDown(upper->Object(), tag->Object());
    if (tag->settings && tag->settings->IsActive()) {
      tag->Object().GetOrAdd<ControllerNextSelection>().right = tag->settings;
      tag->settings->GetOrAdd<ControllerNextSelection>().left = tag->Object();
      // The tags are copies of one template, and ships elsewhere, whose button is hidden, come
      // last; so the tag above has a button to link as well.
      if (upper) LinkUpAndDown(*upper->settings, *tag->settings);
    }
    upper = tag.Get();
  }
}

}  // namespace game
