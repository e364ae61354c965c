#include "economy/hangar/PlayerShipsInBase.h"

#include "combat/hulls/Hull.h"
#include "core/services/Trl.h"
#include "core/touch/BaseCamera.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/docking/DockingPayment.h"
#include "universe/docking/DockingTrigger.h"

namespace game {

BEHAVIOUR_TABLE(PlayerShipsInBase) {
  table.Operation<&PlayerShipsInBase::ShowNextPlane>("ShowNextPlane");
  table.Operation<&PlayerShipsInBase::ShowPrewPlane>("ShowPrewPlane");
  table.Operation<&PlayerShipsInBase::ChangePlaneState>("ChangePlaneState");
}

void PlayerShipsInBase::OnStart() {
  instance = this;
  Run(SetUp());
}

Routine PlayerShipsInBase::SetUp() {
  co_await engine::Frames(9);  // until the station stands
  if (const engine::Transform* const dock = DockingTrigger::GetDockedPos())
    hangarPos->Place().SetPlace(dock->Position(), dock->Turn());
  BaseCamera::SetPosition(hangarPos->Place().Position());
  pIndex = Player::GetDefaultPlaneIndex();
  LoadPlayerPlane();
}

void PlayerShipsInBase::LoadPlane(int i) {
  if (!instance) return;
  instance->pIndex = i;
  instance->LoadPlayerPlane();
}

void PlayerShipsInBase::LoadPlane(const PlayerShipPtr& pp) {
  if (const int index = Player::GetPlaneIndex(pp); index >= 0) LoadPlane(index);
}

void PlayerShipsInBase::RefreshPlayerPlane() {
  if (instance && currentShip) instance->LoadPlayerPlane();
}

void PlayerShipsInBase::LoadPlayerPlane() {
  SceneObject::Destroy(currentShip.Get());
  playerPlane = Player::GetPlayerPlane(pIndex);
  const SceneObject* const model = playerPlane ? playerPlane->GetPrefab() : nullptr;
  if (!model) return;
  Write(shipNum, fmt::format("{}/{}", pIndex + 1, Player::GetShipsNumInCurrentFleet()));
  currentShip = SceneObject::CopyAt(*model, hangarPos->Place().Position(), hangarPos->Place().Turn());
  planeBody = currentShip->Get<PlaneBody>();
  if (planeBody) {
    planeBody->SetPlayerPlane(playerPlane);
    playerPlane->ApplyDataToPlaneBody(*planeBody);
  }
  PrintName();
  BaseCamera::UpdateViewParams();
  Run(ShowDamage());
}

Routine PlayerShipsInBase::ShowDamage() {
  co_await engine::NextFrame();  // the hull starts unharmed
  Hull* const hull = currentShip ? currentShip->Get<Hull>() : nullptr;
  if (hull && playerPlane) hull->SetHP(playerPlane->HP);
}

void PlayerShipsInBase::ShowOtherPlane(int step) {
  const int count = Player::GetPlanesCount();
  for (int tries = 0; tries < kMostTries && count > 0; ++tries) {
    pIndex = (pIndex + step + count) % count;
    if (Player::GetPlayerPlane(pIndex)->dockFleetID == Player::GetDockFleetID()) return LoadPlayerPlane();
  }
}

void PlayerShipsInBase::ChangePlaneState() {
  if (!playerPlane) return;
  playerPlane->ChangeState();
  PrintName();
}

void PlayerShipsInBase::PrintName() {
  if (!planeBody || !playerPlane) return;
  Write(tm, planeBody->GetPlaneName());
  if (playerPlane->CanFly()) return Write(tmState, "<color=#AAFFAA>" + Trl::Get("tShipState_Fly") + "</color>");
  std::string state = Trl::Get("tShipState_Stay");
  if (const int fee = DockingPayment::GetPricePer4Hours(*playerPlane); fee > 0)
    state += fmt::format("\n{}: {}/4h", Trl::Get("tDockingFee"), Accent(fee, Trl::credits_letter()));
  Write(tmState, std::move(state));
}

}  // namespace game
