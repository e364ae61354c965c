/*
 * Edits the stock of a shop as one row per ware, each with a minus button, an amount and a plus
 * button. Prepare first completes and sorts the action's items, so that a row's index is also the
 * index of its item. The step buttons rely on this: they change one item and rewrite only its row,
 * while choosing a station goes through Changed.
 */
#include "editor/inspectors/trade/LE_LI_ShopWare.h"

#include "base/Numbers.h"
#include "economy/trade/Ware.h"
#include "editor/inspectors/lists/Pickers.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/RepeatWhileHeld.h"
#include "ui/common/IconAtlas.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/WindowItem.h"

namespace game {

namespace {

constexpr int kMostOfAWare = 999;

}  // namespace

BEHAVIOUR_TABLE(LE_LI_ShopWare) {
  table.Operation<&LE_LI_ShopWare::Add>("Add");
  table.Operation<&LE_LI_ShopWare::Sub>("Sub");
}

void LE_LI_ShopWare::Furnish(const Area& room) {
  Area area = Frame(room, {.columns = 1.5f});
  station = BuildPanel::Choice(area, "tStation", {this, &Self::SelectStation});
  Build::Rule(area.Top(0));

  wares = BuildPanel::BareList(area, {});
  // Right and Left each cut a piece off the line, so the order of the calls is the layout: plus at
  // the far right, then the amount, then minus, and the name takes what remains after the icon.
  Area line = wares.Face();
  const auto stepButton = [&](const char* icon, const char* operation) -> SceneObject& {
    SceneObject& button = Build::IconButton(line.Right(line.Height()), icon, {*this, operation, 0}).Object();
    button.Add<RepeatWhileHeld>();
    return button;
  };
  SceneObject& plus = stepButton("window/plus", "Add");
  Text3D& amount = Build::Label(line.Right(0.8f), "", {Letters::row, Tone::accent, true, Build::kMiddle});
  SceneObject& minus = stepButton("window/minus", "Sub");
  line.Left(0.08f);
  WindowItem& row = *wares.rowTemplate;
  // UpdateNav and Prepare find the parts by these positions: object 0 is minus, text 0 the name
  // and text 1 the amount.
  row.objects = {minus, plus};
  row.meshFilters = {Build::Icon(line.Left(Theme::Get().sizes.rowWare, 0.2f), "IconAtlas/eWare/water")};
  row.textMeshes = {Build::Label(line, ""), amount};
}

void LE_LI_ShopWare::Prepare() {
  SetupWares();
  // Counts only the wares known here. They stand first after the sort, so the rows cover exactly
  // that front part of the items.
  const int known = int(std::ranges::count_if(action->items, &SavedEnum<eWare>::IsKnown, &A_Shop_AddWare::ware));
  wares.Fill(known, [this](int idx, const WindowItem& row) {
    const eWare ware = action->items[size_t(idx)].ware;
    BuildPanel::Write(*row.textMeshes[0], Ware::GetWareName(ware));
    row.meshFilters[0]->mesh = IconAtlas::GetMesh(ware);
    UpdateNav(row, idx);
  });
}

// Gives each missing ware an entry with the amount 0. If there were four wares and the action held
// 2 and 0, then 1 and 3 would be added and the sort would give 0, 1, 2, 3. Entries that exist keep
// their amounts, and duplicates stay in their relative order.
void LE_LI_ShopWare::SetupWares() {
  // Compares raw numbers, so that unknown wares can be sorted too.
  constexpr auto NumberOf = [](const A_Shop_AddWare& item) { return item.ware.Number(); };
  std::vector<A_Shop_AddWare>& items = action->items;
  for (int number = 0; number < int(eWare::num); ++number) {
    if (std::ranges::count(items, number, NumberOf) > 0) continue;
    A_Shop_AddWare& item = items.emplace_back();
    item.Node = action->Node;
    item.ware = eWare(number);
    item.amount = 0;
  }
  std::ranges::stable_sort(items, {}, NumberOf);  // those of a newer version come last, and are not shown
}

void LE_LI_ShopWare::Repaint() {
  Pickers::ShowEntity(station, action->shopID, "tSelectListitem");
}

void LE_LI_ShopWare::UpdateNav(const WindowItem& row, int idx) const {
  const int amount = action->items[size_t(idx)].amount;
  BuildPanel::Write(*row.textMeshes[1], engine::ToText(amount));
  // Minus is switched off at 0; the upper limit is left to Step.
  row.objects[0]->Get<MUI_click_Effect>()->SetEnabled(amount > 0);
}

void LE_LI_ShopWare::Step(int idx, int by) {
  const WindowItem* const row = wares.Row(idx);
  // An index without a row changes nothing.
  if (!row) return;
  int& amount = action->items[size_t(idx)].amount;
  amount = Stepped(amount, by, 0, kMostOfAWare);
  UpdateNav(*row, idx);
  // Needed because this path does not call Changed.
  SetDirty();
}

void LE_LI_ShopWare::SelectStation() {
  Pickers::Entity(*this, EntityKind::Of<ILogicDockable>(), "tChooseStation", action->shopID, {this, &Self::SetStation},
                  &SpaceUnitKinds::IsDockable);
}

void LE_LI_ShopWare::SetStation(const std::string& id) {
  action->shopID = id;
  Changed();
}

}  // namespace game
