/*
 * Lays out the station page and wires its behaviours together; these fill in the figures later.
 * The left column holds the module lists, the middle the detail window that a list row opens, and
 * the right column the overview, with the transport lines and the buy button below it. Left,
 * Right, Top and Bottom cut a strip off the area they are called on, so the order of the calls
 * decides where things land. A module row is built once, as a hidden template for its list to
 * copy.
 */
#include "economy/screens/station/BuildStation.h"

#include "core/screens/BaseWindow.h"
#include "economy/screens/base/HangarParts.h"
#include "economy/screens/station/BuyStationButton.h"
#include "economy/screens/station/ModuleTag.h"
#include "economy/screens/station/StationInfoButton.h"
#include "economy/screens/station/StationModuleWindow.h"
#include "economy/screens/station/StationName.h"
#include "economy/screens/station/StationOverviewWindow.h"
#include "economy/screens/station/TransportLineTag.h"
#include "economy/screens/station/TransportLinesWindow.h"
#include "economy/screens/trade/BuildTrade.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "scenery/behaviours/adapting/DeleteOnNonPlayerStation.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/windows/FadeInWindow.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

// The row and line heights serve twice: they cut the strips, and they give the offsets by which
// copied rows and the description are moved later. Both uses must keep the same numbers, or things
// overlap.
constexpr float kModuleRow = 1.28f, kLineRow = 1.85f, kRowGap = 0.12f;
constexpr float kWareLine = 0.68f, kChainHeading = 0.42f, kWareIcon = 0.54f;

// An area on an object of its own, which can be hidden with all that is built there.
Area OwnSpot(const Area& area, std::string_view name) {
  return area.On(Build::Spot(area, name));
}

// Adds its number to tag.texts, so the order of the calls fixes the index under which
// ModuleTag::Setup finds it. Sign, icon and number share one spot and are hidden with it. The
// success tone, used for the output, also brings a credits icon in the ware icon's place.
Renderer& BuildChainLink(Area place, const std::string& sign, Tone tone, ModuleTag& tag) {
  Area link = OwnSpot(place, "Link");
  if (!sign.empty()) Build::Icon(link.Left(0.55f, 0.05f).Middle(Vec2(0.3f)), sign, Tone::second);
  const Area icon = link.Left(kWareIcon, 0.06f);
  tag.texts.emplace_back(Build::Label(link, "", {Letters::label, tone, true}));
  if (tone == Tone::success) tag.creditsIcon = Build::Icon(icon.Inside(0.06f), "base/credits", Tone::accent).Object();
  return BuildWareIcon(icon);
}

// The name must enter texts first, then input, input and output, since Setup writes to texts[0] to
// texts[3] by position.
ModuleTag& BuildModuleTag(const Area& place) {
  SceneObject& row = Build::Row(place, {}, {}).Object();
  ModuleTag& tag = row.Add<ModuleTag>();
  tag.infoButton = row.Add<StationInfoButton>();
  Area inside = Area(row, place.Size()).Inside({0.24f, 0.08f});
  Build::Icon(inside.Right(0.3f, 0), "window/next", Tone::second);
  tag.texts = {Build::Label(inside.Top(0.5f, 0), "", {.bold = true})};
  tag.icon1 = BuildChainLink(inside.Left(0.9f, 0), "", Tone::text, tag);
  tag.icon2 = BuildChainLink(inside.Left(1.5f, 0), "window/plus", Tone::text, tag);
  tag.icon3 = BuildChainLink(inside, "window/next", Tone::success, tag);
  row.SetActive(false);
  return tag;
}

StationModuleWindow::WareLine BuildWareLine(const Area& place) {
  Area line = OwnSpot(place, "Ware line");
  MeshRenderer& icon = BuildWareIcon(line.Left(0.6f, 0.2f));
  Build::Label(line.Right(1), "tTimeValue_perHalfDay", {Letters::label, Tone::second, false, Build::kRight});
  return {line.Object(), icon, Build::Label(line, "")};
}

// The heading has its own spot so that PrintChain can hide the one for the inputs when a module
// needs none.
SceneObject& BuildChainHeading(const Area& place, const std::string& text, Tone tone) {
  const Area heading = OwnSpot(place, "Heading");
  Build::Heading(heading, text);
  heading.Object().GetBelow<Text3D>(engine::Search::all)->SetColor(Build::ColourOf(tone));
  return heading.Object();
}

// The price field is cut off before the caption is made, so the caption is centred in the space
// left of it. PrintStock fills in the price.
void BuildConstructButton(const Area& place, StationModuleWindow& window) {
  SceneObject& button = Build::MainButton(place, {}, {&window, &StationModuleWindow::Build}).Object();
  button.SetName("Build module");
  Area inside = Area(button, place.Size()).Inside(0.17f);
  Area price = OwnSpot(inside.Right(2.55f, 0.05f), "Price");
  Build::Label(inside, "tUI_Build", {Letters::title, Tone::onAccent, true, Build::kMiddle});
  Build::Frame(price, FrameKind::row, FrameLook::field);
  price = price.Inside({0.1f, 0.07f});
  Build::Icon(price.Left(0.55f, 0.08f), "IconAtlas/eWare/ship_parts");
  window.priceText = Build::Label(price.Top(0.42f, 0), "", {.tone = Tone::accent, .bold = true});
  Build::Label(price, "tWare_ship_parts", {Letters::label, Tone::second});
}

// Stays hidden until a row's StationInfoButton shows it and calls Setup. The build button and the
// stock line are cut from the bottom first; the chain then fills the panel from the top, and the
// description gets what remains.
StationModuleWindow& BuildModuleWindow(const Area& place, bool isVeiled, bool construct) {
  const Area own = OwnSpot(place, construct ? "Module to build" : "Module");
  own.Object().Place().SetLocalPosition({place.Center(), -1});
  own.Object().SetActive(false);
  own.Object().Add<FadeInWindow>();
  StationModuleWindow& window = own.Object().Add<StationModuleWindow>();
  if (isVeiled) Build::Veil(own);

  Area panel = Build::Panel(own, FrameLook::dense);
  Area strip = panel.Top(0.65f, 0).Inside({-0.3f, -0.15f}).Moved({0, 0.15f});
  Build::CloseButton(strip.Right(1.1f, 0), BaseScreens::Close(own)).Object().SetName("Close module");
  window.mName = Build::Title(strip, "");
  Build::Rule(panel.Top(0.02f));
  panel = panel.Inside({0.1f, 0});
  if (construct) {
    BuildConstructButton(panel.Bottom(1.28f, 0.06f), window);
    window.stockText = Build::Label(panel.Bottom(0.4f, 0), "", {Letters::label, Tone::second, false, Build::kRight});
  }

  BuildChainHeading(panel.Top(kChainHeading, 0), "tCurrentProduction", Tone::success);
  const Area output = panel.Top(kWareLine, 0.05f);
  window.output = BuildWareLine(output);
  // Left would shorten the area, so it is called on a copy, and the credits icon lands where the
  // ware line has its own icon.
  window.creditsIcon = Build::Icon(Area(output).Left(0.6f).Inside(0.07f), "base/credits", Tone::accent).Object();
  window.usage = BuildChainHeading(panel.Top(kChainHeading, 0), "tComponentUsage", Tone::danger);
  // Braces evaluate from left to right, so the first input gets the upper strip.
  window.inputs = {BuildWareLine(panel.Top(kWareLine, 0)), BuildWareLine(panel.Top(kWareLine))};
  window.descr = Build::Paragraph(panel, "");
  // The paragraph is built below both inputs, and the index is the number of inputs shown. With
  // two it stays there, with one it rises by a line of 0.68, and with none by two lines and the
  // hidden heading: 2 * 0.68 + 0.42 = 1.78.
  const Vec3 lowest = window.descr->Place().LocalPosition();
  window.descrPlaces = {lowest + Vec3(0, 2 * kWareLine + kChainHeading, 0), lowest + Vec3(0, kWareLine, 0), lowest};
  return window;
}

// List and detail window refer to each other: the list hides the window when it is disabled, and
// the window has the list mark the opened row. A row of 1.28 and a gap of 0.12 make offsetY -1.4,
// so the third row lies 2.8 below the first.
StationOverviewWindow& BuildModuleList(const Area& place, StationModuleWindow& details, bool construct) {
  const Area own = OwnSpot(place, construct ? "Modules to build" : "Built modules");
  own.Object().SetActive(!construct);
  StationOverviewWindow& list = own.Object().Add<StationOverviewWindow>();
  ModuleTag& tag = BuildModuleTag(Build::ScrollList(own).content.Top(kModuleRow));
  tag.infoButton->windowToOpen = details.Object();
  list.construct = construct;
  list.tagTemplate = tag.Object();
  list.offsetY = -(kModuleRow + kRowGap);
  list.details = details.Object();
  details.list = list;
  return list;
}

// Both lists take the same panel area, so only one may be active at a time. Where nothing can be
// built, a plain heading replaces the tabs and there is no second list.
StationOverviewWindow& BuildModules(const Area& column, const Area& middle, bool isNarrow) {
  Area panel = Build::Panel(column).Inside(-0.1f);
  const Area tabs = panel.Top(0.92f, 0.16f);
  StationOverviewWindow& built = BuildModuleList(panel, BuildModuleWindow(middle, isNarrow, false), false);
  if (!DeleteOnNonPlayerStation::IsCurrentPlayerStationWithBuildableModules()) {
    Build::Heading(tabs.Inside({0.1f, 0}), "tUI_Modules");
    return built;
  }
  StationOverviewWindow& offered = BuildModuleList(panel, BuildModuleWindow(middle, isNarrow, true), true);
  // The captures outlive this function because built and offered refer to the list behaviours
  // themselves. Switching a list off runs its OnDisable, which closes its detail window too.
  Build::Tabs(tabs, {"tUI_Modules", "tUI_Build"}, {&built, [&built, &offered](int tab) {
                                                     built.Object().SetActive(tab == 0);
                                                     offered.Object().SetActive(tab == 1);
                                                   }});
  return built;
}

// Farewell and facts share one strip; PrintOverview shows one or the other, depending on whether
// the docked fleet is still found.
StationOverviewWindow::Overview BuildOverview(const Area& place) {
  Area panel = Build::Panel(place, FrameLook::dense).Inside({0, -0.15f});
  Area top = panel.Top(0.62f, 0.05f);
  Build::Icon(top.Left(0.48f, 0.18f), "base/station", Tone::accent);
  Text3D& kind = Build::Label(top.Right(1.25f, 0.05f), "", {Letters::label, Tone::second, false, Build::kRight});
  Build::Label(top, "", {.size = Letters::title, .bold = true}).Object().Add<StationName>().type = kind;
  Build::Rule(panel.Top(0.02f, 0.08f));

  const Area upper = panel.Top(0.9f, 0.02f), farewell = OwnSpot(upper, "Farewell");
  Build::Paragraph(farewell, "tUI_DockLeft");
  farewell.Object().SetActive(false);
  Area facts = OwnSpot(upper, "Facts");
  const auto entry = [&facts](const char* caption, Tone tone) -> Text3D& {
    Area line = facts.Top(0.44f, 0.02f);
    Build::Label(line.Left(1.7f), caption, {Letters::label, Tone::second});
    return Build::Label(line, "", {.tone = tone});
  };
  SceneObject& captions = facts.Object();
  // These are evaluated in order, so the faction line is cut above the population line.
  return {captions, farewell.Object(), entry("tFaction", Tone::text), entry("tPopulation", Tone::accent),
          Build::Paragraph(panel, "", {Letters::label})};
}

SceneObject& BuildLineTag(const Area& place) {
  Area row = OwnSpot(place, "Transport line");
  TransportLineTag& tag = row.Object().Add<TransportLineTag>();
  tag.toggle = Build::Check(row, "", CheckForm::toggle);
  tag.toggle->Object().SetName("Line switch");
  Press(tag, "Activate").Bind(*tag.toggle);
  row = row.Inside({0.16f, 0.08f});
  tag.button = Build::Label(row.Right(1.5f, 0.02f).Moved({0.06f, 0}).Bottom(0.5f), "",
                            {Letters::label, Tone::second, true, Build::kMiddle});
  tag.description = Build::Paragraph(row, "", {Letters::label, Tone::second});
  row.Object().SetActive(false);
  return row.Object();
}

SceneObject& BuildTransportLines(const Area& place) {
  Area panel = Build::Panel(place).Inside({-0.1f, -0.18f});
  panel.Object().Add<DeleteOnNonPlayerStation>();
  TransportLinesWindow& window = panel.Object().Add<TransportLinesWindow>();
  Area top = panel.Top(0.62f, 0.05f).Inside({0.1f, 0});
  Build::Icon(top.Left(0.42f, 0.2f), "base/transport_line", Tone::second);
  Build::Label(top, "tUI_TransportLines", {.bold = true});
  Build::Rule(panel.Top(0.02f).Inside({0.1f, 0}));
  window.overview = Build::Paragraph(panel.Inside(0.1f), "tUI_NoTransportLines", {.tone = Tone::second}).Object();
  window.tagPrefab = BuildLineTag(Build::ScrollList(panel).content.Top(kLineRow));
  window.offsetY = -(kLineRow + kRowGap);
  return panel.Object();
}

}  // namespace

void BuildStation(BaseScreens& base) {
  Area page = base.Page(Door::station, "tStation");
  page.Object().Get<BaseWindow>()->lockCamera = true;  // a drag here is meant for a list
  const Area left = page.Left(BaseScreens::kColumn);
  Area right = page.Right(BaseScreens::kColumn);
  StationOverviewWindow& built =
      BuildModules(left, page.Middle({BaseScreens::kColumn, page.Height()}), base.IsNarrow());
  built.overview = BuildOverview(right.Top(3.4f));
  SceneObject& lines = BuildTransportLines(right);
  // BuildTransportLines cut nothing from right, so the button lies over the top of that panel.
  // BuyStationButton::OnStart then removes the panel if the station is for sale, and otherwise the
  // button.
  const auto [button, price] = hangar::BuildPricedButton(
      right.Top(1.35f), {"tUI_BuyStation", "base/station", "", FrameLook::accent}, {}, Letters::title);
  BuyStationButton& buy = button->Add<BuyStationButton>();
  buy.hideFrame = lines;
  buy.priceText = price;
}

}  // namespace game
