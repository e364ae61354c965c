/*
 * Builds the hidden screens for other players' campaigns, for rating one and for the leaderboard,
 * and returns the window component of each with its fields filled in. Top, Bottom, Left and Right
 * cut a strip off an area, so the order of the calls is the layout and the last control gets what
 * is left. Lists hold one inactive line as a template and a spot for the second line. The filling
 * of lists and texts is left to the windows.
 */
#include "online/screens/BuildCommunity.h"

#include "core/screens/SceneFrame.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "online/screens/HiddenScreen.h"
#include "online/screens/WindowCommunity.h"
#include "online/screens/WindowCommunityItemLine.h"
#include "online/screens/WindowCommunityRate.h"
#include "online/screens/WindowLeaderboard.h"
#include "online/screens/WindowLeaderboardLine.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

constexpr float kCampaignRow = 0.88f, kScoreRow = 0.64f, kRowGap = 0.07f;

// The way back is fixed when the screen is built: closing it leads to the screen given here.
Press CloseTo(const Area& screen, SceneObject& cameFrom) {
  return {&screen.Object(), SwitchScreens(screen.Object(), cameFrom)};
}

// For what strangers have typed.
Text3D& PlainLabel(const Area& area, const Writing& writing) {
  Text3D& label = Build::Label(area, "", writing);
  // Tags in such a text are then shown as they were typed and do not change how the label looks.
  label.format.richText = false;
  return label;
}

SceneObject& AddCampaignLine(const Area& place, WindowCommunity& window) {
  // The row's methods are named by text, here and for the rate button, so renaming them in the
  // window means changing these strings too.
  SceneObject& row = Build::Row(place, {""}, {window, "OnSelectedCampaign", 0}).Object();
  row.SetActive(false);
  auto& line = row.Add<WindowCommunityItemLine>();
  // An area on the row itself, so that the controls belong to it and go along when it is moved or
  // copied.
  Area area(row, place.Size());
  line.rateButton =
      Build::Button(area.Right(2.7f), {"tUI_Rate", "window/rating_empty"}, {window, "OnRateCampaign", 0}).Object();
  // Both icons take this one spot, so only one of them should be active at a time.
  const Area icon = area.Left(0.92f, 0).Middle(Vec2(0.44f));
  line.finishedIcon = Build::Icon(icon, "window/check", Tone::success).Object();
  line.downloadIcon = Build::Icon(icon, "window/download", Tone::second).Object();
  std::vector<Area> words = area.Inside({0, 0.05f}).Rows(2, 0);
  // Of the 3.8, the caption takes 1.5 and 0.1 of gap, the star 0.3 and 0.08, which leaves about
  // 1.8 for the number. It is cut before infoLine2, which gets the rest of the lower line.
  Area rating = words[1].Right(3.8f, 0.05f);  // below the title, which may need the whole line
  Build::Label(rating.Left(1.5f, 0.1f), "tCommunityCampaignInfoRating",
               {Letters::label, Tone::second, false, Build::kRight});
  line.star = Build::Icon(rating.Left(0.3f, 0.08f), "window/rating_full", Tone::accent).Object();
  line.infoLine2r = Build::Label(rating, "", {Letters::label, Tone::text, true});
  line.infoLine1 = PlainLabel(words[0], {Letters::row, Tone::text, true});
  line.infoLine2 = PlainLabel(words[1], {Letters::label, Tone::second});
  return row;
}

void AddFilters(Area strip, WindowCommunity& window) {
  // Both boxes start without entries.
  window.comboShowFilter = Build::ComboBox(strip.Left(3.75f), {}, {&window, &WindowCommunity::OnSelectedShowFilter});
  window.comboSortBy = Build::ComboBox(strip.Left(4.1f), {}, {&window, &WindowCommunity::OnSelectedSortBy});
  // As wide as the strip is high, which makes it square. The author's field then fills the room
  // between it and the boxes.
  Build::IconButton(strip.Right(strip.Height(), 0.06f), "window/backspace",
                    {&window, &WindowCommunity::OnClearAuthorName});
  window.inputAuthorName = Build::Field(strip, "tUI_Author");
}

void AddPaging(Area strip, WindowCommunity& window) {
  // Placed from the right edge inwards, so the strip reads previous, number, next. The hint takes
  // the rest.
  window.nextPageButton =
      Build::IconButton(strip.Right(1.3f), "window/next", {&window, &WindowCommunity::OnNextPage}).Object();
  window.textPageNumber = Build::Label(strip.Right(1.5f), "", {Letters::row, Tone::text, true, Build::kMiddle});
  window.prevPageButton =
      Build::IconButton(strip.Right(1.3f), "window/previous", {&window, &WindowCommunity::OnPrevPage}).Object();
  Build::Label(strip.Inside({0.1f, 0}), "tUI_CommunityInfo", {Letters::label, Tone::second});
}

// Used by the lines and by their headings, so that both have the same columns. Members are
// initialised in the order of their declaration, and each cut makes the row smaller: pilot must
// stay last to get what the others leave.
struct ScoreColumns {
  explicit ScoreColumns(Area row)
      : mark(row.Left(0.7f, 0)), place(row.Left(0.6f, 0.4f)), points(row.Right(2.2f).Inside({0.3f, 0})), pilot(row) {}
  const Area mark, place, points, pilot;
};

SceneObject& AddScoreLine(const Area& place) {
  SceneObject& row = Build::Frame(place, FrameKind::row).Object();
  row.SetActive(false);
  auto& line = row.Add<WindowLeaderboardLine>();
  const ScoreColumns columns(Area(row, place.Size()));
  // The cup and the player's own mark share this spot, so a line should show one of them at most.
  line.cup = Build::Icon(columns.mark.Middle(Vec2(0.36f)), "window/leaderboard");
  line.ownMark = Build::Icon(columns.mark.Middle(Vec2(0.36f)), "map/player", Tone::accent).Object();
  line.pos = Build::Label(columns.place, "", {Letters::row, Tone::text, true, Build::kRight});
  line.player = PlainLabel(columns.pilot, {});
  line.points = Build::Label(columns.points, "", {Letters::row, Tone::text, true, Build::kRight});
  return row;
}

SceneObject& AddScoreHeadings(const Area& place) {
  SceneObject& headings = Build::Spot(place, "Headings");
  const ScoreColumns columns(Area(headings, place.Size()));
  const Writing atRight{Letters::label, Tone::second, false, Build::kRight};
  // The heading gets 1.2 although its column is 0.6 wide. Written towards the right, it can spread
  // over the column of marks, which is 0.7 wide and has no heading.
  Build::Label(columns.place.At({1, 0}, {1.2f, place.Height()}), "tUI_Place", atRight);
  Build::Label(columns.pilot, "tUI_Pilot", {Letters::label, Tone::second});
  Build::Label(columns.points, "tUI_Points", atRight);
  return headings;
}

}  // namespace

WindowCommunity& BuildCommunity(Camera& camera, SceneObject& cameFrom) {
  const Area screen = HiddenScreen(camera, "Community");
  auto& window = screen.Object().Add<WindowCommunity>();
  Area area = Build::Window(screen, {12.5f, 9.4f}, "tUI_Community", CloseTo(screen, cameFrom));
  AddFilters(area.Top(0.9f), window);
  AddPaging(area.Bottom(0.9f), window);
  // Middle cuts nothing off, so the status lies over the list and the lines keep their full room.
  Area status = area.Middle({area.Width(), 1.6f});
  window.requestStatusProgress =
      Build::Label(status.Top(0.6f), "", {Letters::mainButton, Tone::information, true, Build::kMiddle});
  window.requestStatus = Build::Paragraph(status, "", {.side = Build::kMiddle});
  // A row of 0.88 and a gap of 0.07 put the second spot 0.95 below the template. The two places
  // together give the distance from line to line.
  window.itemTemplate = AddCampaignLine(area.Top(kCampaignRow, kRowGap), window);
  window.itemTemplateNext = Build::Spot(area.Top(kCampaignRow), "Second line");
  window.finishedCampaignTextColor = Build::ColourOf(Tone::success);
  return window;
}

WindowCommunityRate& BuildRating(Camera& camera) {
  const Area screen = HiddenScreen(camera, "Rating");
  auto& window = screen.Object().Add<WindowCommunityRate>();
  Area area = Build::Window(screen, {9.9f, 4.3f}, "tUI_RateTitle", {&window, &WindowCommunityRate::Hide});
  Area lower = area.Bottom(1.28f);
  Build::MainButton(lower.Right(3.6f, 0.4f), {"tUI_Send", "window/check"},
                    {&window, &WindowCommunityRate::OnSendRating});
  // Takes the width that the Send button has left in the lower strip.
  window.comboRateDifficulty = Build::ComboBox(lower.Middle({lower.Width(), 0.92f}), {},
                                               {&window, &WindowCommunityRate::OnSelectedRateDifficulty});
  // There are maxRating places, counted from minRating. The last star stands for maxRating only if
  // minRating is 1; another minimum needs another number of columns.
  int rating = WindowCommunityRate::minRating;
  for (const Area& place : area.Middle({6, 1.1f}).Columns(WindowCommunityRate::maxRating)) {
    SceneObject& star =
        Build::Button(place, {}, {&window, &WindowCommunityRate::OnSelectedRateRating, rating}).Object();
    // Counts up only here, after the press above has taken the current value.
    star.SetName(fmt::format("Star {}", rating++));
    const Area icon(star, Vec2(0.86f));
    // The full and the empty star lie on each other, and the window shows one of the two. The
    // pairs are stored in rising order, so the first belongs to minRating.
    window.rateRatingStars.push_back({Build::Icon(icon, "window/rating_full", Tone::accent).Object(),
                                      Build::Icon(icon, "window/rating_empty", Tone::second).Object()});
  }
  return window;
}

WindowLeaderboard& BuildLeaderboard(Camera& camera, SceneObject& cameFrom) {
  const Area screen = HiddenScreen(camera, "Leaderboard");
  auto& window = screen.Object().Add<WindowLeaderboard>();
  Area area = Build::Window(screen, {9.9f, 8.4f}, "tUI_Leaderboard", CloseTo(screen, cameFrom));
  // Outside the scrolling list, so the player's own result stays in view while the list moves.
  window.playerInfo = Build::Label(area.Bottom(0.85f, 0.08f).Inside({0.2f, 0}), "", {Letters::row, Tone::text, true});
  Build::Rule(area.Bottom(0.02f, 0));
  window.requestInfo = Build::Paragraph(area.Middle({area.Width(), 1.2f}), "", {.side = Build::kMiddle});
  // The strip is cut before the list takes the remaining area, but filled after it: the rows can
  // be narrower than the window, and the headings need their width for the columns to line up.
  Area headings = area.Top(0.4f, 0.06f);
  Area rows = Build::ScrollList(area).content;
  window.labels = AddScoreHeadings(headings.Left(rows.Width()));
  window.lineTemplate = AddScoreLine(rows.Top(kScoreRow, kRowGap));
  window.nextLineTemplate = Build::Spot(rows.Top(kScoreRow), "Second line");
  window.ourScoreColor = Build::ColourOf(Tone::accent);
  return window;
}

}  // namespace game
