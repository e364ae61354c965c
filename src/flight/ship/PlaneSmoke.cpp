/*
 * Runs up to two smoke trails from a point on a ship. OnCreate registers the point with the ship,
 * Smoke1 and Smoke2 start the trails, and Attach hands them to a wreck. Detatch or HideNow ends
 * the point; after either it must not be used again.
 */
#include "flight/ship/PlaneSmoke.h"

#include "base/Random.h"
#include "flight/ship/PlaneBody.h"
#include "mission/effects/FX_Effect.h"

namespace game {

using engine::SceneObject;

namespace {

bool TossCoin() {
  return engine::Random::Int(0, 2) == 0;
}

void LeaveBehind(FX_Effect* trail) {
  if (!trail) return;
  trail->Detach();
  trail->HideAfterSeconds(2);
}

}  // namespace

BEHAVIOUR_TABLE(PlaneSmoke) {
  table.Fields<&PlaneSmoke::bomber>();
}

void PlaneSmoke::OnCreate() {
  // Without a parent there is nothing to smoke from, so the object removes itself.
  if (!Object().Parent()) return SceneObject::Destroy(&Object());
  if (PlaneBody* const ship = Object().Parent()->Get<PlaneBody>()) ship->smoke = this;
}

void PlaneSmoke::Smoke1() {
  if (fx1) return;
  if (TossCoin()) ChangeSide();
  fx1 = Begin(TossCoin() ? eFX::smoke_White : eFX::smoke_Black);
}

void PlaneSmoke::Smoke2() {
  if (fx2) return;
  ChangeSide();
  // A coin is tossed for bombers alone; other ships have one kind of fire.
  fx2 = Begin(!bomber ? eFX::smoke_BlackFire : TossCoin() ? eFX::smoke_BlackFireBomber1 : eFX::smoke_BlackFireBomber2);
}

void PlaneSmoke::ChangeSide() {
  // Mirrors the point to the other side of the ship: x 3 becomes -3. A second call brings it back.
  Place().SetLocalPosition(Place().LocalPosition() * engine::Vec3(-1, 1, 1));
}

FX_Effect* PlaneSmoke::Begin(eFX kind) {
  FX_Effect* const effect = FX_Effect::Get(kind, Place().Position());
  if (!effect) return nullptr;
  // The trail hangs on the ship and not on this point, so a later ChangeSide leaves it where it
  // is.
  effect->Object().SetParent(Object().Parent());
  effect->Place().SetLocalTurn(engine::kNoTurn);
  return effect;
}

void PlaneSmoke::Attach(SceneObject& t) {
  Object().SetParent(&t);
  // As the trails are siblings of this point, moving the point alone would leave them on the old
  // ship.
  for (FX_Effect* const effect : {fx1.Get(), fx2.Get()})
    if (effect) effect->Object().SetParent(&t);
}

void PlaneSmoke::EndSmoke1() {
  // Clears fx1, so Smoke1 can start a new trail later.
  LeaveBehind(std::exchange(fx1, nullptr).Get());
}

void PlaneSmoke::Detatch() {
  Object().SetParent(nullptr);
  LeaveBehind(fx1.Get());
  LeaveBehind(fx2.Get());
  SceneObject::Destroy(&Object());
}

void PlaneSmoke::HideNow() {
  Detatch();
  // Detatch leaves fx1 and fx2 set, so the trails that it would let linger for two seconds can be
  // hidden at once.
  for (FX_Effect* const effect : {fx1.Get(), fx2.Get()})
    if (effect) effect->Hide();
}

}  // namespace game
