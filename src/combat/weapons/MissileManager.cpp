#include "combat/weapons/MissileManager.h"

#include "scene/Templates.h"

namespace game {

using engine::SceneObject;

namespace {

// In a battle that fills the pool the types take its places from each other all the time. Those that have lost theirs
// wait here, by type, so that nothing is copied or destroyed for it.
std::array<std::vector<engine::Ref<Missile>>, size_t(eMissile::num)> spareMissiles;
constexpr int kMadeAtOnceInACrowd = 16;

// Where none waits, `count` are made first.
engine::Ref<Missile> TakeSpare(const Missile& original, SceneObject& parent, int count) {
  std::vector<engine::Ref<Missile>>& spares = spareMissiles[size_t(original.type)];
  spares.reserve(MissileManager::kMostMissiles + kMadeAtOnceInACrowd);
  std::erase(spares, nullptr);
  for (int i = spares.empty() ? count : 0; i > 0; --i) {
    SceneObject& copy = SceneObject::Copy(original.Object(), &parent);
    copy.SetActive(true);  // it is created, and switches itself off
    spares.emplace_back(copy.Get<Missile>());
  }
  const engine::Ref<Missile> spare = spares.back();
  spares.pop_back();
  return spare;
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

Missile* MissileManager::Get(eMissile type) {
  if (!parent) {
    parent = SceneObject::Create("MISSILES");
    parent->KeepAcrossScenes();
  }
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
  *slot = TakeSpare(*original, *parent, isCrowded ? kMadeAtOnceInACrowd : 1);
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
