/*
 * Remembers what last hit the flown ship and picks a hint that suits it. The hits overwrite one
 * shared value, which starts as Fighters, and Choose reads it once the ship is lost. Hints that
 * would not help in the present situation are struck out before one is drawn at random.
 */
#include "mission/control/DefeatHint.h"

#include "base/EnumNames.h"
#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/HullManager.h"
#include "combat/weapons/Missile.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "mission/control/Mission.h"

namespace game {
namespace {

NAMED_ENUM(eBlow, Wall, BigShip, Rockets, Fighters, Wormhole)  // their names are in the keys of the hints

eBlow lastBlow = eBlow::Fighters;

bool HasOtherOwnShip() {
  // A ship that has jumped out is of no use, even though it is alive.
  return std::ranges::any_of(PlayerSquadron::GetPlanes(), [](const auto& ship) {
    return ship && ship->IsAlive() && !PlayerSquadron::IsJumpedOut(ship->Object());
  });
}

bool HasMetTurrets() {
  return std::ranges::any_of(HullManager::All(), [](const engine::Ref<Hull>& hull) {
    return hull && hull->party == eParty::enemy && !hull->IsSmallShip();
  });
}

// At least one number always remains, which Choose relies on. A wall can lose 1 and 3 but keeps 2,
// the big ship and the fighters can lose only 2, and rockets lose none.
std::vector<int> HintsThatHelp() {
  if (lastBlow == eBlow::Wormhole) return {1};
  std::vector<int> numbers{1, 2, 3};
  if (lastBlow == eBlow::Wall && !HasMetTurrets()) std::erase(numbers, 1);
  if (lastBlow == eBlow::Wall && MUI_data::Get(eCheck::autoAvoidObstacles)) std::erase(numbers, 3);
  if ((lastBlow == eBlow::BigShip || lastBlow == eBlow::Fighters) && !HasOtherOwnShip()) std::erase(numbers, 2);
  return numbers;
}

}  // namespace

void DefeatHint::OnCollision() {
  lastBlow = eBlow::Wall;
}

void DefeatHint::OnWormhole() {
  lastBlow = eBlow::Wormhole;
}

void DefeatHint::OnShot(const Missile& shot) {
  const Hull* const shooter = shot.GetShooter() ? shot.GetShooter()->GetUpwards<Hull>() : nullptr;
  // The kind of shot is tested first, so a rocket from a big ship counts as Rockets. A plain shot
  // whose shooter is unknown counts as Fighters.
  lastBlow = shot.IsRocket() || shot.isHoming     ? eBlow::Rockets
             : shooter && !shooter->IsSmallShip() ? eBlow::BigShip
                                                  : eBlow::Fighters;
}

std::string DefeatHint::Choose() {
  if (!Mission::IsShipLost()) return "";
  const std::vector<int> numbers = HintsThatHelp();
  const int number = numbers[size_t(engine::Random::Int(0, int(numbers.size())))];
  // A wall with number 2 gives the key tHintLost_Wall_2.
  return Trl::Get(fmt::format("tHintLost_{}_{}", engine::NameOf(lastBlow), number));
}

}  // namespace game
