/*
 * Joins the waiting sectors to free joints and adds hubs when none fits. Each hub or sector that
 * is placed takes its room and offers its own joints, so slots and room must change together.
 */
#include "economy/stations/JointedStationBuilder.h"

namespace game {

using engine::Quat;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(JointedStationBuilder) {}

void JointedStationBuilder::AddSlots(const SceneObject& t) {
  for (SceneObject* child : t.Children())
    if (child->GetName() == kJoint) slots.emplace_back(child);
}

void JointedStationBuilder::AddHub(const Pieces& hubs, int index, Vec3 position) {
  const SceneObject* const hub = AddPiece(hubs, index, position);
  if (!hub) return;
  room.Take(*hub);
  AddSlots(*hub);
}

void JointedStationBuilder::PlaceSectors(const Pieces& hubs, int furtherHub) {
  constexpr int kMostHubsForOne = 4;
  if (slots.empty()) sectors.clear();  // the hubs have no joints
  // The list is emptied first, and a sector that finds no place is dropped. The attempt comes
  // before the count in the condition, so the fourth further hub is still tried.
  for (const auto& sector : std::exchange(sectors, {})) {
    for (int tries = 0; sector && !TryToJoin(*sector) && tries < kMostHubsForOne; ++tries)
      AddHub(hubs, furtherHub, FindFreeSite());
  }
}

bool JointedStationBuilder::TryToJoin(SceneObject& sector) {
  constexpr float kLongestDrop = 400;  // arms that grow up or down stay where ships can fly
  // The oldest joint that fits wins, as new ones are added at the end.
  const auto slot = std::ranges::find_if(slots, [&](const auto& joint) {
    return std::abs(joint->Place().Position().y - Place().Position().y) < kLongestDrop &&
           room.Fits(sector, joint->Place());
  });
  if (slot == slots.end()) return false;
  sector.Place().SetPlace((*slot)->Place().Position(), (*slot)->Place().Turn());
  // Has to happen before AddSlots, which may move the vector's contents and leave the iterator
  // dangling.
  slots.erase(slot);
  room.Take(sector);
  Adopt(sector);
  const SceneObject* const roll = sector.Child("Roll");  // where a ship keeps its children from its start on
  AddSlots(roll ? *roll : sector);
  return true;
}

// Sites lie on widening circles, between the directions in which arms grow.
Vec3 JointedStationBuilder::FindFreeSite() {
  constexpr int kSitesRound = 6;
  constexpr float kFirstCircle = 400, kNextCircle = 150;
  constexpr Vec3 kRoomForHub{300, 220, 300};
  while (true) {
    // Site 7 lies on circle 1, at 90 degrees and a distance of 550. The counter never goes back,
    // so no site is offered twice.
    const int site = nextSite++, circle = site / kSitesRound;
    const Quat turn = engine::AngleAxis(30 + 60 * float(site % kSitesRound), engine::kUp);
    const Vec3 position = turn * engine::kForward * (kFirstCircle + kNextCircle * float(circle));
    if (room.IsFree(Place().PointToWorld(position), kRoomForHub)) return position;
  }
}

}  // namespace game
