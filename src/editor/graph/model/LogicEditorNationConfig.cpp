/*
 * Resets, loads and changes the nations of a campaign, and mirrors them as registry entities.
 * Names and existence are kept in Nations, the wars in a table here. Load goes from defaults
 * through the save to Setup, which rebuilds the entities, so a later renaming has to reach both
 * Nations and the entity.
 */
#include "editor/graph/model/LogicEditorNationConfig.h"

#include "base/Log.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicNationName.h"
#include "state/saves/SaveFields.h"

namespace game {

void LogicEditorNationConfig::SetDefaultConfig() {
  areEnemies = {};
  for (int n = 0; n < Nations::Count; ++n) SetEnemies(eNation(n), eNation::pirates, true, true);
}

void LogicEditorNationConfig::SetEnemies(eNation a, eNation b, bool enemies, bool skipSave) {
  // Both cells are written, so that AreEnemies gives the same answer in either order.
  areEnemies[size_t(a)][size_t(b)] = areEnemies[size_t(b)][size_t(a)] = enemies;
  if (!skipSave) LogicEditorManager::AlterChange();
}

void LogicEditorNationConfig::SetDefaultNationsExistance() {
  for (int n = 0; n < Nations::Count; ++n)
    if (!Nations::CanDisable(eNation(n))) Nations::SetExist(eNation(n), true);
}

void LogicEditorNationConfig::Load(std::string_view save) {
  SetDefaultConfig();
  for (int n = 0; n < Nations::Count; ++n) Nations::SetName(eNation(n), "");  // those of the campaign before
  try {
    Nations::LoadFromString(save);
  } catch (const DamagedSave& damage) {
    engine::Log::Error(std::string("The campaign's nations cannot be read: ") + damage.what());
  }
  // Comes after the reading, so that even a damaged save leaves the nations that cannot be
  // disabled in existence.
  SetDefaultNationsExistance();
  Setup();
}

void LogicEditorNationConfig::Setup() {
  if (!LogicEditorManager::IsValid()) return;
  // Without this, a repeated Setup would register the nations on top of the earlier ones.
  EntityRegistry::ClearItems(EntityKind::Of<LogicNationName>());
  for (int n = 0; n < Nations::Count; ++n)
    if (!Nations::CanDisable(eNation(n)) || Nations::Exist(eNation(n))) RegisterNation(eNation(n));
}

void LogicEditorNationConfig::RegisterNation(eNation n) {
  const auto entity = std::make_shared<LogicNationName>();
  entity->nation = n;
  entity->nationName = Nations::GetName(n);
  EntityRegistry::RegisterItem(entity);
}

void LogicEditorNationConfig::RemoveNation(eNation n) {
  if (const auto entity = EntityRegistry::GetItem<LogicNationName>(int(n))) EntityRegistry::RemoveItem(*entity);
}

void LogicEditorNationConfig::SetName(eNation n, const std::string& name) {
  Nations::SetName(n, name);
  if (const auto entity = EntityRegistry::GetItem<LogicNationName>(int(n))) entity->nationName = name;
}

}  // namespace game
