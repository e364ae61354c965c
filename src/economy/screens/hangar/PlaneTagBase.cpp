/*
 * Fills and drives the card of one ship. SetPlane comes first, since it stores the ship that the
 * other methods work on. InOtherBase then turns the card into one for a ship elsewhere: it is
 * dimmed, and its type line gives way to the station's name or a transit note. The mark compares
 * the card's ship with the hangar's shared playerPlane, so it has to be updated again when that
 * changes.
 */
#include "economy/screens/hangar/PlaneTagBase.h"

#include "economy/hangar/CardList.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Show.h"
#include "ui/services/Theme.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

constexpr Color kShownShip{0.3019608f, 0.8980392f, 0.3019608f, 1};
constexpr float kElsewhereOpacity = 0.5f;

// Asks GetFleetByID first and falls back on the search of all systems. The result is null when
// neither finds the id, so callers test it before use.
FleetPtr StationOf(const PlayerShip& ship) {
  const FleetPtr near = FleetManager::GetFleetByID(ship.dockFleetID);
  return near ? near : FleetManager::GetFleetFromAllSystems(ship.dockFleetID);
}

}  // namespace

BEHAVIOUR_TABLE(PlaneTagBase) {
  table.Fields<&PlaneTagBase::tn, &PlaneTagBase::tl, &PlaneTagBase::frame, &PlaneTagBase::portrait,
               &PlaneTagBase::planeState, &PlaneTagBase::settings, &PlaneTagBase::windowToHide,
               &PlaneTagBase::windowToShow>();
  table.Operation<&PlaneTagBase::Click>("Click");
  table.Operation<&PlaneTagBase::ChangeState>("ChangeState");
}

void PlaneTagBase::SetPlane(PlayerShipPtr pp, const SceneObject& model) {
  playerPlane = std::move(pp);
  const PlaneBody* const body = model.Get<PlaneBody>();
  // Without a body the ship is stored all the same, but texts, mark and icon stay as they were.
  if (!body) return;
  Write(tn, body->GetPlaneNameShort());
  Write(tl, body->GetShipTypeName());
  if (const engine::TexturePtr picture = portrait ? body->GetPicture() : nullptr) portrait->SetTexture(picture);
  UpdateMark();
  UpdateIcon();
}

void PlaneTagBase::UpdateIcon() {
  if (planeState) planeState->SetEnabled(playerPlane && !inOtherBase);
  if (playerPlane) PlayerShipsInBase::ShowStateIcon(planeState, *playerPlane);
}

void PlaneTagBase::UpdateMark() {
  const bool isShown = playerPlane && !inOtherBase && playerPlane == PlayerShipsInBase::playerPlane;
  if (tn) tn->format.color = isShown ? kShownShip : Theme::Get().colours.text;
  CardList::MarkCard(frame, isShown);
}

void PlaneTagBase::InOtherBase() {
  inOtherBase = true;
  Show(settings, false);
  if (portrait) portrait->Object().SetOpacity(kElsewhereOpacity);
  if (tn) tn->Object().SetOpacity(kElsewhereOpacity);
  UpdateMark();
  UpdateIcon();
  if (!playerPlane) return;
  const FleetPtr station = StationOf(*playerPlane);
  // A station that is gone, hostile or closed to docking falls through to the transit text, and
  // then the ship's own data change, not just its card.
  if (station && !station->IsEnemy() && DockingPermission::CanDockAtFleet(station))
    return Write(tl, station->GetMyName());
  Write(tl, "<color=yellow>" + Trl::Get("tInTransit") + "</color>");
  playerPlane->state = 1;  // it cannot stay there, and rejoins the player
  playerPlane->dockFleetID.clear();
}

void PlaneTagBase::Click() {
  if (!playerPlane) return;
  if (inOtherBase) return SayWhereItIs();
  PlayerShipsInBase::LoadPlane(playerPlane);
  Show(windowToHide, false);
  Show(windowToShow, true);
}

void PlaneTagBase::SayWhereItIs() const {
  const FleetPtr station = StationOf(*playerPlane);
  // The null test has to come first, as the last line reads the station's name.
  if (!station || playerPlane->CanFly()) return Dialogue::Show("tD_ShipInTransit");
  if (playerPlane->dockFleetID == Player::GetDockFleetID()) return Dialogue::Show("tD_ShipDockedAtThisFleet");
  Dialogue::Show(Trl::GetFormat("tD_ShipDockedAtFleet", wording::White(station->GetMyName())));
}

void PlaneTagBase::ChangeState() {
  if (!playerPlane) return;
  playerPlane->ChangeState();
  UpdateIcon();
  // The hangar prints the state of its own ship, so for another one the card's icon is enough.
  if (playerPlane == PlayerShipsInBase::playerPlane) PlayerShipsInBase::PrintState();
}

}  // namespace game
