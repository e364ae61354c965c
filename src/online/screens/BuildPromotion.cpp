/*
 * Builds the promotion of other games as a panel on the main screen and two hidden screens, the
 * list and the details of one game. Presses made by `SwitchPromoScreens` join them, each leaving
 * one screen for another: main to list, list to details' way back, list to main. Each builder adds
 * a behaviour to a scene object and hands it the parts it makes through public fields. Layout
 * works by cutting strips off an `Area`, so the order of the cuts decides what lies where and the
 * last part gets the rest.
 */
#include "online/screens/BuildPromotion.h"

#include "core/screens/SceneFrame.h"
#include "core/services/GameConfig.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "online/screens/GamePromoScreen.h"
#include "online/screens/GamesPromoIcon.h"
#include "online/screens/GamesPromoItem.h"
#include "online/screens/GamesPromoListScreen.h"
#include "online/screens/HiddenScreen.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

// Shared by the list and the details, so the window keeps its size when one replaces the other.
constexpr Vec2 kPromoWindow{12.5f, 9.2f};

Press SwitchPromoScreens(const Area& from, const Area& to) {
  return {&from.Object(), SwitchScreens(from.Object(), to.Object())};
}

// Turns a plain object into a button: the touch area, the click effect and the press must all sit
// on the same object.
void MakePressable(SceneObject& object, Vec2 size, const Press& press) {
  parts::Touchable(object, size);
  object.Add<MUI_click_Effect>();
  press.AddTo(object);
}

GamePromoScreen& BuildPromoDetails(const Area& screen, const Press& close) {
  auto& details = screen.Object().Add<GamePromoScreen>();
  const Area area = Build::Window(screen, kPromoWindow, "", close);
  // Fetched before the list and the buttons add texts of their own below the window, so the search
  // can meet only what the window itself made.
  details.title = area.Object().GetBelow<Text3D>(engine::Search::all);
  const auto [view, content] = Build::ScrollList(area);
  details.scroller = view;
  // One screen serves every game, so a scroll position left over from the last game must not carry
  // over.
  view->resetScrollPositionOnEnable = true;
  details.description = Build::Paragraph(content, "");

  constexpr float kButton = 0.96f, kGap = 0.24f;
  constexpr Vec2 kScreenshot{8.8f, 4.95f};
  // The parent of the buttons and the screenshot. `GamePromoScreen::Arrange` moves this one object
  // to the lower edge of the description, and they follow.
  SceneObject& below = Build::Spot(content.At({0, 1}, {content.Width(), 0}), "Below");
  details.belowDescription = below;
  // The offset gives the middle of the area: lowered by half its height plus 0.24, its upper edge
  // lies 0.24 under the spot.
  Area rest(below, content.Size(), {0, -content.Height() / 2 - kGap});
  Area buttons = rest.Top(kButton, kGap);
  details.buttonInstall =
      Build::Button(buttons.Right(3.4f), {.text = "tUI_Install", .icon = "window/download", .look = FrameLook::accent},
                    {&details, &GamePromoScreen::OnInstall})
          .Object();
  details.buttonLink =
      Build::Button(buttons.Left(3.4f), {"tUI_Website", "window/link"}, {&details, &GamePromoScreen::OnLink}).Object();
  SceneObject& frame = Build::Frame(rest.Top(kScreenshot.y).Middle(kScreenshot), FrameKind::window).Object();
  frame.SetName("Screenshot");
  MakePressable(frame, kScreenshot, {&details, &GamePromoScreen::OnNextScreenshot});
  details.screenshotFrame = frame;
  details.screenshotTex = Build::Picture(Area(frame, kScreenshot), "");
  // 8.8 / 4.95 is about 1.78; `ShowScreenshot` compares each picture with it to fit it in without
  // distortion.
  details.frameAspect = kScreenshot.x / kScreenshot.y;
  return details;
}

// Makes the row that the list takes as its template. The presses name methods of the list as text,
// which the compiler does not check: a method renamed there must be renamed here too.
SceneObject& AddPromoRow(const Area& place, GamesPromoListScreen& list) {
  SceneObject& row = parts::Child(place, "Game", parts::kControlDepth);
  auto& item = row.Add<GamesPromoItem>();
  const Area whole(row, place.Size());
  // Both frames fill the whole row, one for an ordinary game and one for a new one.
  item.bkgNormal = Build::Frame(whole, FrameKind::row).Object();
  item.bkgNewGame = Build::Frame(whole, FrameKind::row, FrameLook::selected).Object();
  Area area = whole.Inside(0.16f);
  // As wide as the area is high, which makes the icon square.
  const Area icon = area.Left(area.Height(), 0.26f);
  item.icon = Build::Picture(icon, "", FrameKind::row);
  item.icon->Object().SetName("Icon");
  MakePressable(item.icon->Object(), icon.Size(), {list, "OnClickMoreInfo", 0});

  const std::vector<Area> buttons = area.Right(3, 0.2f).Rows(2, 0.08f);
  item.buttonInstall =
      Build::Button(buttons[0], {"tUI_Install", "window/download"}, {list, "OnClickInstall", 0}).Object();
  // This button and the next share the lower place and the caption, but differ in icon and press;
  // shown together they would cover each other.
  item.buttonMore = Build::Button(buttons[1], {"tUI_Details", "window/info"}, {list, "OnClickMoreInfo", 0}).Object();
  item.buttonLink = Build::Button(buttons[1], {"tUI_Details", "window/link"}, {list, "OnClickLink", 0}).Object();
  // The label for new games is cut off the right first, so that a long title cannot run into its
  // room.
  Area heading = area.Top(0.56f, 0.04f);
  item.newLabel =
      Build::Label(heading.Right(1.4f), "tUI_NewGameLabel", {Letters::row, Tone::accent, true, Build::kRight}).Object();
  item.title = Build::Label(heading, "", {Letters::title, Tone::text, true});
  item.info = Build::Paragraph(area, "", {Letters::label, Tone::second});
  return row;
}

void AddPromoNewsletter(const Area& area, GamesPromoListScreen& list) {
  SceneObject& row = Build::Spot(area, "Newsletter");
  list.newsletterRow = row;
  list.newsletterCheckbox = Build::Check(Area(row, area.Size()).Left(5), "tUI_Newsletter");
  list.newsletterCheckbox->onSwitched.Add(&list, &GamesPromoListScreen::OnChangedSignToNewsletterCheckbox);
  // Placed on `area` and not in the row, so it can be seen while `newsletterRow` is hidden.
  list.newsletterCheckboxDisabled =
      Build::Label(area, "tUI_NewsletterDisabled", {Letters::label, Tone::information}).Object();
}

void BuildPromoList(const Area& screen, GamePromoScreen& details, const Press& close) {
  constexpr float kRow = 2.24f;
  auto& list = screen.Object().Add<GamesPromoListScreen>();
  list.gameScreen = details;
  Area area = Build::Window(screen, kPromoWindow, "tUI_MoreGames", close);
  AddPromoNewsletter(area.Bottom(0.9f, 0.06f), list);

  // Holds both texts, which lie on the same spot, so hiding this one object clears them together.
  list.initializingInfo = Build::Spot(area, "Waiting");
  const Area words(*list.initializingInfo, {area.Width(), 1.2f});
  list.waitingText = Build::Paragraph(words, "tUI_Loading", {.side = Build::kMiddle}).Object();
  list.failedText = Build::Paragraph(words, "tCloudServerCantBeReached", {.side = Build::kMiddle}).Object();

  auto [view, rows] = Build::ScrollList(area);
  list.scroller = view->Object();
  list.itemTemplate = AddPromoRow(rows.Top(kRow), list);
  // An empty mark. The first `Top` has already taken the template's strip, so this one lies a full
  // step further down and the distance between the two is the step from row to row.
  list.itemTemplateNextPos = Build::Spot(rows.Top(kRow), "Second game");
}

SceneObject& AddPromoPanel(const Area& place, const Press& open) {
  SceneObject& object = parts::Child(place, "Other games", parts::kControlDepth);
  auto& panel = object.Add<GamesPromoIcon>();
  MakePressable(object, place.Size(), open);
  const Area whole(object, place.Size());
  panel.bkgNormal = Build::Frame(whole, FrameKind::button).Object();
  panel.bkgNewGame = Build::Frame(whole, FrameKind::button, FrameLook::selected).Object();
  // A child of the frame for new games, so it is hidden along with it. It hangs below the panel:
  // the middle is 0.28 under the edge and the label 0.44 high, which leaves a gap of 0.06.
  const Area under = Area(*panel.bkgNewGame, {place.Width(), 0.44f}).Moved({0, -place.Height() / 2 - 0.28f});
  panel.textNewGame = Build::Label(under, "", {Letters::label, Tone::accent, true, Build::kMiddle, true});

  Area area = whole.Inside(0.12f);
  const Area dots = area.Top(0.22f, 0.08f);
  panel.pointMaterialNormal = Theme::PlainMaterial(Theme::Get().colours.canBeAdded);
  panel.pointMaterialSelected = Theme::PlainMaterial(Build::ColourOf(Tone::text));
  panel.pointMaterialNewGame = Theme::PlainMaterial(Build::ColourOf(Tone::accent));
  panel.point0 = parts::Child(dots.Moved({0.22f, 0}), "Dot", parts::kIconDepth);
  parts::Show(*panel.point0, SlicedMesh::Frame(Vec2(0.1f)), panel.pointMaterialNormal);
  // Has no mesh of its own and only marks the middle; `point0` is the drawn dot, 0.22 to the right
  // of it.
  panel.point1 = parts::Child(dots, "Middle of the dots", parts::kIconDepth);

  Build::Label(area.Bottom(0.42f, 0.06f), "tUI_MoreGames", {Letters::label, Tone::text, true, Build::kMiddle});
  panel.objectsUnderIcon = {Build::Icon(area.Middle(Vec2(0.9f)), "window/gamepad").Object()};
  panel.iconGame = Build::Picture(area.Middle(Vec2(area.Height())), "", FrameKind::row);
  return object;
}

}  // namespace

void BuildPromotion(Camera& camera, const Area& mainScreen) {
  const Area list = HiddenScreen(camera, "More games"), details = HiddenScreen(camera, "Other game");
  // The details are built as an argument, thus before the list's own parts, because the list
  // stores a reference to them.
  BuildPromoList(list, BuildPromoDetails(details, SwitchPromoScreens(details, list)),
                 SwitchPromoScreens(list, mainScreen));

  const Area corner = mainScreen.Inside({0.5f, 0.1f}).At({1, 1}, {2.3f, 2.4f});
  SceneObject& panel = AddPromoPanel(corner, SwitchPromoScreens(mainScreen, list));
  const Callback<> offer(
      &panel, [&panel] { panel.SetActive(!GameConfig::GetConfigValue(GamesPromoConfig::kFileKey).empty()); });
  // Run once now for values that are already there, and registered for those still to be
  // downloaded; the panel shows only while the value under `kFileKey` is not empty.
  offer();
  GameConfig::RegisterConfigValuesDownloadedCallback(offer);
}

}  // namespace game
