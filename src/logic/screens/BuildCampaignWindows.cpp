/*
 * Builds the campaign list and the details window as two inactive screens of the menu and links
 * them with the community, leaderboard and rating windows. The layout works by cutting strips off
 * an area: each call takes its part away and leaves the rest for the next, so the order of the
 * calls decides where things stand. The windows get references to their buttons and labels here
 * and later fill, show or hide them by themselves.
 */
#include "logic/screens/BuildCampaignWindows.h"

#include "core/screens/MainMenu.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/screens/CampaignDetails.h"
#include "logic/screens/CampaignList.h"
#include "online/screens/BuildCommunity.h"
#include "online/screens/WindowCommunity.h"
#include "online/screens/WindowCommunityRate.h"
#include "online/screens/WindowLeaderboard.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/elements/RadioGroup.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

constexpr float kButton = 0.96f, kRow = 1.13f;

void BuildList(const Area& screen, CampaignList& list, SceneObject& menu) {
  // The menu is held by a Ref and tested at the click, as the window may outlive it.
  const Press close(&list, [&list, menu = Ref<SceneObject>(menu)] {
    list.Hide();
    if (menu) menu->SetActive(true);
  });
  Area area = Build::Window(screen, {11.4f, 8.2f}, "tUI_Campaigns", close);
  const Area strip = area.Bottom(kButton, 0.3f);
  // Both buttons stand on one object, so that CampaignList::OnCreate can hide them with a single
  // call.
  list.hideIfNoSocial = Build::Spot(strip, "Social");
  const std::vector<Area> ways = Area(*list.hideIfNoSocial, strip.Size()).Columns(2);
  Build::Button(ways[0], {"tUI_Workshop", "window/edit"}, {&list, &CampaignList::OnClickLevelEditor});
  Build::Button(ways[1], {"tUI_Community", "window/download"}, {&list, &CampaignList::OnClickSocialCampaigns});

  Build::List rows = Build::ScrollList(area);
  list.scroll = *rows.view;
  // Once the strip with the two buttons is hidden, the list may grow by the height of those
  // buttons.
  list.scrollSizeIfNoSocial = area.Height() + kButton;
  SceneObject& container = *rows.view->container;
  container.Add<UI::RadioGroup>();

  const Area place = rows.content.Top(kRow);
  WindowItem& item = Build::Row(place, {"Campaign", "window/campaigns", "", "Tagline"}, {list, "Choose", ""});
  item.Object().Add<UI::RadioItem>();
  MeshRenderer& begun = Build::Icon(Area(item.Object(), place.Size()).Inside({0.3f, 0.12f}).At({1, 1}, Vec2(0.42f)),
                                    "window/save", Tone::accent);
  // ItemBuilt gives this accent material to the icon of campaigns that are current or have a save.
  list.activeMat = begun.GetMaterial();
  item.renderers = {begun};
  // ItemBuilt expects the name at 0 and the tagline at 1. The row has another text between them,
  // which is dropped here.
  item.textMeshes = {item.textMeshes[0], item.textMeshes[2]};
  for (const Ref<Text3D>& text : item.textMeshes) text->format.richText = false;  // strangers may have typed them
  // The row is only a template from which the list builds its visible rows, so it stays hidden
  // itself.
  item.Object().SetActive(false);
  item.Object().SetParent(&rows.view->Object(), engine::KeepPlace::local);  // the list is emptied each time
  list.item = item;
}

void BuildDetails(const Area& screen, CampaignDetails& details) {
  Area area = Build::Window(screen, {11.4f, 6}, "tUI_Campaigns", {&details, &Window::Hide});
  Area buttons = area.Bottom(kButton, 0.3f);
  // Three equal buttons with two gaps of 0.12 between them, hence the 0.24.
  const float width = (buttons.Width() - 0.24f) / 3;
  // The declarations are evaluated from left to right: the first takes the right end, the second
  // the part next to it, and the last is what remains.
  const Area choose = buttons.Right(width), middle = buttons.Right(width), left = buttons;
  // What is the right thing to do with a campaign stands at the right; the others share what is left.
  details.button = Build::Button(choose, {.text = "tUI_Choose", .icon = "window/check", .look = FrameLook::accent},
                                 {&details, &CampaignDetails::OnChoose})
                       .Object();
  const Press fly(&details, [] {
    if (MainMenu::instance) MainMenu::instance->OnStartGame();
  });
  // It has the same place as the button for choosing. CampaignDetails::ShowButtons shows one of
  // the two and hides the other.
  details.buttonFly =
      Build::Button(choose, {.text = "tUI_Fly", .icon = "window/play", .look = FrameLook::accent, .isWayOn = true}, fly)
          .Object();
  details.buttonDeleteSocial =
      Build::Button(middle, {"tUI_Remove", "window/delete"}, {&details, &CampaignDetails::OnDeleteSocial}).Object();
  details.btnLeaderboard =
      Build::Button(left, {"tUI_Leaderboard", "window/leaderboard"}, {&details, &CampaignDetails::OnShowLeaderboard})
          .Object();
  const Area scoreLine = area.Bottom(kButton, 0.2f);
  details.buttonRate = Build::Button(scoreLine.At({1, 0}, {width, kButton}), {"tUI_Rate", "window/rating_full"},
                                     {&details, &CampaignDetails::OnRate})
                           .Object();
  // Status and score share the height of the rating button and end 0.12 before it, so neither runs
  // into it when it is shown.
  const std::vector<Area> lines = scoreLine.At({-1, 0}, {scoreLine.Width() - width - 0.12f, kButton}).Rows(2, 0);
  details.statusTm = Build::Label(lines[0], "");
  details.scoreTm = Build::Label(lines[1], "", {Letters::row, Tone::second});
  // The button for deleting the save takes its part of this line first, and the title gets the
  // rest.
  Area titleLine = area.Top(kButton, 0.1f);
  details.buttonDeleteSave =
      Build::Button(titleLine.Right(width),
                    {.text = "tUI_DeleteSave", .icon = "window/delete", .look = FrameLook::danger},
                    {&details, &CampaignDetails::OnDeleteSave})
          .Object();
  details.titleTm = Build::Label(titleLine, "", {Letters::mainButton, Tone::text, true});
  details.taglineTm = Build::Paragraph(area, "", {Letters::row, Tone::second});
  // Name and tagline may come from other players, so tags in them must not take effect. The status
  // line keeps its rich text, because ShowTexts colours words in it with tags.
  details.titleTm->format.richText = details.taglineTm->format.richText = false;
  details.activeColor = Build::ColourOf(Tone::accent);
}

}  // namespace

CampaignList& BuildCampaignWindows(Camera& camera, SceneObject& menu) {
  const Area listScreen = Build::Screen(camera, "Campaigns"), detailsScreen = Build::Screen(camera, "Campaign");
  // Both screens are off before their windows are added. CampaignDetails::OnCreate reads the
  // places of buttons that exist only after BuildDetails.
  listScreen.Object().SetActive(false);
  detailsScreen.Object().SetActive(false);
  CampaignList& list = listScreen.Object().Add<CampaignList>();
  CampaignDetails& details = detailsScreen.Object().Add<CampaignDetails>();
  BuildList(listScreen, list, menu);
  BuildDetails(detailsScreen, details);
  // The links come last, when both windows exist: the list opens the details, and the details
  // return to the list after a removal.
  list.details = details;
  details.wndCampaignsList = listScreen.Object();
  WindowCommunity& community = BuildCommunity(camera, listScreen.Object());
  list.socialCampaignsWindow = community.Object();
  details.wndLeaderboard = BuildLeaderboard(camera, detailsScreen.Object());
  details.rateWindow = community.rateWindow = BuildRating(camera);
  return list;
}

}  // namespace game
