/*
 * Fills a tag with the icon of a ware and its amount in one stock, and passes both ware and stock
 * to the transaction window when the tag is pressed.
 */
#include "economy/trade/WareTag.h"

#include "economy/trade/TransactionWindow.h"
#include "economy/trade/WareIcons.h"
#include "graphics/Text3D.h"
#include "ui/builders/Build.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(WareTag) {
  table.Fields<&WareTag::numText, &WareTag::wareIcon, &WareTag::transactionWindow>();
  table.Operation<&WareTag::Press>("Click");
}

void WareTag::Setup(eWare ware, ShopDataPtr stock) {
  wareID = ware;
  shop = std::move(stock);
  Object().SetName(engine::NameOf(ware));
  Write(numText, std::to_string(shop->shop->GetNum(ware)));
  wareIcon->SetMaterial(WareIcons::GetIcon(ware));
}

void WareTag::Press() {
  transactionWindow->SetupWare(wareID, shop);
}

// WarehouseList::Refresh calls this after Setup, because a tag reused for another page still has
// the look of the ware it held before.
void WareTag::Mark(eWare chosen) {
  const bool isChosen = chosen == wareID;
  const FrameLook look = isChosen ? FrameLook::selected : FrameLook::normal;
  Object().Get<Renderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::button, look));
  numText->SetColor(Build::ColourOf(isChosen ? Tone::accent : Tone::text));
}

}  // namespace game
