// Stand-in: neutral bodies, until the flight model is there.
#include "combat/hulls/Hull.h"
#include "combat/targeting/AimComputer.h"
#include "flight/hud/BuildFlight.h"
#include "flight/hud/ComboKill.h"
#include "flight/pilot/Accelerate.h"
#include "flight/pilot/EnergyConfig.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Camera.h"
#include "mission/hud/Crosshair.h"
#include "ui/builders/Build.h"

namespace game {

// Searches upwards, so a part of a ship leads to its body. Null gives null.
PlaneBody* PlaneBody::GetPlaneBody(const SceneObject* node) {
  return node ? node->GetUpwards<PlaneBody>() : nullptr;
}
std::string PlaneBody::GetShipTypeName(eShipType) {
  return "";
}
std::string PlaneBody::GetPlaneNameShort() const {
  return GetPlaneName();
}
void PlaneBody::ApplyUpgrades() {}
float PlaneBody::GetH() {
  return 2000;
}
// The argument is ignored: the ground is level.
float PlaneBody::GetGroundH(float) const {
  return -1000;
}
// `hull` is not set before this runs, so earlier code must not count on it.
void PlaneBody::OnStart() {
  hull = Object().Get<Hull>();
}
void PlaneBody::OnFrame() {}

// Without a ship this gives the origin, which a caller cannot tell from a ship that is exactly
// there.
Vec3 PlayerSquadron::Pos() {
  return plane ? plane->Place().Position() : Vec3(0);
}
// Ship and hull have to change together, because IsCurrentPlayerShip compares only the hull.
void PlayerSquadron::SetPlane(PlaneBody& p) {
  plane = p;
  playerShipHull = p.Object().Get<Hull>();
}
// Takes the first slot, whichever ship is flown now. If that slot is empty or missing, the flown
// ship stays.
void PlayerSquadron::SelectNextShip() {
  if (!planes.empty() && planes[0]) SetPlane(*planes[0]);
}
// Judged by position alone: a z of 10000 counts as jumped out, 9999 does not.
bool PlayerSquadron::IsJumpedOut(const SceneObject& node) {
  return node.Place().Position().z > 9999;
}
// True for each ship of the squadron, not only the flown one. A body and a hull are different
// components, so the objects that carry them are compared.
bool PlayerSquadron::IsPlayer(const Hull* h) {
  return h && std::ranges::any_of(planes, [h](auto& p) { return p && &p->Object() == &h->Object(); });
}
bool PlayerSquadron::IsCurrentPlayerShip(const Hull* h) {
  // Without the first test, a null hull would match an unset playerShipHull and pass for the
  // player's.
  return h && playerShipHull == h;
}
void PlayerSquadron::OnCreate() {
  // Ships have to be added after this, or they are lost from the list.
  planes.clear();
}
void PlayerSquadron::OnDestroy() {}

bool PlaneSteering::CanShowControlsHelpers() const {
  return false;
}
bool PlaneSteering::IsCannonControlledByPlayer(const Cannon*) {
  return false;
}
bool PlaneSteering::IsAICannonControlledByPlayer(const Cannon*) {
  return false;
}
void PlaneSteering::AfterControlsSetupClosed() {}
void PlaneSteering::RefreshTextTransparency() {}
void PlaneSteering::UpdateAmmoTextsStatic() {}
void PlaneSteering::UpdateUIStatic(const PlaneBody*, bool) {}
void PlaneSteering::ReleaseCursor() {}
void PlaneSteering::OnCreate() {
  instance = this;
}
void PlaneSteering::OnStart() {}
void PlaneSteering::OnLateFrame() {}
void PlaneSteering::OnFocus(bool) {}
void PlaneSteering::OnBackground(bool) {}

void ComboKill::Kill(Hull*, bool) {}

Camera& BuildChaseCamera() {
  // The squadron is made here too, not only the camera.
  SceneObject::Create("Squadron").Add<PlayerSquadron>();
  PlaneCamera::t = SceneObject::Create("Camera");
  return PlaneCamera::t->Add<Camera>();
}

FlightDisplay BuildFlightDisplay(Camera& uiCamera) {
  const Area screen = Build::Display(uiCamera, "Flight");
  auto& steering = SceneObject::Create("Steering").Add<PlaneSteering>();
  steering.ingameUI = screen.Object();
  // These values are matched by position, so their order must follow FlightDisplay.
  return {steering,
          screen,
          screen.At({-1, 1}, {4.6f, 1.2f}),
          screen.At({0, 1}, {7, 1}),
          Build::Spot(screen, "Map"),
          Build::Spot(screen, "Dock"),
          {}};
}

}  // namespace game
