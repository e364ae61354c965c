/*
 * Keeps a ship's record and its model on the stand in step, and prints what is said about it.
 * LoadPlayerPlane shows the player's ship at pIndex, LoadShopShip one that is for sale; both go
 * through BuildModel, which replaces the model, and Present, which lifts, lights and frames it.
 * Neither does anything until SetUp has made the stand. The shown ship is held in static fields,
 * so all screens share it, and revision counts its changes.
 */
#include "economy/hangar/PlayerShipsInBase.h"

#include "combat/hulls/CargoHold.h"
#include "combat/hulls/Hull.h"
#include "core/services/DevLog.h"
#include "core/services/Labelled.h"
#include "core/services/Trl.h"
#include "core/touch/BaseCamera.h"
#include "economy/hangar/HangarRoom.h"
#include "economy/hangar/PlaneShadowHangar.h"
#include "economy/hangar/PlaneStand.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Atlas.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/docking/DockingPayment.h"
#include "universe/docking/DockingTrigger.h"

namespace game {

BEHAVIOUR_TABLE(PlayerShipsInBase) {
  table.Operation<&PlayerShipsInBase::ShowNextReadyToFlyPlane>("ShowNextReadyToFlyPlane");
}

void PlayerShipsInBase::OnStart() {
  instance = this;
  playerPlane = nullptr;  // the last visit's
  Run(SetUp());
}

Routine PlayerShipsInBase::SetUp() {
  co_await engine::Frames(9);  // until the room stands in its place
  const engine::Transform* const dock = DockingTrigger::GetDockedPos();
  hangarPos = SceneObject::Create("Stand");
  engine::Transform& stand = hangarPos->Place();
  if (dock) stand.SetPlace(dock->Position(), dock->Turn());
  BaseCamera::SetPosition(stand.Position());
  PlaneShadowHangar::SetPosition(stand.Position(), stand.Turn());
  pIndex = Player::GetDefaultPlaneIndex();
  LoadPlayerPlane();
}

// --- Which ship is shown.

void PlayerShipsInBase::LoadPlane(int i) {
  if (!instance) return;
  instance->pIndex = i;
  instance->LoadPlayerPlane();
}

void PlayerShipsInBase::LoadPlane(const PlayerShipPtr& pp) {
  if (const int index = Player::GetPlaneIndex(pp); index >= 0) LoadPlane(index);
}

void PlayerShipsInBase::RefreshPlayerPlane() {
  if (instance) instance->LoadPlayerPlane();
}

void PlayerShipsInBase::ShowOtherPlane(int step) {
  const int count = Player::GetPlanesCount();
  for (int tries = 0; tries < kMostTries && count > 0; ++tries) {
    // Adding count keeps the remainder from going negative: with 5 ships, a step of -1 from 0
    // gives 4. Ships docked elsewhere are passed over.
    pIndex = (pIndex + step + count) % count;
    if (Player::GetPlayerPlane(pIndex)->dockFleetID == Player::GetDockFleetID()) return LoadPlayerPlane();
  }
}

void PlayerShipsInBase::ShowNextReadyToFlyPlane(int dir) {
  const int count = Player::GetPlanesCount();
  // The search runs on a local index, so that with no ship ready pIndex and the shown ship stay.
  // With steps of one, the last try comes back to the shown ship itself.
  for (int tries = 0, index = pIndex; tries < count; ++tries) {
    index += dir;
    index = index >= count ? 0 : index < 0 ? count - 1 : index;
    if (Player::GetPlayerPlane(index)->CanFly()) return LoadPlane(index);
  }
}

void PlayerShipsInBase::ResetIndex() {
  const std::vector<PlayerShipPtr> here = Player::GetShipsInCurrentBase();
  pIndex = here.empty() ? 0 : Player::GetPlaneIndex(here.front());
}

void PlayerShipsInBase::SortShips() {
  // Held as a pointer, since the sort can change which ship pIndex stands for.
  const PlayerShipPtr shown = instance ? Player::GetPlayerPlane(instance->pIndex) : nullptr;
  Player::SortShips();
  if (!shown) return;
  instance->pIndex = Player::GetPlaneIndex(shown);
  instance->PrintName();
}

// --- The model.

bool PlayerShipsInBase::BuildModel(PlayerShipPtr ship) {
  Show(currentShip, false);
  SceneObject::Destroy(currentShip.Get());
  currentShip = nullptr;
  planeBody = nullptr;
  playerPlane = std::move(ship);
  // Marks the cargo as known, so that OnFrame does not load it a second time.
  loadedCargo = playerPlane ? playerPlane->cargoSaveString : "";
  ++revision;
  const SceneObject* const model = playerPlane ? playerPlane->GetPrefab() : nullptr;
  if (!model || !model->Get<PlaneBody>()) return false;
  currentShip = SceneObject::CopyAt(*model, hangarPos->Place().Position(), hangarPos->Place().Turn());
  planeBody = currentShip->Get<PlaneBody>();
  planeBody->SetPlayerPlane(playerPlane);
  return true;
}

// Needs the model and record that BuildModel left. The camera goes no farther than zoomHMax: if a
// ship needs 17 and the limit is 15, it stands at 15 and HangarRoom::OnFrame widens the view for
// the rest.
void PlayerShipsInBase::Present() {
  PlaneStand::LetHover(*currentShip);
  HangarRoom::Shelter(*currentShip);
  BaseCamera::UpdateViewParams();
  // Another kind of ship is first seen whole; the player's own zoom lasts while it stays.
  if (std::exchange(framedShip, playerPlane->shipID) != playerPlane->shipID)
    BaseCamera::zoom = std::min(HangarRoom::WholeShipDistance(), float(BaseCamera::zoomHMax));
}

void PlayerShipsInBase::LoadPlayerPlane() {
  if (!hangarPos || !BuildModel(Player::GetPlayerPlane(pIndex))) return;
  planeBody->ApplyUpgrades();
  playerPlane->ApplyDataToPlaneBody(*planeBody);
  Present();
  PrintName();
  Run(ShowDamage());
}

// Leaves pIndex alone, so that a later RefreshPlayerPlane brings the player's own ship back.
void PlayerShipsInBase::LoadShopShip(ePlayerShip shipID) {
  if (hangarPos && BuildModel(Player::CreatePlayerPlane(eShip(shipID), Player::GetDockFleetID()))) Present();
}

// Stories, jobs and gates give ships and take wares without knowing of the hangar.
void PlayerShipsInBase::OnFrame() {
  if (!playerPlane || !planeBody) return;
  const bool isCargoNew = playerPlane->cargoSaveString != loadedCargo;
  // PrintName renews ownedShips, so a gained or lost ship causes one reprint and not one in every
  // frame.
  if (!isCargoNew && ownedShips == Player::GetPlanesCount()) return;
  loadedCargo = playerPlane->cargoSaveString;
  CargoHold* const hold = planeBody->Object().Get<CargoHold>();
  if (isCargoNew && hold) hold->LoadFromString(loadedCargo);
  PrintName();
}

Routine PlayerShipsInBase::ShowDamage() {
  co_await engine::NextFrame();  // the hull starts unharmed
  // Read after the wait, as the ship may have been replaced or removed meanwhile.
  Hull* const hull = currentShip ? currentShip->Get<Hull>() : nullptr;
  if (hull && playerPlane) hull->SetHP(playerPlane->HP);
}

// The model's cargo and hull lag a frame behind the record.
void PlayerShipsInBase::StoreWeapons() {
  if (!planeBody || !playerPlane) return;
  // Saving from the model can overwrite these two, so they are set aside and put back: a record of
  // 40 HP whose hull still stands at 100 keeps its 40.
  const int hitPoints = playerPlane->HP;
  std::string cargo = playerPlane->cargoSaveString;
  playerPlane->Save_Ammo_HP_Hardpoints(*planeBody);
  playerPlane->HP = hitPoints;
  playerPlane->cargoSaveString = std::move(cargo);
  // Comes after the record is complete, since the new model is built from it.
  RefreshPlayerPlane();
  SaveGameNow();
}

void PlayerShipsInBase::SaveGameNow() {
  DevLog::Log("Game: SaveGameNow->Save");
  Player::Save();
}

// --- What is said about it.

void PlayerShipsInBase::ChangePlaneState() {
  if (!playerPlane) return;
  playerPlane->ChangeState();
  PrintName();
}

void PlayerShipsInBase::PrintState() {
  if (instance) instance->PrintName();
}

std::string PlayerShipsInBase::GetPositionText() const {
  const std::vector<PlayerShipPtr> here = Player::GetShipsInCurrentBase();
  // A shown ship that is not docked here gets no text.
  const auto shown = std::ranges::find(here, Player::GetPlayerPlane(pIndex));
  return shown == here.end() ? "" : fmt::format("{}/{}", shown - here.begin() + 1, Player::GetShipsNumInCurrentFleet());
}

void PlayerShipsInBase::PrintName() {
  // Counted even when there is no model, so that a reader of revision also notices that the ship
  // is gone.
  ++revision;
  ownedShips = Player::GetPlanesCount();
  if (!planeBody || !playerPlane) return;
  PrintName(tm, tmDetails);
  Write(shipNum, GetPositionText());
  Write(tmState, StateText());
  ShowStateIcon(stateIcon, *playerPlane);
}

void PlayerShipsInBase::PrintName(const Ref<Text3D>& tm1, const Ref<Text3D>& tm2) {
  if (!planeBody) return;
  Write(tm1, Trl::Get(planeBody->myName));  // the full name would say the type twice
  Write(tm2, planeBody->GetShipTypeName());
}

std::string PlayerShipsInBase::StateText() {
  if (playerPlane->state != 0) return "<color=#AAFFAA>" + Trl::Get("tShipState_Fly") + "</color>";
  std::string state = Trl::Get("tShipState_Stay");
  // A fee of 0 adds no line, and a ship set to fly shows no fee at all.
  if (const int fee = DockingPayment::GetPricePer4Hours(*playerPlane); fee > 0)
    state += "\n" + Labelled("tDockingFee", fmt::format("{}/4{}", Accent(fee, Trl::credits_letter()),
                                                        Trl::Get("tTimeValue_hour_letter")));
  return state;
}

void PlayerShipsInBase::ShowStateIcon(const Ref<MeshRenderer>& icon, const PlayerShip& ship) {
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  // Any other state leaves the icon as it was.
  if (!icon || !icons || (ship.state != 0 && ship.state != 1)) return;
  // The first need wins: a ship both damaged and short of fuel shows as damaged. If it cannot fly,
  // the mesh is then "ship_state/parked_damaged".
  const char* const need = ship.IsDamaged()    ? "damaged"
                           : ship.NeedReload() ? "ammo"
                           : ship.NeedRefuel() ? "fuel"
                                               : "ready";
  icon->mesh = icons->GetMesh(fmt::format("ship_state/{}_{}", ship.CanFly() ? "flying" : "parked", need));
}

}  // namespace game
