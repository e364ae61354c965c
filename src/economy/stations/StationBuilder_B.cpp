/*
 * Grows a station outwards from one randomly drawn start piece. Arriving modules are queued and
 * flagged, and the next OnFrame runs Build, which sets the hub, has PlaceSectors attach the
 * modules and closes the joints still listed in slots. The boxes in room are what keeps these
 * pieces apart.
 */
#include "economy/stations/StationBuilder_B.h"

#include "base/Random.h"
#include "economy/stations/Station_B_Sector.h"

namespace game {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(StationBuilder_B) {
  table.Fields<&StationBuilder_B::ends, &StationBuilder_B::starts>();
}

void StationBuilder_B::AddSector(SceneObject& sector) {
  if (auto* builder = Need<StationBuilder_B>(eShip::station_B_builder, {200, 100, 0}, 20)) builder->AddSectorI(sector);
}

void StationBuilder_B::AddSectorI(SceneObject& t) {
  if (!t.Get<Station_B_Sector>()) return;
  sectors.emplace_back(t);
  rebuild = true;
}

void StationBuilder_B::OnFrame() {
  if (rebuild) Build();
}

void StationBuilder_B::Build() {
  const Random::Seeded draws(seed);
  rebuild = false;
  // Boxes do not vanish with a new build; old ones would block the very modules that are placed
  // again.
  room = {};
  const int start = Random::Int(0, int(starts.size()));
  AddHub(starts, start, Vec3(0));
  PlaceSectors(starts, start);
  for (const auto& slot : std::exchange(slots, {})) CloseJoint(slot->Place());
  Finish();
  TurnWithTime();
  ClearRocks();
}

// Where the drawn piece has no room, the next one of the list is tried.
void StationBuilder_B::CloseJoint(const engine::Transform& joint) {
  const auto drawn = size_t(Random::Int(0, int(ends.size())));
  // With 5 ends and a draw of 3 the order is 3, 4, 0, 1, 2. A joint where none fits stays open.
  for (size_t i = 0; i < ends.size(); ++i) {
    const auto& end = ends[(drawn + i) % ends.size()];
    if (end && room.Fits(*end, joint))
      return room.Take(SceneObject::CopyAt(*end, joint.Position(), joint.Turn(), &Object()));
  }
}

}  // namespace game
