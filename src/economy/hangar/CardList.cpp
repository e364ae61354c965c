/*
 * Replaces a list's cards as a whole, then tells the scroll view and the selection window above
 * them. Print starts with the virtual Rebuild; an override has to call ClearCards before CopyCard
 * and AddOffer, since copies go under the new tags object and the old offers are emptied there.
 * The last step selects one of the offers just added.
 */
#include "economy/hangar/CardList.h"

#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Atlas.h"
#include "graphics/MeshRenderer.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(CardList) {}

void CardList::ShowIcon(const Ref<MeshRenderer>& icon, const std::string& path) {
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  if (icon && icons && !path.empty()) icon->mesh = icons->GetMesh(path);
}

void CardList::MarkCard(const Ref<MeshRenderer>& frame, bool isSelected) {
  if (frame)
    frame->SetMaterial(Theme::FrameMaterial(FrameKind::row, isSelected ? FrameLook::selected : FrameLook::normal));
}

void CardList::Print() {
  Rebuild();
  if (!tags) return;
  if (auto* const view = tags->GetUpwards<MUI_ClippedScroll>()) view->ContentsChanged();
  if (auto* const navigation = tags->GetUpwards<ControllerSelectionWindow>()) {
    navigation->OnChangedContents();
    SelectOffer(*navigation);
  }
}

// The first offer that still exists and can be selected wins; with none, the selection is left as
// it is.
void CardList::SelectOffer(ControllerSelectionWindow& navigation) const {
  for (const Ref<SceneObject>& offer : offers) {
    if (!offer || !ControllerSelectionWindow::IsSelectableObject(*offer)) continue;
    navigation.OneTimeChangeCurrentAsDefaultFirstSelected();
    return navigation.SelectObject(offer.Get());
  }
}

void CardList::ClearCards(const Component& original) {
  offers.clear();
  Show(tags, false);
  SceneObject::Destroy(tags.Get());
  // The original serves as a template and stays hidden, so CopyObject has to activate the copies.
  original.Object().SetActive(false);
  tags = SceneObject::Create("CANNON TAGS", original.Object().Parent());
}

SceneObject& CardList::CopyObject(const SceneObject& original, float y) {
  SceneObject& card = SceneObject::Copy(original, tags.Get());
  card.Place().SetLocalPosition(original.Place().LocalPosition() + engine::kUp * y);
  card.SetActive(true);
  return card;
}

}  // namespace game
