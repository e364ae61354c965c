/*
 * Hooks into the destruction of the hull and turns the hold into floating cargo. Chance decides
 * only if the hold yielded nothing.
 */
#include "combat/hulls/CargoDropper.h"

#include "base/Random.h"
#include "combat/hulls/CargoHold.h"
#include "combat/hulls/Hull.h"
#include "economy/trade/SpaceCargo.h"

namespace game {

BEHAVIOUR_TABLE(CargoDropper) {}

void CargoDropper::OnCreate() {
  if (Hull* hull = Hull::Get(&Object())) hull->SetDestroyCallback({this, &CargoDropper::DropCargoOnDestroyed});
}

void CargoDropper::DropCargoOnDestroyed() {
  constexpr int kBasicWares = int(eWare::nuclear_fuel) + 1;
  if (DropWhatIsHeld() || size < 1) return;
  // The upper bound is not drawn itself: a size of 8 gives 5 to 7 units.
  for (int left = engine::Random::Int(size / 2 + 1, size); left > 0; --left)
    SpaceCargo::Drop(eWare(engine::Random::Int(0, kBasicWares)));
}

bool CargoDropper::DropWhatIsHeld() const {
  const CargoHold* hold = Object().Get<CargoHold>();
  bool dropped = false;
  // Without a hold the loop ends at once and the result is false, which leads to the random wares.
  for (int ware = 0; hold && ware < int(eWare::num); ++ware) {
    if (hold->Get(eWare(ware)) < 1) continue;
    SpaceCargo::Drop(eWare(ware));
    dropped = true;
  }
  return dropped;
}

}  // namespace game
