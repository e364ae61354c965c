/*
 * Builds the window in which the player picks the ship to fly and gives the ships their orders.
 * BuildShipList makes the window and a single row, whatever the number of ships, and hands that
 * row to PlanesList with the distance between rows. The helpers cut a row from left to right, each
 * strip shrinking the area that is left for the next one, so their order is the order on the
 * screen. What they make is stored in the row's PlaneTag, whose PressButton answers the buttons.
 */
#include "flight/hud/BuildShipList.h"

#include "core/flow/PauseManager.h"
#include "economy/trade/FleetCargoDialog.h"
#include "flight/hud/Gauges.h"
#include "flight/hud/PlaneTag.h"
#include "flight/hud/PlanesList.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"

namespace game {
namespace {

constexpr float kShipRowHeight = 1.44f, kShipRowGap = 0.12f;
// Rows and column heads are both cut by these widths, so a change here moves the two together.
constexpr float kShipPartWidth = 4.6f, kOrderWidth = 1.44f;
constexpr Writing kColumnHead{Letters::label, Tone::second, false, Build::kMiddle};

// Lays an area of the same size on the button's own object, so that what is built in it belongs to
// the button and not to the row.
Area FaceOf(const MUI_click_Effect& button, const Area& place) {
  return Area(button.Object(), place.Size());
}

void BuildShipPart(PlaneTag& tag, const Area& place) {
  const MUI_click_Effect& button = Build::Button(place, {}, {tag, "PressButton", PlaneTag::kSelect});
  button.Object().SetName("Fly her");
  tag.buttons[PlaneTag::kSelect] = button.Object();
  Area face = FaceOf(button, place).Inside({0.1f, 0.08f});
  tag.picture = Gauges::Shape(face.Left(1.5f, 0.06f).Middle({1.92f, 1.08f}), "ui", {});
  tag.tn = Build::Label(face.Top(0.42f, 0), "", {Letters::row, Tone::text, true});
  tag.ts = Build::Label(face.Top(0.34f, 0), "", {Letters::label, Tone::second});
  tag.hp = Gauges::LossBar(face.At({-1, 0}, {2.45f, 0.18f}), Tone::text);
  tag.hp->SetColor("_Color2", Build::ColourOf(Tone::danger));
}

// `order` is both what PressButton receives and the index under which the tag keeps the button,
// its sign and its tick.
void BuildOrder(PlaneTag& tag, const Area& place, PlaneTag::Button order, const Face& words) {
  const MUI_click_Effect& button = Build::Button(place, {}, {tag, "PressButton", order});
  tag.buttons[order] = button.Object();
  Area face = FaceOf(button, place).Inside({0.06f, 0.12f});
  Build::Label(face.Bottom(0.4f, 0), words.text, {Letters::label, Tone::text, false, Build::kMiddle});
  // Sign and tick stand side by side above the words: the sign reaches from -0.52 to -0.04 of the
  // middle, the tick from 0.1 to 0.5.
  tag.signs[order] = Build::Icon(face.Middle(Vec2(0.48f)).Moved({-0.28f, 0}), words.icon).Object();
  tag.ticks[order] = Gauges::Shape(face.Middle(Vec2(0.4f)).Moved({0.3f, 0}), "check", {});
}

// It is moved to the ship's part of a row, and reaches around the whole of that.
SceneObject& BuildSelector(const Area& row, const Area& shipPart) {
  SceneObject& selector = Build::Spot(row, "Flown ship");
  // The shift undoes the move to the ship's part: if that part is centred 3 to the left of the
  // row's middle, the frame lies 3 to the right of the selector, and so over the whole row.
  const Area around(selector, row.Size(), -shipPart.Center());
  Build::Frame(around, FrameKind::row, FrameLook::selected)
      .SetColor("_Fill", Theme::Get().colours.brightLine.WithAlpha(0.1f));
  return selector;
}

SceneObject& BuildShipRow(const Area& place) {
  SceneObject& object = Build::Spot(place, "Ship");
  PlaneTag& tag = object.Add<PlaneTag>();
  Area row(object, place.Size());
  Build::Frame(row, FrameKind::row);
  row = row.Inside(0.1f);
  const Area shipPart = row.Left(kShipPartWidth);
  BuildShipPart(tag, shipPart);
  tag.selector = BuildSelector(place, shipPart);

  // This takes the same ground as the orders built below. `home` is an area of its own, so cutting
  // the icon from it leaves `row` whole for them.
  tag.jumpedOutInfo = Build::Spot(row, "Went home");
  Area home(*tag.jumpedOutInfo, row.Size());
  Build::Icon(home.Left(0.6f).Middle(Vec2(0.48f)), "map/home", Tone::second);
  Build::Label(home, "tUI_WentHome", {Letters::row, Tone::second});

  BuildOrder(tag, row.Left(kOrderWidth), PlaneTag::kFighters, {"tUI_AimFighters", "eFleetType/near/fighters"});
  BuildOrder(tag, row.Left(kOrderWidth), PlaneTag::kCapitalShips, {"tUI_AimWarships", "eFleetType/near/bigships"});
  BuildOrder(tag, row.Left(kOrderWidth), PlaneTag::kProjectiles, {"tUI_UseRockets", "eCannonType/rocket_sm"});
  tag.buttons[PlaneTag::kSendOut] =
      Build::Tile(row, {"tUI_SendHome", "map/home"}, {tag, "PressButton", PlaneTag::kSendOut}).Object();
  return object;
}

void BuildColumnHeads(Area heads) {
  // The same 0.1 as inside a row, so that the heads start where the columns do.
  heads = heads.Inside({0.1f, 0});
  Build::Label(heads.Left(kShipPartWidth), "tUI_ChooseToFly", {Letters::label, Tone::second});
  // One head for two columns and the gap between them: 2 * 1.44 + 0.12 = 3.
  Build::Label(heads.Left(2 * kOrderWidth + kShipRowGap), "tUI_Attacks", kColumnHead);
  Build::Label(heads.Left(kOrderWidth), "tUI_Fires", kColumnHead);
}

}  // namespace

SceneObject& BuildShipList(Camera& uiCamera, SceneObject& display) {
  const Area screen = Build::Screen(uiCamera, "Ship list");
  auto& list = screen.Object().Add<PlanesList>();
  list.lineDy = kShipRowHeight + kShipRowGap;
  const Press close(&list, [window = Ref(screen.Object()), behind = Ref(display)] {
    Show(window, false);
    Show(behind, true);
    PauseManager::SetTimeScale(1);
  });
  // One row takes 1.56. No ship or one still gets room for two rows, 5.22 in all; four ships need
  // 8.34, and five would need 9.9, so from there on the height stays at 9.2 and the list has to
  // scroll.
  const float height = 2.1f + list.lineDy * float(std::max(Player::GetPlanesCount(), 2));
  Area window = Build::Window(screen, {12.5f, std::min(height, 9.2f)}, "tUI_YourShips", close);
  Build::Button(window.At({1, 1}, {2.4f, 0.7f}).Moved({-2.45f, 1.12f}), {"tUI_Cargo", "hud/cargo"}, {})
      .Object()
      .Add<FleetCargoDialog>();
  // The heads are cut off before the list takes the rest of the window, so they stay in place
  // while the rows scroll.
  BuildColumnHeads(window.Top(0.34f));
  list.planeTag = BuildShipRow(Build::ScrollList(window).content.Top(kShipRowHeight));
  screen.Object().SetActive(false);
  return screen.Object();
}

}  // namespace game
