/*
 * Builds the trade window and the daily pay window out of areas and connects their parts to the
 * components that run them. Most builders cut strips off an area one after another and give what
 * remains to the last part, so the order of the cuts decides the layout. BuildTrade first makes
 * the two components and links them, then has the price board, the two stocks and the deal between
 * them built. Many texts start empty, as the components are handed references to them.
 */
#include "economy/screens/trade/BuildTrade.h"

#include "core/services/Trl.h"
#include "economy/screens/CashCounter.h"
#include "economy/trade/DailyReward.h"
#include "economy/trade/PriceBoard.h"
#include "economy/trade/TransactionWindow.h"
#include "economy/trade/WareIcons.h"
#include "economy/trade/WareTag.h"
#include "economy/trade/WarehouseList.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/RepeatWhileHeld.h"
#include "ui/common/MUI_Sound.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

constexpr Vec2 kTradeWindow{16.98f, 9.3f};
constexpr float kBoardWidth = 5.15f, kListHeading = 0.8f, kTagHeight = 1.75f;
constexpr float kArrow = 0.8f, kPagesWidth = 2.7f, kEntriesWidth = 3.6f;

struct Pager {
  MUI_click_Effect &previous, &next;
  Text3D& text;
};

// A button that shows just its icon: the material is emptied both in the click effect and in the
// renderer.
MUI_click_Effect& BuildArrow(const Area& area, const std::string& name, const std::string& icon, const Press& press) {
  MUI_click_Effect& arrow = Build::Button(area, {}, press);
  arrow.Object().SetName(name);
  arrow.material = nullptr;
  arrow.Object().Get<Renderer>()->SetMaterial(nullptr);
  Build::Icon(Area(arrow.Object(), Vec2(0.4f)), icon, Tone::accent);
  return arrow;
}

// The braces are evaluated from left to right, so both arrows are cut off the area before the
// label takes the middle that is left. As a plain function call this order would not be certain.
Pager BuildPager(Area area, const std::string& name, const Press& previous, const Press& next) {
  return {BuildArrow(area.Left(kArrow, 0), "Previous " + name, "window/previous", previous),
          BuildArrow(area.Right(kArrow, 0), "Next " + name, "window/next", next),
          Build::Label(area.Inside({-0.1f, 0}), "", {.size = Letters::label, .side = Build::kMiddle})};
}

// Makes a template and not a tag to look at, which is why it is returned inactive. The number is
// cut off the bottom first, and the icon is centred in the rest.
SceneObject& BuildWareTag(const Area& place, TransactionWindow& deal) {
  MUI_click_Effect& button = Build::Button(place, {}, {});
  button.material = nullptr;  // its frame shows whether it is chosen
  WareTag& tag = button.Object().Add<WareTag>();
  Area inside = Area(tag.Object(), place.Size()).Inside(0.12f);
  tag.numText = Build::Label(inside.Bottom(0.42f, 0), "", {.bold = true, .side = Build::kMiddle});
  tag.wareIcon = BuildWareIcon(inside.Middle(Vec2(Theme::Get().sizes.ware)));
  tag.transactionWindow = deal;
  tag.Object().SetActive(false);
  return tag.Object();
}

// Returns the text between the arrows that change whose stock it is.
Text3D& BuildStock(Area area, WarehouseWindow& window, bool isUpper) {
  // Upper and lower stock differ only in names, in the window's field and in the methods that
  // their arrows call. The window needs its transactionWindow and nextPrevButtons before this
  // runs, since both are dereferenced below.
  WarehouseList& list = Build::Spot(area, isUpper ? "Upper stock" : "Lower stock").Add<WarehouseList>();
  (isUpper ? window.shopUp : window.shopDown) = list;
  list.selectFirstItem = isUpper;
  Area heading = area.Top(kListHeading, 0.04f);

  const Area pages = heading.Right(kPagesWidth, 0);
  // The page arrows and their text hang under an object of their own, through which the list can
  // reach them as one.
  list.pager = Build::Spot(pages, "Pages");
  const Pager pager = BuildPager(pages.On(*list.pager), isUpper ? "upper wares" : "lower wares",
                                 {&list, &WarehouseList::Prev}, {&list, &WarehouseList::Next});
  list.prevButton = pager.previous;
  list.nextButton = pager.next;
  list.pageText = pager.text;

  const Area place = heading.Right(kEntriesWidth, 0);
  // These arrows hang under nextPrevButtons, which both stocks share, and not under this list.
  // Their place in the heading is therefore passed on as a size and a centre.
  const Pager entries =
      BuildPager(Area(*window.nextPrevButtons, place.Size(), place.Center()), isUpper ? "upper stock" : "lower stock",
                 {&window, isUpper ? &WarehouseWindow::PrevUp : &WarehouseWindow::PrevDown},
                 {&window, isUpper ? &WarehouseWindow::NextUp : &WarehouseWindow::NextDown});
  // By now the pages and the entries have been cut off the heading, 2.7 and 3.6 wide, so this is
  // the width without either.
  list.headingWidth = heading.Width();
  // Moved right by 1.8 and widened by 1.8 on each side, the label keeps its left edge and reaches
  // 3.6 further right, over the place of the entry arrows.
  list.shopNameText =
      Build::Label(heading.Moved({kEntriesWidth / 2, 0}).Inside({-kEntriesWidth / 2, 0}), "", {.bold = true});
  list.shopSpace = Build::Label(heading, "", {Letters::label, Tone::second});

  const std::vector<Area> slots = area.Columns(WarehouseList::kTags);
  // The frames belong to the slots and not to the tags, so a slot without a ware still shows its
  // field.
  for (const Area& slot : slots) Build::Frame(slot, FrameKind::button, FrameLook::field).Object().SetOpacity(0.45f);
  list.tagPrefab = BuildWareTag(slots.front(), *window.transactionWindow);
  // Measured from centre to centre, so it includes the gap between the columns. It takes at least
  // two of them.
  list.tagDistance = slots[1].Center().x - slots[0].Center().x;
  return entries.text;
}

// The main button and its reverse differ in look, tone and name, but make the same sound.
TransactionWindow::Button BuildDealButton(const Area& place, const std::string& arrow, bool isMain,
                                          const Press& press) {
  MUI_click_Effect& button =
      Build::Button(place, {.text = {}, .look = isMain ? FrameLook::accent : FrameLook::normal}, press);
  button.Object().SetName(isMain ? "Deal" : "Reverse deal");
  button.SoundNumClick = int(UiSound::buy);
  button.Object().Add<RepeatWhileHeld>();
  const Tone tone = isMain ? Tone::onAccent : Tone::text;
  Area inside = Area(button.Object(), place.Size()).Inside(0.16f);
  Build::Icon(inside.Left(0.48f), arrow, tone);
  // The price has to be cut off the bottom before the label in the return line is built, or the
  // two would overlap.
  Text3D& price = Build::Label(inside.Bottom(0.48f, 0), "", {Letters::label, isMain ? tone : Tone::accent});
  return {button, Build::Label(inside, "", {Letters::title, tone, true}), price};
}

// Both buttons are built in the same place, one over the other, so they are not meant to be seen
// together.
TransactionWindow::Direction BuildDirection(const Area& place, const std::string& arrow, TransactionWindow& deal) {
  return {BuildDealButton(place, arrow, true, {&deal, &TransactionWindow::DoTransaction}),
          BuildDealButton(place, arrow, false, {&deal, &TransactionWindow::DoReverseTransaction})};
}

// The tip and the chosen ware share the whole panel. The parts of the ware hang under deal.deal,
// apart from the tip, so either can be shown without the other.
void BuildDeal(const Area& area, TransactionWindow& deal) {
  const Area panel = Build::Panel(area);
  deal.tip = Build::Label(panel, "", {.tone = Tone::second, .side = Build::kMiddle});
  deal.deal = Build::Spot(panel, "Chosen ware");
  Area inside = panel.On(*deal.deal).Middle({panel.Width(), 1.5f});
  // Cut first, the down arrow lies at the outer right and the up arrow to the left of it.
  deal.downArrow = BuildDirection(inside.Right(2.6f), "window/down", deal);
  deal.upArrow = BuildDirection(inside.Right(2.6f), "window/up", deal);
  deal.wareIcon = BuildWareIcon(inside.Left(1.2f, 0.2f));
  const std::vector<Area> lines = inside.Rows(3, 0.05f);
  deal.wareName = Build::Label(lines[0], "", {.size = Letters::title, .bold = true});
  deal.wareState = Build::Label(lines[1], "", {.bold = true});
  deal.amounts = Build::Label(lines[2], "", {.tone = Tone::second});
}

// The second tone marks the heading row, which gets captions where a ware's row gets empty texts
// for its numbers. Price and stock are cut from the right with the same price width in both cases,
// so the wider caption for the stock, 1.5 instead of 0.5, ends at the same edge as the numbers
// below it.
PriceBoard::Row BuildPriceRow(Area row, const std::string& name, Tone tone, Tone priceTone) {
  const bool isHeading = tone == Tone::second;
  Text3D& price = Build::Label(row.Right(0.92f, 0.14f), isHeading ? "tUI_Price" : "",
                               {Letters::label, priceTone, !isHeading, Build::kRight});
  Text3D& stock = Build::Label(row.Right(isHeading ? 1.5f : 0.5f, 0.02f), isHeading ? "tUI_Stock" : "",
                               {Letters::label, tone, false, Build::kRight});
  return {Build::Label(row, name, {Letters::label, tone}), stock, price};
}

PriceBoard& BuildPriceBoard(const Area& area) {
  Area panel = Build::Panel(area).Inside({-0.05f, -0.18f});
  PriceBoard& board = panel.Object().Add<PriceBoard>();
  board.priceHeading = BuildPriceRow(panel.Top(0.45f, 0), "tUI_Ware", Tone::second, Tone::second).price;
  Build::Rule(panel.Top(0.02f, 0.04f));
  // What the heading and the rule have left is shared equally, one row for each ware, so a further
  // ware makes all rows lower.
  const std::vector<Area> rows = panel.Rows(int(eWare::num), 0);
  const Area marked = rows.front().Inside({-0.18f, 0});
  MeshRenderer& mark = Build::Frame(marked, FrameKind::chip, FrameLook::selected);
  // The small shift in depth keeps the mark out of the plane of its neighbours. It starts on the
  // first row.
  mark.Place().SetLocalPosition({marked.Center(), -0.002f});
  board.mark = mark.Object();
  for (size_t ware = 0; ware < rows.size(); ++ware) {
    Area row = rows[ware];
    // The enumerator's name forms both keys, for instance IconAtlas/eWare/oxygen and tWare_oxygen.
    // Renaming a ware in the code would lose its icon and its text.
    const std::string name = engine::NameOf(eWare(ware));
    Build::Icon(row.Left(0.38f), "IconAtlas/eWare/" + name);
    board.rows[ware] = BuildPriceRow(row, "tWare_" + name, Tone::text, Tone::accent);
  }
  return board;
}

// The coloured strip is cut off the top first, so the second frame and the day's text are centred
// in the rest of the leaf.
void BuildCalendarLeaf(Area leaf, DailyReward& reward) {
  Build::Frame(leaf.Top(0.3f, 0), FrameKind::chip)
      .SetMaterial(Theme::PlainMaterial(Build::ColourOf(Tone::information)));
  Build::Frame(leaf, FrameKind::chip).SetMaterial(Theme::PlainMaterial(Build::ColourOf(Tone::text)));
  reward.currentDayTexts = {Build::Label(leaf, "", {Letters::mainButton, Tone::onAccent, true, Build::kMiddle})};
}

}  // namespace

// The icon comes with a mesh and a material of its own. Both are replaced, since a material from
// WareIcons is drawn on a plain square. Oxygen merely fills the place until another ware is set.
MeshRenderer& BuildWareIcon(const Area& area) {
  MeshRenderer& icon = Build::Icon(area, "IconAtlas/eWare/oxygen");
  icon.Object().SetName("Ware");
  icon.mesh = SlicedMesh::Square();
  icon.SetMaterial(WareIcons::GetIcon(eWare::oxygen));
  return icon;
}

// The two components point at each other, and BuildStock reads the links, so they are set before
// anything is built.
void BuildTrade(BaseScreens& base) {
  const Area screen = base.EmptyPage(Door::trade);
  TransactionWindow& deal = screen.Object().Add<TransactionWindow>();
  WarehouseWindow& window = screen.Object().Add<WarehouseWindow>();
  window.transactionWindow = deal;
  deal.warehouseWindow = window;

  Area inside = Build::Window(screen, kTradeWindow, "tUI_Trade", BaseScreens::Close(screen));
  const Area credits = inside.At({1, 1}, {2.4f, 0.6f}).Moved({-0.8f, 1.07f});  // beside the cross
  Build::Credits(credits, "").Object().Add<CashCounter>();
  inside = inside.Inside({0, -0.1f});
  // The price board is left out of a narrow window, and the stocks and the deal then get its
  // width.
  if (inside.Width() > 15) window.priceBoard = BuildPriceBoard(inside.Right(kBoardWidth, 0.3f));
  inside = inside.Inside({0, -0.06f}).Moved({0, 0.06f});
  // Has to exist before either stock is built, as both hang their entry arrows under it.
  window.nextPrevButtons = Build::Spot(Area(inside.Object(), Vec2(0)), "Whose stocks");
  // The stocks take the top and the bottom, and the deal fills what remains between them.
  window.entryUp = BuildStock(inside.Top(kListHeading + kTagHeight, 0.28f), window, true);
  window.entryDown = BuildStock(inside.Bottom(kListHeading + kTagHeight, 0.16f), window, false);
  BuildDeal(inside, deal);
}

void BuildDailyPay(BaseScreens& base) {
  // The component sits on an object outside the overlay, so hiding the window does not switch it
  // off.
  DailyReward& reward = SceneObject::Create("Daily reward").Add<DailyReward>();
  const Area& tile = base.Tile(Door::dailyPay);
  reward.buttonActive = tile.Object();
  reward.textButtonValue = Build::Badge(tile, "+55" + Trl::credits_letter());

  const Area screen = base.Overlay(Door::dailyPay);
  // The screen is a local that is gone when the button is pressed, so the closure holds a
  // reference to its object instead. The reward may be captured by reference, because it lives in
  // the scene.
  Area window = Build::Window(screen, {6.5f, 5.6f}, "", {&reward, [&reward, shown = Ref<SceneObject>(screen.Object())] {
                                                           shown->SetActive(false);
                                                           reward.OnCloseDailyRewardWindow();
                                                         }});
  // The window is built with an empty title, and the search below it finds that text. It has to
  // run before the button and the other labels add texts of their own.
  reward.textRewardTitle = window.Object().GetBelow<Text3D>(engine::Search::all);
  reward.buttonClaimReward =
      Build::MainButton(window.Bottom(1.28f), {"tUI_Claim", "base/reward"}, {&reward, &DailyReward::OnClaimDailyReward})
          .Object();
  Area top = window.Top(1.14f, 0.25f);
  BuildCalendarLeaf(top.Left(1.14f, 0.45f), reward);
  reward.textRewardValue = Build::Credits(top, "", Letters::mainButton);
  reward.textRewardDescription = Build::Paragraph(window, "", {Letters::label});
}

}  // namespace game
