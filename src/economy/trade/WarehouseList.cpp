/*
 * Shows one stock as a heading and a page of ware tags. Setup collects the wares in stock, Next
 * and Prev move wareIndex by a page, and Refresh then fills the same tags again. The tags are made
 * by the first Refresh and destroyed by SetupNull, after which the next Refresh makes new ones.
 */
#include "economy/trade/WarehouseList.h"

#include "core/services/Trl.h"
#include "economy/trade/WareTag.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

BEHAVIOUR_TABLE(WarehouseList) {}

void WarehouseList::Setup(ShopDataPtr stock) {
  shop = std::move(stock);
  if (!shop) return SetupNull();
  const int space = shop->GetFreeSpace();
  PrintHeading(shop->shipName, space < 0 ? "" : Trl::GetFormat("tUI_FreeSpace", Accent(space), Accent(shop->capacity)));
  // wareIndex is not reset here, so a stock that is set up again stays on its page.
  wares.clear();
  for (int ware = int(eWare::num) - 1; ware >= 0; --ware)
    if (shop->shop->GetNum(eWare(ware)) > 0) wares.push_back(eWare(ware));
  Refresh(0);
}

void WarehouseList::SetupNull() {
  PrintHeading(Trl::Get("tNoShipWithCargoBay"), "");
  Show(pager, false);
  for (const Ref<WareTag>& tag : tags) SceneObject::Destroy(&tag->Object());
  tags.clear();
}

void WarehouseList::PrintHeading(const std::string& name, const std::string& second) const {
  Write(shopNameText, name);
  // The free space starts 0.25 behind the measured end of the name. With a headingWidth of 5, a
  // name 3 wide leaves it 1.75; a very long name still leaves it 1.
  const float taken = engine::TextLayout::Size(name, shopNameText->format).x + 0.25f;
  shopSpace->Place().SetLocalPosition(shopNameText->Place().LocalPosition() + Vec3(taken, 0, 0));
  shopSpace->Object().Get<MUI_setup_TextArea>()->W = std::max(headingWidth - taken, 1.0f);
  Write(shopSpace, second);
}

void WarehouseList::Next() {
  wareIndex += kTags;
  Refresh(1);
}

void WarehouseList::Prev() {
  wareIndex = std::max(0, wareIndex - kTags);
  Refresh(-1);
}

void WarehouseList::Mark(eWare ware, const ShopData* from) {
  // Both lists may hold the same ware, so the stock decides which of them marks it. The mark is
  // stored for Refresh to apply again after paging.
  marked = from == shop.get() ? ware : eWare::num;
  for (const Ref<WareTag>& tag : tags) tag->Mark(marked);
}

void WarehouseList::CreateTags() {
  for (int i = 0; i < kTags; ++i) {
    SceneObject& tag = SceneObject::CopyInactive(*tagPrefab, tagPrefab->Parent());
    tag.Place().SetLocalPosition(tagPrefab->Place().LocalPosition() + Vec3(tagDistance * float(i), 0, 0));
    tags.emplace_back(tag.Get<WareTag>());
  }
}

void WarehouseList::Refresh(int direction) {
  if (tags.empty()) CreateTags();
  // This comes before the tags are filled, as it may move wareIndex.
  RefreshPager();
  for (size_t i = 0; i < tags.size(); ++i) {
    const size_t place = size_t(wareIndex) + i;
    tags[i]->Object().SetActive(place < wares.size());
    if (place < wares.size()) tags[i]->Setup(wares[place], shop);
    tags[i]->Mark(marked);
  }
  GuidePad(direction);
}

void WarehouseList::RefreshPager() {
  // Rounds up: 13 wares give (13 + 5) / 6 = 3 pages, and an empty list counts as one. If wareIndex
  // is 12 and only 12 wares are left, page becomes 1 and wareIndex 6.
  const int pages = std::max(1, (int(wares.size()) + kTags - 1) / kTags);
  const int page = std::min(wareIndex / kTags, pages - 1);  // the last one may have been bought empty
  wareIndex = page * kTags;
  Show(pager, pages > 1);
  prevButton->SetEnabled(page > 0);
  nextButton->SetEnabled(page < pages - 1);
  Write(pageText, Trl::GetFormat("tUI_PageOf", Accent(page + 1), Accent(pages)));
}

void WarehouseList::GuidePad(int direction) const {
  auto* const window = Object().GetUpwards<ControllerSelectionWindow>();
  if (!window) return;
  window->ClearInalidSelection();
  if (window->GetSelectedObject()) return;
  // The pressed button is disabled on the last page in its direction. If the pad has no selection
  // left, it goes to the opposite button, which leads back.
  if (direction != 0) return window->SelectObject(&(direction > 0 ? prevButton : nextButton)->Object());
  if (selectFirstItem && !wares.empty()) window->SetDefaultFirstSelected(&tags.front()->Object());
}

}  // namespace game
