#include "combat/weapons/Weapons.h"

#include "state/saves/SaveFields.h"

namespace game {
namespace {

constexpr std::string_view kHardPoint = "_HardPoint";

// Depth first, without going into what was found.
template <class Visit>
void Walk(engine::SceneObject& object, Visit visit) {
  if (!visit(object)) return;
  for (engine::SceneObject* child : object.Children()) Walk(*child, visit);
}

}  // namespace

BEHAVIOUR_TABLE(Weapons) {}

void Weapons::OnCreate() {
  Walk(Object(), [this](engine::SceneObject& object) {
    if (object.GetName() != kHardPoint) return true;
    hardPoints.push_back(object.GetOrAdd<HardPoint>());
    return false;
  });
  ListCannons();
}

void Weapons::ListCannons() {
  cannons.clear();
  Walk(Object(), [this](engine::SceneObject& object) {
    if (object.GetName() == kHardPoint) return false;
    Cannon* cannon = object.Get<Cannon>();
    if (cannon) cannons.push_back(cannon);
    return !cannon;
  });
  for (const engine::Ref<HardPoint>& hardPoint : hardPoints)
    if (Cannon* mounted = hardPoint ? hardPoint->GetActiveCannon() : nullptr) cannons.push_back(mounted);
}

Cannon* Weapons::GetCannon(int index) const {
  return index >= 0 && index < GetCannonsCount() ? cannons[size_t(index)].Get() : nullptr;
}

void Weapons::ExtendShootTime(eCannonType cType, int t) {
  for (const engine::Ref<Cannon>& cannon : cannons) {
    if (!cannon || cannon->cannonType != cType) continue;
    cannon->maxAmmo += t;
    cannon->Reload();
  }
}

std::string Weapons::GetHardPointsSaveString() const {
  std::string saved = fmt::format("{}@", hardPoints.size());
  for (const engine::Ref<HardPoint>& hardPoint : hardPoints)
    saved += fmt::format("{}@", hardPoint ? hardPoint->GetActiveCannonIndex() : -1);
  return saved;
}

void Weapons::LoadHardPointsFromString(std::string_view s) {
  if (s.empty()) return;
  const SaveFields fields(s, '@');
  const int count = fields.Size(0);
  for (int i = 0; i < count && i < int(hardPoints.size()); ++i)
    if (hardPoints[size_t(i)]) hardPoints[size_t(i)]->SetActiveCannon(fields.Int(i + 1));
  ListCannons();
}

}  // namespace game
