/*
 * Lifts each carrier over terrain and then moves at most one of them to the middle, provided that
 * no targets, fixed objects or hostile party speak against it.
 */
#include "mission/control/CenterCarrier.h"

#include "base/Log.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/Squadron.h"
#include "mission/control/Mission.h"
#include "mission/control/MissionGenerator.h"
#include "scenery/ground/Location.h"

namespace game {
namespace {

constexpr float kCarrierOverGround = 400;

// By what never flies: stations, gates, outposts and depots.
bool IsMiddleTaken() {
  constexpr float kMiddle = 100;
  return std::ranges::any_of(MissionGenerator::tasks, [](const Task& task) {
    // The height is multiplied away, so only the distance on the ground plane counts.
    return task.squadron && glm::length(task.squadron->Place().Position() * Vec3(1, 0, 1)) < kMiddle;
  });
}

}  // namespace

BEHAVIOUR_TABLE(CenterCarrier) {
  table.Fields<&CenterCarrier::disableCentering>();
}

void CenterCarrier::OnStart() {
  // This comes before the checks, because it also applies to carriers that do not move to the
  // middle.
  if (Location::HasTerrain()) Place().Move(Place().Up() * (kCarrierOverGround - Place().Position().y));
  if (blockMove || first) return;
  // Claimed before the remaining checks: if they fail for this carrier, the next one does not try
  // instead.
  first = this;
  if (Mission::GetTargetsCount() > 0 || IsMiddleTaken()) return;
  const Hull* hull = Hull::Get(&Object());
  if (!hull || hull->party == eParty::enemy) return;
  engine::Log::Info("<color=green>moving carrier to center</color>");
  Place().SetPosition({0, Place().Position().y, 0});
}

}  // namespace game
