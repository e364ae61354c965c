// The screens of upgrades and of skills.
#include "economy/screens/base/BuildHangar.h"
#include "economy/screens/base/HangarParts.h"
#include "economy/screens/hangar/ParamTag.h"
#include "economy/screens/hangar/SkillTag.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "state/screens/SkillsWindow.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/Progressbar.h"

namespace game {
namespace {

// Indexed by the number of an eShipParam, so the order must follow that enum, and a new parameter
// needs its icon at the same position.
constexpr const char* kParamIcons[] = {"hud/hull",
                                       "hud/shield",
                                       "hud/cargo",
                                       "base/refuel",
                                       "hud/engine",
                                       "window/refresh",
                                       "hud/boost",
                                       "eCannonType/plasmaGun",
                                       "eCannonType/ionCannon"};
// Indexed by the number of an eSkill in the same way. Its ten entries match the two columns of
// five on the skills screen.
constexpr const char* kSkillIcons[] = {"hud/aim",  "base/trade",   "base/jobs",  "base/refuel",    "window/hide",
                                       "hud/heat", "base/upgrade", "base/rearm", "base/ship_shop", "base/repair"};

// Lays out the part of a card that shows the value. The whole of it takes a touch that explains
// the parameter, and its object is given to the tag as the gauge.
void BuildGauge(ParamTag& tag, const Area& place) {
  Area gauge = hangar::BuildTouchArea(place, "About " + engine::NameOf(tag.param), {&tag, &ParamTag::UpdateInfoWindow});
  tag.gauge = gauge.Object();
  gauge = gauge.Inside({0.08f, 0.02f});
  Area head = gauge.Top(0.48f, 0.06f);
  Build::Icon(head.Left(0.4f), kParamIcons[size_t(tag.param)]);
  // The value is cut off at the right before the name is placed, so the name gets the room between
  // the icon and the value.
  tag.textInfo = Build::Label(head.Right(0.85f, 0.04f), "", {Letters::row, Tone::text, true, Build::kRight});
  tag.textName = Build::Label(head, "", {Letters::row, Tone::text, true});
  tag.progress = Build::Bar(gauge.Top(0.2f, 0.06f));
  Build::Icon(gauge.Right(0.34f), "window/help", Tone::second);
  // The second cut from the right, so the warning stands to the left of the help icon and the
  // levels keep to the left end.
  tag.warningSign = Build::Icon(gauge.Right(0.34f), "window/warning", Tone::danger).Object();
  if (tag.param != eShipParam::fuel) tag.levels = Build::Bar(gauge.Left(1.2f), Tone::accent, ParamTag::kLevels);
}

// A level of fuel would change nothing, so none is sold.
void BuildParamButtons(ParamTag& tag, const Area& place) {
  if (tag.param == eShipParam::fuel) {
    const auto [button, price] = hangar::BuildPricedButton(place, {"tUI_Refuel"}, {&tag, &ParamTag::Refuel});
    tag.refuelButton = button;
    tag.refuelPrice = price;
    return;
  }
  // The state text, the upgrade button and, for HP, the repair button share this one place. The
  // tag gets a reference to each of them, as they would cover one another if shown together.
  tag.textState = Build::Label(place, "", {Letters::row, Tone::second, false, Build::kMiddle});
  const auto upgrade = hangar::BuildPricedButton(place, {"tUI_Upgrade"}, {&tag, &ParamTag::Upgrade});
  upgrade.button->SetName("Upgrade " + engine::NameOf(tag.param));
  upgrade.button->Get<MUI_click_Effect>()->SoundNumClick = -1;  // the tag knows whether something was bought
  tag.upgradeButton = upgrade.button;
  tag.upgradePrice = upgrade.price;
  // Repair is built for the hull alone; for the other parameters repairButton and repairPrice stay
  // unset.
  if (tag.param != eShipParam::HP) return;
  const auto repair =
      hangar::BuildPricedButton(place, {.text = "tUI_Repair", .look = FrameLook::accent}, {&tag, &ParamTag::Repair});
  tag.repairButton = repair.button;
  tag.repairPrice = repair.price;
}

void BuildParam(const Area& place, eShipParam param) {
  Area card = Build::Panel(place, FrameLook::dense).Inside(-0.15f);
  ParamTag& tag = card.Object().Add<ParamTag>();
  // Has to come before the two builders below, as both read tag.param to choose their parts.
  tag.SetParam(param);
  // The buttons' column is cut off first, and the gauge takes what is left of the card.
  BuildParamButtons(tag, card.Right(2.05f, 0.05f));
  BuildGauge(tag, card);
}

// A skill is one large button with an empty press, and the SkillTag on it is told which skill it
// stands for.
void BuildSkill(const Area& place, eSkill skill) {
  SceneObject& button = Build::Button(place, {}, {}).Object();
  SkillTag& tag = button.Add<SkillTag>();
  tag.skill = skill;
  Area face = Area(button, place.Size()).Inside({0.28f, 0.14f});
  Build::Icon(face.Left(0.55f, 0.25f), kSkillIcons[size_t(skill)]);
  // The key of the name is made from the skill's number, so skill 3 shows the text "tSkillName_3".
  Build::Label(face.Top(0.5f, 0), fmt::format("tSkillName_{}", int(skill)), {Letters::row, Tone::text, true});
  // The bar gets as many steps as the skill has levels, so its look follows Skills::GetMax.
  tag.progress = Build::Bar(face, Tone::accent, Skills::GetMax(skill));
}

}  // namespace

void BuildUpgrades(BaseScreens& base) {
  // Four parameters go to the left, as the fifth row there is kept for the ship pager. Parameter 3
  // lands in left[3], 4 in right[0] and 8 in right[4], so nine fit. More would need another row.
  constexpr int kRows = 5, kAtLeft = 4;
  Area page = base.Page(Door::upgrades, "tUI_Upgrades");
  // On a tall screen the rows stop growing at 7.98 in all; on a lower one they share the height
  // there is.
  const float height = std::min(page.Height(), 7.98f);
  const std::vector<Area> left = page.Left(BaseScreens::kColumn).Top(height).Rows(kRows);
  const std::vector<Area> right = page.Right(BaseScreens::kColumn).Top(height).Rows(kRows);
  for (int i = 0; i < int(eShipParam::num); ++i)
    BuildParam(i < kAtLeft ? left[size_t(i)] : right[size_t(i - kAtLeft)], eShipParam(i));
  BuildShipPager(left.back());
}

void BuildSkills(BaseScreens& base) {
  constexpr int kRows = 5;
  const Area screen = base.Overlay(Door::skills);
  Area window = Build::Window(screen, {10.6f, 9.2f}, "tUI_Skills", BaseScreens::Close(screen));
  auto& summary = screen.Object().Add<SkillsWindow>();
  Area head = window.Top(0.5f, 0.2f);
  summary.level = Build::Label(head.Left(2.6f), "", {Letters::title, Tone::text, true});
  summary.points = Build::Label(head.Right(3.8f), "", {Letters::title, Tone::text, true, Build::kRight});
  // Built after the level and the points are cut from both ends, so the experience fills the
  // middle.
  summary.experience = Build::Label(head, "", {Letters::label, Tone::second});
  Build::Label(window.Bottom(0.4f, 0.2f), "tUI_SkillsHelp", {Letters::label, Tone::second, false, Build::kMiddle});
  // Counts on across the columns: skills 0 to 4 run down the left one and 5 to 9 down the right.
  // That makes ten in all, whatever the enum holds, so kRows must change together with the number
  // of skills.
  int skill = 0;
  for (const Area& column : window.Columns(2))
    for (const Area& place : column.Rows(kRows)) BuildSkill(place, eSkill(skill++));
}

}  // namespace game
