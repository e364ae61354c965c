#include "combat/weapons/MissileManager.h"

#include "scene/Scenes.h"
#include "scene/Templates.h"

namespace game {

using engine::SceneObject;

namespace {

// In a battle that fills the pool the types take its places from each other all the time. Those that have lost theirs
// wait here, by type, so that nothing is copied or destroyed for it; and so do those that were made beforehand.
std::array<std::vector<engine::Ref<Missile>>, size_t(eMissile::num)> spareMissiles;
constexpr int kMadeAtOnceInACrowd = 16;

std::vector<engine::Ref<Missile>>& SparesOf(eMissile type) {
  std::vector<engine::Ref<Missile>>& spares = spareMissiles[size_t(type)];
  spares.reserve(MissileManager::kMostMissiles + kMadeAtOnceInACrowd);
  std::erase(spares, nullptr);
  return spares;
}

void MakeSpares(const Missile& original, SceneObject& parent, int count) {
  std::vector<engine::Ref<Missile>>& spares = SparesOf(original.type);
  for (int i = 0; i < count; ++i) {
    SceneObject& copy = SceneObject::Copy(original.Object(), &parent);
    copy.SetActive(true);  // it is created, and switches itself off
    spares.emplace_back(copy.Get<Missile>());
  }
}

// Where none waits, `count` are made first.
engine::Ref<Missile> TakeSpare(const Missile& original, SceneObject& parent, int count) {
  std::vector<engine::Ref<Missile>>& spares = SparesOf(original.type);
  if (spares.empty()) MakeSpares(original, parent, count);
  const engine::Ref<Missile> spare = spares.back();
  spares.pop_back();
  return spare;
}

// The next battle is fought with other weapons.
void DestroySpares() {
  for (std::vector<engine::Ref<Missile>>& spares : spareMissiles) {
    for (const engine::Ref<Missile>& spare : spares)
      if (spare) SceneObject::DestroyNow(&spare->Object());
    spares.clear();
  }
}

}  // namespace

BEHAVIOUR_TABLE(MissileManager) {}

void MissileManager::Initialize() {
  CreateInstance();
  if (instance) FillTemplates(instance->Object());
  InitializeData();
}

void MissileManager::CreateInstance() {
  if (const SceneObject* catalogue = engine::Templates::Find(kCatalogue))
    SceneObject::Copy(*catalogue).KeepAcrossScenes();
}

void MissileManager::FillTemplates(const SceneObject& t0) {
  for (const SceneObject* child : t0.Children()) {
    if (Missile* missile = child->Get<Missile>()) {
      templates.at(size_t(missile->type)) = missile;
    } else {
      FillTemplates(*child);
    }
  }
}

void MissileManager::InitializeData() {
  data.fill(nullptr);
  missilesNum = 0;
}

Missile* MissileManager::TemplateOf(eMissile type) {
  if (!instance) Initialize();
  return size_t(type) < templates.size() ? templates[size_t(type)].Get() : nullptr;
}

SceneObject& MissileManager::Parent() {
  [[maybe_unused]] static const int listener = engine::Scenes::OnLoaded(DestroySpares);
  if (!parent) {
    parent = SceneObject::Create("MISSILES");
    parent->KeepAcrossScenes();
  }
  return *parent;
}

void MissileManager::Stock(eMissile type, int count) {
  const Missile* original = TemplateOf(type);
  if (!original) return;
  const auto pooled = std::ranges::count_if(data, [type](const auto& one) { return one && one->type == type; });
  MakeSpares(*original, Parent(), std::min(count, kMostMissiles) - int(pooled) - int(SparesOf(type).size()));
}

Missile* MissileManager::Get(eMissile type) {
  const Missile* original = TemplateOf(type);
  if (!original) return nullptr;
  for (const engine::Ref<Missile>& missile : std::span(data).first(size_t(missilesNum)))
    if (missile && missile->type == type && missile->Hidden()) return missile.Get();

  // A full pool gives up a free one of another type, or a weapon that is bought late in a session would never fire.
  const auto slot = missilesNum < kMostMissiles
                        ? data.begin() + missilesNum++
                        : std::ranges::find_if(data, [](const auto& missile) { return !missile || missile->Hidden(); });
  if (slot == data.end()) return nullptr;
  const bool isCrowded = bool(*slot);
  if (isCrowded) spareMissiles[size_t((*slot)->type)].push_back(*slot);
  *slot = TakeSpare(*original, Parent(), isCrowded ? kMadeAtOnceInACrowd : 1);
  return slot->Get();
}

float MissileManager::GetDamage(eMissile type) {
  const Missile* missile = TemplateOf(type);
  return missile ? missile->damage + missile->shieldDamage : 0;
}

float MissileManager::GetSpeed(eMissile type) {
  const Missile* missile = TemplateOf(type);
  return missile ? missile->speed : 0;
}

bool MissileManager::IsHomingMissile(eMissile type) {
  const Missile* missile = Get(type);
  return missile && missile->isHoming;
}

std::vector<Missile*> MissileManager::GetMissilesByGroup(eMissileGroup mg) {
  if (!instance) Initialize();
  std::vector<Missile*> found;
  for (const engine::Ref<Missile>& missile : templates)
    if (missile && missile->group == mg) found.push_back(missile.Get());
  return found;
}

}  // namespace game
