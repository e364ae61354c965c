/*
 * Gives the warships of a side their places and each its own track beside the common one. The
 * first ship of a side to register creates the formation from a template; Init moves it to the
 * track and measures that, and RegisterInt then hands out the places one by one. Two static
 * references, one for each side, let later ships find the same formation. Init has to run before
 * RegisterInt, which relies on the points and the length that it stores.
 */
#include "combat/squadrons/ShipFormation.h"

#include "combat/squadrons/Ship.h"
#include "scene/Templates.h"
#include "scenery/ground/TrackBoat.h"

namespace game {
namespace {

using engine::Normalized;
using engine::SceneObject;
using engine::Vec3;

constexpr const char* kFormationTemplate = "SHIPS/Formation";
constexpr Vec3 kSeaPlaces[] = {{0, 0, 0},    {220, 0, -200}, {-220, 0, -200},
                               {0, 0, -450}, {440, 0, -400}, {-440, 0, -400}};

// The variable exists for the effect of its initialiser, which registers the template during
// static initialisation.
[[maybe_unused]] const bool formationRegistered = [] {
  engine::Templates::Register(kFormationTemplate, [](SceneObject& top) {
    auto& formation = top.Add<ShipFormation>();
    for (const Vec3 place : kSeaPlaces)
      formation.pos.emplace_back(SceneObject::Create("Place", &top))->Place().SetLocalPosition(place);
  });
  return true;
}();

TrackBoat* FindTrackOf(eParty party) {
  for (TrackBoat* track : SceneObject::FindAll<TrackBoat>())
    if (party == eParty::enemy ? track->enemyShip : track->ourShip) return track;
  return nullptr;
}

Vec3 AtSeaLevel(const SceneObject& object) {
  return object.Place().Position() * Vec3(1, 0, 1);
}

}  // namespace

BEHAVIOUR_TABLE(ShipFormation) {
  table.Fields<&ShipFormation::moveSpeed, &ShipFormation::turnSpeed, &ShipFormation::pos>();
}

void ShipFormation::Register(Ship& ship) {
  if (ShipFormation* formation = InitInstance(ship)) formation->RegisterInt(ship);
}

ShipFormation* ShipFormation::InitInstance(const Ship& ship) {
  // A ship without a hull counts as a friend.
  const bool isEnemy = ship.GetHull() && ship.GetHull()->party == eParty::enemy;
  // This is a reference to the static of the side, so the assignment below is what later ships
  // find.
  engine::Ref<ShipFormation>& formation = isEnemy ? instanceEnemy : instanceFriend;
  if (formation) return formation.Get();
  formation =
      SceneObject::CopyAt(*engine::Templates::Find(kFormationTemplate), ship.Place().Position(), engine::kNoTurn)
          .Get<ShipFormation>();
  if (formation) formation->Init(isEnemy ? eParty::enemy : eParty::friend_);
  return formation.Get();
}

void ShipFormation::Init(eParty party) {
  // Empty references have to go first, since the next line follows each one that is left.
  std::erase_if(pos, [](const auto& place) { return !place; });
  for (const engine::Ref<SceneObject>& place : pos) place->SetActive(false);
  track = FindTrackOf(party);
  const SceneObject* nearest = track ? track->FindNearestNode(Object()) : nullptr;
  if (!nearest) return;
  Place().SetPosition(AtSeaLevel(*nearest));
  // The places are children of the formation and turn with it, so ships that take them face along
  // the first leg.
  if (const SceneObject* next = track->GetNextNode(nearest)) Place().LookAt(AtSeaLevel(*next));
  trackPos = GetTrackNodesPos();
  trackLength = GetTrackLength(trackPos);
}

ShipFormation::Points ShipFormation::GetTrackNodesPos() const {
  Points points;
  const SceneObject* node = track ? track->FindNearestNode(Object()) : nullptr;
  // The limit on the number of points ends the walk even where the nodes lead back to the first
  // one.
  for (; node && points.size() < track->point.size(); node = track->GetNextNode(node))
    points.push_back(node->Place().Position());
  return points;
}

float ShipFormation::GetTrackLength(const Points& pos) {
  float length = 0;
  // The index wraps round, so the way from the last point to the first counts too: a square with
  // sides of 100 gives 400, a single point 0.
  for (size_t i = 0; i < pos.size(); ++i) length += glm::distance(pos[i], pos[(i + 1) % pos.size()]);
  return length;
}

// Each waypoint moves along the line that halves its corner, as far as the ship stands beside the first leg.
ShipFormation::Points ShipFormation::GetOffsetedTrackNodesPos(Vec3 shipPos) const {
  const size_t count = trackPos.size();
  if (count < 2) return trackPos;
  // What is left of toShip without its part along the leg is the distance to the side, and the
  // sign of the cross product tells which side. With ahead (0, 0, 1) and toShip (220, 0, -200) the
  // cross product has y = 220, so side is 1, the rest is (220, 0, 0) and the offset 220.
  const Vec3 ahead = Normalized(trackPos[1] - trackPos[0]), toShip = shipPos - trackPos[0];
  const float side = glm::cross(ahead, toShip).y < 0 ? -1 : 1;
  const float offset = side * glm::length(toShip - ahead * glm::dot(toShip, ahead));
  Points points;
  for (size_t i = 0; i < count; ++i) {
    const Vec3 here = trackPos[i];
    const Vec3 inwards =
        Normalized(trackPos[(i + count - 1) % count] - here) + Normalized(trackPos[(i + 1) % count] - here);
    points.push_back(here + Normalized(inwards) * offset);
  }
  return points;
}

void ShipFormation::RegisterInt(Ship& ship) {
  if (shipsNum >= pos.size()) return;
  if (SceneObject* place = pos[shipsNum++].Get()) {
    // The ship has to be moved before its track is worked out below, because the offset is
    // measured from its new position.
    ship.Place().SetPlace(place->Place().Position(), place->Place().Turn());
    SceneObject::Destroy(place);
  }
  // Without a track, or with a single waypoint, the length is 0: the ship keeps its place but gets
  // no track, and the division below has no zero under it.
  if (trackLength <= 0) return;
  Points own = GetOffsetedTrackNodesPos(ship.Place().Position());
  // For a common track of 4000 and an own one of 5000, a moveSpeed of 20 becomes 25, and both
  // rounds take 200 seconds.
  const float speed = moveSpeed * GetTrackLength(own) / trackLength;
  ship.InitTrack(std::move(own), speed, turnSpeed);
}

}  // namespace game
