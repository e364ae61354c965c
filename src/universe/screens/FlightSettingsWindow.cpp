/*
 * Turns the thrust slider into a plan for the jump and carries that plan out. OnEnable fetches the
 * target and the thrust limit, then Print makes the plan from the slider and shows it in the rows
 * that BuildIn made. OnFrame prints again when the stored slider value differs from the one
 * printed last. Jump starts TryJump, which reads the plan and the distance that Print left in the
 * fields.
 */
#include "universe/screens/FlightSettingsWindow.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Text3D.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "mission/sound/Radio.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/controls/MUI_Slider.h"
#include "universe/docking/DockingPayment.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/fleets/Fleet.h"
#include "universe/screens/FleetsPaths.h"
#include "universe/screens/MapLayout.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

// In units of space, like the distance that Print measures. Shorter jumps tell Pirates not to
// intercept.
constexpr float kShortHop = 1500;

}  // namespace

BEHAVIOUR_TABLE(FlightSettingsWindow) {
  table.Fields<&FlightSettingsWindow::jumpPos>();
  table.Operation<&FlightSettingsWindow::Jump>("Jump");
}

void FlightSettingsWindow::BuildIn(const Area& area) {
  Area rest = Build::Panel(area);
  const MUI_click_Effect& jump = Build::MainButton(rest.Bottom(0.96f, 0.1f), {.text = "tUI_Jump", .icon = "map/jump"},
                                                   {this, &FlightSettingsWindow::Jump});
  ControllerSelectable::Shortcut(jump, eAction::UI_Action_Context1).isExpected = true;
  const auto addRow = [](Area row, const char* text, const Writing& name, float share = 0.36f) {
    Text3D& value =
        Build::Label(row.Right(row.Width() * share, 0.1f), "", {Letters::row, Tone::accent, true, Build::kRight});
    return Row{Build::Label(row, text, name), value};
  };
  thrustTime = addRow(rest.Top(0.38f, 0.02f), "tUI_ThrustTime", {Letters::row, Tone::text, true}, 0.42f);
  MUI_Slider& thrust = Build::Slider(rest.Top(0.56f, 0.02f).Inside({0.14f, 0}));
  thrust.val = eSlider::fuel;
  thrustSlider = thrust.Object();
  const std::vector<Area> rows = rest.Rows(3, 0.02f);
  const Writing name{Letters::row, Tone::second};
  fuel = addRow(rows[0], "tUI_Fuel", name, 0.55f);
  flightTime = addRow(rows[1], "tUI_FlightTime", name);
  dockingFee = addRow(rows[2], "tDockingFee", name);
}

void FlightSettingsWindow::OnEnable() {
  fleet = JumpManager::GetFleet();
  maxThrustTime = JumpPlan::GetMaxThrustTime();
  Print();
}

void FlightSettingsWindow::OnDisable() {
  MUI_data::Save();
  if (jumpPos) jumpPos->SetActive(false);
  // With no jump being planned, the paths go back to a flight of zero hours.
  FleetsPaths::Update(0);
}

void FlightSettingsWindow::OnFrame() {
  if (MUI_data::GetFloat(eSlider::fuel) != slider) Print();
}

void FlightSettingsWindow::Print() {
  // Remembered before the early return, so that OnFrame does not call this in each frame while the
  // target or the rows are missing.
  slider = MUI_data::GetFloat(eSlider::fuel);
  if (!fleet || !thrustTime.value) return;
  distance = glm::distance(Player::spacePosition, fleet->GetPosition());
  plan = JumpPlan(distance, slider);

  const std::string& hours = Trl::Get("tTimeValue_hour_letter");
  const auto colorOf = [](bool isBad) { return Build::ColourOf(isBad ? Tone::danger : Tone::accent); };
  // Thrust time counts in steps of ten minutes, and the 0 after the second number is fixed: 20
  // gives 20 / 6 = 3 hours and 20 % 6 = 2, shown as 20 minutes.
  thrustTime.value->text =
      fmt::format("{}{} {}0{}", plan.thrustTime / 6, hours, plan.thrustTime % 6, Trl::Get("tTimeValue_minute_letter"));
  thrustTime.value->SetColor(colorOf(plan.thrustTime > maxThrustTime));
  const JumpPlan::Fuel tanks = plan.GetFuel();
  Write(fuel.value, Trl::GetFormat("tUI_FuelOf", std::to_string(tanks.needed), std::to_string(tanks.left)));
  // Turns red by the same test that makes TryJump refuse, not by comparing the two numbers shown.
  fuel.value->SetColor(colorOf(plan.thrustTime > maxThrustTime));
  const bool isRisky = plan.GetPirateRisk() > 0;
  flightTime.value->text = fmt::format("{}{}{}", plan.flightTime, hours, isRisky ? "!" : "");
  flightTime.value->SetColor(colorOf(isRisky));
  const int fee = DockingPayment::GetPrice(plan.flightTime);
  dockingFee.value->text = std::to_string(fee) + Trl::credits_letter();
  // A fee of 0 hides the whole row, its name included.
  dockingFee.label->Object().SetActive(fee > 0);
  dockingFee.value->Object().SetActive(fee > 0);

  FleetsPaths::Update(plan.flightTime);
  if (!jumpPos) return;
  // A moving target is met where it will be after the flight's hours. One at rest is met at its
  // sign, which the layout may have pushed away from its true position.
  const Vec3 meeting = fleet->IsMoving() ? MapLayout::PlaceAt(fleet->GetPositionInTime(float(plan.flightTime), 0))
                                         : MapLayout::PlaceOf(*fleet);
  jumpPos->SetActive(true);
  // Only x and y follow the meeting point; the sign keeps its own depth.
  jumpPos->Place().SetLocalPosition({meeting.x, meeting.y, jumpPos->Place().LocalPosition().z});
}

void FlightSettingsWindow::Jump() {
  // A second press while the screen fades must not fly, and pay, once more.
  if (!Dialogue::IsVisible() && !MUI_click_LoadScene_Fade::IsLoading()) Run(TryJump());
}

// Refusals and questions come first, so that a player who declines has lost nothing: each
// co_return leaves before damage is dealt or fuel is burned.
Routine FlightSettingsWindow::TryJump() {
  if (plan.thrustTime > maxThrustTime) {
    Dialogue::Refuse("tD_NotEnougtFuel");
    co_await engine::NextFrame();  // the press may be the one that wakes the pad
    // The message asks for less thrust, and the whole map may lie between the pad's selection and the slider.
    if (auto* const pad = Object().GetUpwards<ControllerSelectionWindow>()) pad->SelectObject(thrustSlider.Get());
    co_return;
  }
  // The risk is a percentage, and at 0 no question is asked.
  if (const int risk = plan.GetPirateRisk(); risk > 0) {
    const std::string shown = fmt::format("<color=white>{}%</color>", risk);
    const bool isDaring = co_await Question(Trl::GetFormat("tD_WarningInterceptPossible", shown));
    if (!isDaring) co_return;
  }
  if (Mission::AreInterceptorsPresent()) {
    const bool isLeaving = co_await Question("tD_JumpOutEnemyQuestion");
    if (!isLeaving) co_return;
    // The price of leaving while interceptors are present, due only after a yes.
    PlayerSquadron::RandomDamageAllFlyingShips();
  }
  // Nothing below can be declined any more. The fuel goes first and the jump itself comes last,
  // once the docking trigger, the radio and the pirates are dealt with.
  plan.BurnFuel();
  DockingTrigger::ClearInstance();
  Radio::Stop();
  if (distance < kShortHop) Pirates::DontIntercept();
  MUI_Sound::Play(UiSound::jump);
  JumpManager::Jump(plan.flightTime);
}

}  // namespace game
