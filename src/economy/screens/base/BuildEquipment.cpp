// The screens of weapons and ammunition, and of buying and selling ships.
#include "economy/hangar/AmmoShop.h"
#include "economy/hangar/LoadPlayerShipOnEnable.h"
#include "economy/hangar/MissileTag.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/base/BuildHangar.h"
#include "economy/screens/base/HangarParts.h"
#include "economy/screens/hangar/CannonTag.h"
#include "economy/screens/hangar/CannonToMountTag.h"
#include "economy/screens/hangar/SellCurrentShip.h"
#include "economy/screens/hangar/ShipShopButton.h"
#include "economy/screens/hangar/ShipsPage.h"
#include "economy/screens/hangar/ShipsShopWindow.h"
#include "economy/screens/hangar/WeaponTagBuilder.h"
#include "economy/screens/hangar/WeaponToMountTagBuilder.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/elements/RadioGroup.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

// Together with the gap between two cards this makes a step of 1.5 from one card to the next.
constexpr float kCardHeight = 1.5f - CardList::kBetweenCards;
constexpr Vec2 kCardButton{1.68f, 0.9f};
constexpr float kShopColumn = 4.48f, kSideWindowWidth = 6.4f, kScrollBarRoom = 0.36f;

// What all cards show: an icon, a name and a second line beside the button, and the damage below all that.
struct CardFace {
  Ref<MeshRenderer> icon;
  Ref<Text3D> name, second, damage;
  // Without a button this is the whole upper part of the card, under the words, and not a place
  // kept free.
  Area button;
};

// Cuts the card piece by piece, and the order decides the layout: the border, the damage line
// below, the button at the right, then the icon at the left and the name on top. The second line
// gets what remains. The texts start empty, to be filled by the tag that takes them over.
CardFace BuildCardFace(Area card, const std::string& icon, const Press& explain, bool hasButton = true) {
  card = card.Inside(0.07f);
  const Area whole = card;
  // Cut before the button, so the damage line runs under the button too, across the card's full
  // width.
  const Area lastLine = card.Bottom(0.34f, 0).Inside({0.16f, 0});
  const Area button = hasButton ? card.Right(kCardButton.x, 0.08f) : card;
  Area words = card;
  // With nothing to explain, the words stay a plain area that takes no touch.
  if (!explain.IsNothing()) {
    words = hangar::BuildTouchArea(card, "About the weapon", explain);
    parts::SelectAs(words.Object(), card, whole);  // the pad's frame leaves no line of it out
  }
  MeshRenderer& picture = Build::Icon(words.Left(0.82f, 0).Middle(Vec2(0.56f)), icon);
  Text3D& name = Build::Label(words.Top(0.5f, 0), "", {Letters::row, Tone::text, true});
  return {picture, name, Build::Label(words, "", {Letters::label}),
          Build::Label(lastLine, "", {Letters::label, Tone::second}), button};
}

// Makes the single card that the callers hand to their list builder as its template. It sits at
// the top of a scroll list, on a child object of its own, so the tag and all its parts hang on one
// object.
Area BuildCardIn(const Area& window) {
  const Build::List list = Build::ScrollList(window);
  list.view->resetScrollPositionOnEnable = true;
  const Area place = Area(list.content).Top(kCardHeight);
  return {parts::Child(place, "Card", parts::kControlDepth), place.Size()};
}

// What a side window gives its builder: the object to open, the close button for the tag or the
// shop to know, and the room left for the list.
struct SideWindow {
  SceneObject& object;  // hidden
  SceneObject& closeButton;
  Area content;
};

// Builds a titled window that starts hidden. The close button is cut from the strip first, and the
// title then gets the rest of it.
SideWindow BuildSideWindow(const Area& column, const std::string& title) {
  Area window = Build::Panel(column, FrameLook::dense).Inside(-parts::Distances().sidePanel);
  window.Object().SetActive(false);
  window.Object().SetName(title + " window");
  Area strip = window.Top(parts::Sizes().windowTitle);
  Build::Rule(strip.At({0, -1}, {strip.Width() - 0.6f, 0}));
  SceneObject& close = Build::CloseButton(strip.Right(1.1f, 0), BaseScreens::Close(window)).Object();
  close.Place().SetLocalPosition(close.Place().LocalPosition() - Vec3(0, 0, 0.1f));  // the back key is its, first
  Build::Title(strip, title);
  // Called just to cut a margin of 0.1 off the lower end; the strip it returns isn't needed.
  window.Bottom(0.1f, 0);
  return {window.Object(), close, window.Inside({0.12f, 0})};
}

// Builds the window that lists weapons for a mount. One card is laid out and its parts are given
// to a CannonToMountTag, which WeaponToMountTagBuilder then takes as its template. The window is
// returned hidden, for the weapon cards to open.
SceneObject& BuildMountWindow(const Area& column) {
  const SideWindow window = BuildSideWindow(column, "tUI_Mount");
  const Area card = BuildCardIn(window.content);
  auto& tag = card.Object().Add<CannonToMountTag>();
  tag.frame = Build::Frame(card, FrameKind::row);
  const CardFace face = BuildCardFace(card, "eCannonType/gun", {tag, "UpdateInfoWindow"});
  tag.icon = face.icon;
  tag.textName = face.name;
  tag.textAmount = face.second;
  tag.textDamage = face.damage;
  const auto mount = hangar::BuildPricedButton(face.button, {"tUI_Mount"}, {tag, "MountCannon"});
  hangar::SetSound(mount, UiSound::install);
  tag.mountButton = mount.button;
  tag.mountPrice = mount.price;
  // The mark lies in the same place as the mount button and its price. The tag holds a reference
  // to each, as they would cover one another if shown together.
  tag.textMounted = Build::Spot(face.button, "Mounted");
  Area mounted(*tag.textMounted, face.button.Size());
  Build::Label(mounted.Bottom(0.4f, 0), "tUI_Mounted", {Letters::label, Tone::success, true, Build::kMiddle});
  Build::Icon(mounted.Middle(Vec2(0.4f)), "window/check", Tone::success);
  tag.closeButton = window.closeButton;

  auto& list = window.object.Add<WeaponToMountTagBuilder>();
  list.tagTemplate = tag;
  list.thisWindow = window.object;
  return window.object;
}

// Same pattern as the mount window, with MissileTag as the card and AmmoShop as the owner of the
// template. These cards have no explanation, so of a card just the load button takes a press.
SceneObject& BuildAmmoWindow(const Area& column) {
  const SideWindow window = BuildSideWindow(column, "tUI_Ammunition");
  const Area card = BuildCardIn(window.content);
  auto& tag = card.Object().Add<MissileTag>();
  tag.frame = Build::Frame(card, FrameKind::row);
  const CardFace face = BuildCardFace(card, "eMissile/torpedo", {});
  tag.icon = face.icon;
  tag.textName = face.name;
  tag.textDescription = face.second;
  tag.textDescription->format.color = Build::ColourOf(Tone::information);
  tag.textDamage = face.damage;
  const auto load = hangar::BuildPricedButton(face.button, {"tUI_Load"}, {tag, "Reload"});
  hangar::SetSound(load, UiSound::buy);
  tag.reloadButton = load.button;
  tag.reloadPrice = load.price;

  auto& shop = window.object.Add<AmmoShop>();
  shop.tagTemplate = tag;
  shop.closeButton = window.closeButton;
  return window.object;
}

// The button is built without a caption and carries the text as a label of its own, inset by 0.1.
// The text's key also serves as the object's name, since an empty caption gives it none.
SceneObject& BuildCardButton(const Area& place, const std::string& text, const Press& press) {
  SceneObject& button = Build::Button(place, {}, press).Object();
  button.SetName(text);
  Build::Label(Area(button, place.Size()).Inside(0.1f), text, {Letters::row, Tone::text, true, Build::kMiddle});
  return button;
}

// Lays out the line that names the mount. In the short version the change button is left out and
// the text takes its room, so tag.shortVersion must be set before this runs.
void BuildMountLine(CannonTag& tag, const Area& place) {
  tag.mountLine = Build::Spot(place, "Mount");
  Area line = Area(*tag.mountLine, place.Size()).Inside({0.07f, 0}).Bottom(kCardButton.y).Moved({0, -0.01f});
  if (!tag.shortVersion)
    tag.changeButton = BuildCardButton(line.Right(kCardButton.x, 0.04f), "tChangeCTA", {tag, "ChangeCannon"});
  // Made after the change button is cut off, so that a touch on the button doesn't count as one on
  // the mount's text.
  line = hangar::BuildTouchArea(line, "About the mount", {tag, "UpdateInfoWindow"});
  Build::Icon(line.Left(0.82f, 0).Middle(Vec2(0.48f)), "base/equip", Tone::second);
  tag.textHardPoint = Build::Label(line, "", {Letters::row, Tone::second});
}

void BuildWeaponPart(CannonTag& tag, const Area& place) {
  tag.weaponPart = Build::Spot(place, "Weapon");
  const Area part(*tag.weaponPart, place.Size());
  // The short version asks for a face without a button, which leaves the words the card's full
  // width. For that reason the load button below is built under the same condition.
  const CardFace face = BuildCardFace(part, "eCannonType/gun", {tag, "UpdateInfoWindow"}, !tag.shortVersion);
  tag.icon = face.icon;
  tag.textName = face.name;
  tag.textAmount = face.second;
  tag.textDamage = face.damage;
  tag.warningSign =
      Build::Icon(part.Inside({0.25f, 0.08f}).At({1, -1}, Vec2(0.3f)), "window/warning", Tone::accent).Object();
  if (!tag.shortVersion) tag.reloadButton = BuildCardButton(face.button, "tUI_Load", {tag, "LoadAmmo"});
}

// Puts an object of its own over the whole line. Both tabs of the ship shop are made from one line
// this way, so they share the place and each can be shown or hidden as a whole.
Area BuildTab(const Area& line, std::string_view name) {
  return line.On(parts::Child(line, name, 0));
}

void BuildOffers(const Area& line, const Area& pager, const Area& button, ShipsShopWindow& shop) {
  const hangar::Pager texts =
      hangar::BuildPager(pager, {&shop, &ShipsShopWindow::ShowPrevShip}, {&shop, &ShipsShopWindow::ShowNextShip});
  shop.textShipName = texts.name;
  shop.textShipDetails = texts.details;
  // The line is the tab's own object here, so its parent is the page that holds both tabs.
  shop.ourWindow = line.Object().Parent();
  const auto buy = hangar::BuildPricedButton(button, {"tBuy_CTA", "base/ship_shop", "", FrameLook::accent},
                                             {&shop, &ShipsShopWindow::Buy}, Letters::mainButton);
  ControllerSelectionWindow::StartOn(*buy.button->Get<MUI_click_Effect>());
  shop.textPrice = buy.price;
}

struct LowerLine {
  Area pager, button;
};

// Shares the lower line between a pager and a main button at the right. On a narrow screen the
// pager simply starts at the left edge.
LowerLine Divide(Area line, bool isNarrow) {
  const Area button = line.Right(kShopColumn);
  if (isNarrow) return {line.Left(7.54f), button};
  line.Left(kShopColumn);
  return {line.Middle({std::min(line.Width(), 7.54f), line.Height()}), button};
}

// With nothing on offer the first tab is faint, and says so.
void BuildShopTabs(ShipsPage& page, const Area& place) {
  page.tabs = Build::Tabs(place, {"tUI_ShipShop", "tUI_SellShip"}, {&page, &ShipsPage::ShowTab});
  const Press refusal(&page, [] { Dialogue::Refuse("tD_NoShipsForSale"); });
  auto& choice = page.Object().Add<ShipShopButton>();
  // Child 0 is the first tab, so the tabs must be built before this. The faint button is laid over
  // the same half of the place, and ShipShopButton gets both to choose from.
  choice.button = page.tabs->Object().Child(0);
  choice.buttonDisabled = Build::Button(place.Columns(2)[0], {"tUI_ShipShop"}, refusal).Object();
  // Faint but still a working button, as its press is what gives the refusal.
  choice.buttonDisabled->SetOpacity(Theme::Get().motion.disabledOpacity);
}

}  // namespace

// Builds the list of the shown ship's weapons. Without a mount window it makes the short version,
// with no buttons to change or load, as the ship shop uses it. With both windows it makes the full
// one for the equipment page.
void hangar::BuildWeaponList(const Area& area, SceneObject* mountWindow, SceneObject* ammoWindow) {
  const Build::List list = BuildOpenList(area);
  // A strip of no height: its width and the upper edge of the list are all that is needed from it.
  const Area top = Area(list.content).Top(0);
  SceneObject& card = parts::Child(top, "Card", parts::kControlDepth);
  // An area that hangs down from the card's origin. A height of 1.4 puts its middle at -0.7, so
  // its upper edge stays at 0 for any height.
  const auto below = [&](float height) { return Area(card, {top.Width(), height}, {0, -height / 2}); };
  auto& tag = card.Add<CannonTag>();
  // Must be set before the mount line and the weapon part are built, as both read it to decide on
  // their buttons.
  tag.shortVersion = !mountWindow;
  tag.width = top.Width();
  tag.mountWindow = mountWindow;
  tag.ammoWindow = ammoWindow;
  tag.frame = Build::Frame(below(kCardHeight), FrameKind::row);
  BuildMountLine(tag, below(CannonTag::hardpointExtaLineHeight));
  BuildWeaponPart(tag, below(kCardHeight));
  list.view->Object().Add<WeaponTagBuilder>().tagTemplate = tag;
}

void BuildEquipment(BaseScreens& base) {
  Area page = base.Page(Door::equip, "tUI_Equip");
  const Area right = page.Right(kSideWindowWidth);
  // Wider than the column by the room for the scroll bar. The pager below it is trimmed back to
  // the plain column.
  Area left = page.Left(BaseScreens::kColumn + kScrollBarRoom);
  BuildShipPager(left.Bottom(1.1f).Left(BaseScreens::kColumn));
  SceneObject& mounts = BuildMountWindow(right);
  // Both side windows fill the same place at the right. They can share it because each starts
  // hidden and is opened from a weapon card.
  hangar::BuildWeaponList(left, &mounts, &BuildAmmoWindow(right));
}

void BuildShipShop(BaseScreens& base, PlayerShipsInBase& ships) {
  Area screen = base.EmptyPage(Door::ships);
  auto& page = screen.Object().Add<ShipsPage>();
  Area topLine = screen.Top(BaseScreens::kTopLine, BaseScreens::kBelowTopLine);
  base.BuildWayBack(topLine);
  BuildShopTabs(page, topLine.Left(8));
  // Cut before the two side columns, so that they end above this line and the line spans the full
  // width.
  const Area line = screen.Bottom(1.35f);
  hangar::BuildWeaponList(screen.Left(kShopColumn + kScrollBarRoom));
  hangar::BuildValues(screen.Right(kShopColumn).Top(4.98f));

  const Area offers = BuildTab(line, "Offers");
  page.offers = offers.Object();
  auto& shop = page.offers->Add<ShipsShopWindow>();
  shop.playerPlanes = ships;
  shop.backToWindow = base.Hangar().Object();
  const LowerLine buying = Divide(offers, base.IsNarrow());
  BuildOffers(offers, buying.pager, buying.button, shop);

  const Area sale = BuildTab(line, "Sale");
  page.sale = sale.Object();
  // Sits on the sale tab and not on the page, so it acts when that tab is enabled, and the offers
  // don't set it off.
  page.sale->Add<LoadPlayerShipOnEnable>();
  const LowerLine selling = Divide(sale, base.IsNarrow());
  BuildShipPager(selling.pager);
  // The button gets an empty press, as the selling is left to the SellCurrentShip added to it
  // below.
  const auto [button, price] = hangar::BuildPricedButton(
      selling.button, {"tSell_CTA", "base/sell_ship", "", FrameLook::danger}, {}, Letters::mainButton);
  auto& sell = button->Add<SellCurrentShip>();
  sell.playerPlanes = ships;
  sell.priceText = price;
  sell.ourWindow = screen.Object();
  sell.windowAfterSell = base.Hangar().Object();
}

}  // namespace game
