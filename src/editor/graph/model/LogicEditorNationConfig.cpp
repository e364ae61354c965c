#include "editor/graph/model/LogicEditorNationConfig.h"

#include "base/Log.h"
#include "state/saves/SaveFields.h"

namespace game {

void LogicEditorNationConfig::SetDefaultConfig() {
  areEnemies = {};
  for (int n = 0; n < Nations::Count; ++n) SetEnemies(eNation(n), eNation::pirates, true);
}

void LogicEditorNationConfig::SetEnemies(eNation a, eNation b, bool enemies) {
  areEnemies[size_t(a)][size_t(b)] = areEnemies[size_t(b)][size_t(a)] = enemies;
}

void LogicEditorNationConfig::SetDefaultNationsExistance() {
  for (int n = 0; n < Nations::Count; ++n)
    if (!Nations::CanDisable(eNation(n))) Nations::SetExist(eNation(n), true);
}

void LogicEditorNationConfig::Load(std::string_view save) {
  SetDefaultConfig();
  try {
    Nations::LoadFromString(save);
  } catch (const DamagedSave& damage) {
    engine::Log::Error(std::string("The campaign's nations cannot be read: ") + damage.what());
  }
  SetDefaultNationsExistance();
}

}  // namespace game
