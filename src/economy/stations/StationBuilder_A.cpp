/*
 * Lays modules out in rings of eight places. AddSector finds or makes the builder, AddSectorI
 * queues the module and raises a flag, and the next OnFrame answers the flag with one Build,
 * however many arrived. Build resets currentSector and each BuildDisk call takes its modules from
 * there on, so the counts passed must not add up to more than the list holds. Up to eight modules
 * go straight to BuildDisk, more go through BuildStack.
 */
#include "economy/stations/StationBuilder_A.h"

#include "base/Random.h"
#include "economy/stations/StationSector.h"

namespace game {
namespace {

using engine::Random;
using engine::SceneObject;

// Places times angle must stay 360, or a full ring would not close.
constexpr int kRingPlaces = 8;
constexpr float kPlaceAngle = 45;
// Indexes into separator, so that list must keep this order.
enum RingSeparator { kOpening, kBetween, kClosing };

// From the start of a disk: both corridors meet the ring, however short it is.
std::array<float, 2> CorridorAngles(int sectors) {
  if (sectors == 6 || sectors == 7) return {45, 225};
  if (sectors == 5) return {0, -135};
  if (sectors == 4) return {-45, -135};
  return {0, 180};
}

}  // namespace

BEHAVIOUR_TABLE(StationBuilder_A) {
  table.Fields<&StationBuilder_A::disksSeparation, &StationBuilder_A::separator, &StationBuilder_A::centers,
               &StationBuilder_A::corridors>();
}

void StationBuilder_A::AddSector(SceneObject& sector) {
  if (auto* builder = Need<StationBuilder_A>(eShip::station_A_builder, {0, 100, 0}, 0)) builder->AddSectorI(sector);
}

void StationBuilder_A::AddSectorI(SceneObject& t) {
  if (!t.Get<StationSector>()) return;
  sectors.emplace_back(t);
  rebuild = true;
}

void StationBuilder_A::OnFrame() {
  if (rebuild) Build();
}

void StationBuilder_A::Build() {
  const Random::Seeded draws(seed);
  rebuild = false;
  currentSector = 0;
  // Modules destroyed since they arrived drop out here, because BuildDisk dereferences its
  // entries.
  std::erase(sectors, nullptr);
  if (const int count = int(sectors.size()); count <= kRingPlaces) {
    BuildDisk(count, 0, float(count) * kPlaceAngle);
  } else {
    BuildStack();
  }
  Finish();
  // Comes before ClearRocks, which needs the station in its lasting pose.
  TurnWithTime();
  ClearRocks();
}

void StationBuilder_A::BuildStack() {
  int remaining = int(sectors.size());
  // 17 modules give 3 disks of at most 6, filled with 6, 6 and 5: the last disk takes what
  // remains.
  const int disks = remaining / kRingPlaces + 1, perDisk = std::min(remaining / disks + 1, kRingPlaces);
  for (int disk = 0; disk < disks; ++disk, remaining -= perDisk) {
    const int count = std::min(perDisk, remaining);
    const float height = disksSeparation * float(disk), startAngle = 90 * float(disk);
    BuildDisk(count, height, startAngle);
    const int center = disk == 0 ? int(centers.size()) - 1 : disk == disks - 1 ? 0 : 1;
    AddPiece(centers, center, engine::kUp * height, startAngle);
    BuildCorridors(count, height, startAngle, Random::Int(0, int(corridors.size())));
  }
}

void StationBuilder_A::BuildDisk(int num, float offsetY, float startAngle) {
  const bool isFull = num >= kRingPlaces;
  // An open ring has one separator more than sectors: 3 sectors from 135 degrees get separators at
  // 135, 180, 225 and 270, and the last pass places only the closing one.
  for (int i = 0; i <= num; ++i) {
    const float angle = float(i) * kPlaceAngle + startAngle;
    const RingSeparator kind = isFull ? kBetween : i == num ? kClosing : i == 0 ? kOpening : kBetween;
    AddPiece(separator, kind, engine::kUp * offsetY, angle);
    if (i == num) return;
    SceneObject& sector = *sectors[currentSector++];
    // The origin goes to the middle of the ring; the turn alone picks the place on it.
    sector.Place().SetPlace(Place().PointToWorld(engine::kUp * offsetY),
                            Place().Turn() * engine::AngleAxis(angle, engine::kUp));
    Adopt(sector);
  }
}

void StationBuilder_A::BuildCorridors(int num, float offsetY, float startAngle, int kind) {
  for (const float angle : CorridorAngles(num)) AddPiece(corridors, kind, engine::kUp * offsetY, startAngle + angle);
}

}  // namespace game
