/*
 * Builds a template with one child list for each nation and kind of unit, and answers questions
 * from a single copy of it. Each question first calls Init, which makes the copy if there is none,
 * lets it outlast scene changes and gathers its child lists. The search then runs over those
 * lists, and the list found picks one of its ship templates.
 */
#include "combat/weapons/spare/ArmyManager.h"

#include "base/Log.h"
#include "scene/Templates.h"
#include "universe/ships/ShipsManager.h"

namespace game {

namespace {

void AddEquipment(engine::SceneObject& top, eNation nation, eqType type, std::initializer_list<eShip> ships) {
  auto& list = engine::SceneObject::Create("List", &top).Add<EquipmentList>();
  list.nation = nation;
  list.type = type;
  for (const eShip ship : ships) list.templates.push_back(ShipsManager::GetPrefab(ship, true));
  // The name is made from nation and type, so both must be set before.
  list.UpdateName();
}

void BuildArmies(engine::SceneObject& top) {
  top.Add<ArmyManager>();
  AddEquipment(top, eNation::concordia, eqType::fighter, {eShip::CII_interceptor, eShip::CII_fighter});
  AddEquipment(top, eNation::concordia, eqType::hBomber, {eShip::CII_bomber});
  AddEquipment(top, eNation::concordia, eqType::destroyer, {eShip::destroyer});
  AddEquipment(top, eNation::pirates, eqType::fighter, {eShip::CI_interceptor, eShip::CI_fighter});
  AddEquipment(top, eNation::alien1, eqType::fighter, {eShip::A_interceptor, eShip::A_fighter});
}

// Runs while the program starts, before any question can need the template. The comma turns the
// call into a value that a constant can hold.
[[maybe_unused]] const bool armiesRegistered = (engine::Templates::Register(ArmyManager::kTemplate, BuildArmies), true);

}  // namespace

BEHAVIOUR_TABLE(ArmyManager) {}

void ArmyManager::Init() {
  // With a copy in place nothing is looked up. If the template is not found, the instance stays
  // empty and the next question tries again.
  const engine::SceneObject* original = instance ? nullptr : engine::Templates::Find(kTemplate);
  if (!original) return;
  engine::SceneObject& copy = engine::SceneObject::Copy(*original);
  copy.KeepAcrossScenes();
  instance = copy.Get<ArmyManager>();
  if (instance) instance->InitLocal();
}

void ArmyManager::InitLocal() {
  for (const engine::SceneObject* child : Object().Children())
    if (EquipmentList* list = child->Get<EquipmentList>()) data.push_back(list);
  if (data.empty()) engine::Log::Error("Missing EquipmentList children in ArmyManager object");
}

const EquipmentList* ArmyManager::Find(eNation nation, eqType type) {
  Init();
  if (!instance) return nullptr;
  const auto found =
      std::ranges::find_if(instance->data, [=](const auto& list) { return list && list->Fit(nation, type); });
  // The first fitting list wins, so a second one for the same nation and type would never be used.
  return found == instance->data.end() ? nullptr : found->Get();
}

bool ArmyManager::HasNation(eNation nation) {
  Init();
  return instance &&
         std::ranges::any_of(instance->data, [nation](const auto& list) { return list && list->nation == nation; });
}

engine::SceneObject* ArmyManager::Get(eNation nation, eqType type) {
  if (const EquipmentList* list = Find(nation, type)) return list->Get();
  engine::Log::Error(fmt::format("ArmyManager.NotFound {} {}", engine::NameOf(nation), engine::NameOf(type)));
  return nullptr;
}

}  // namespace game
