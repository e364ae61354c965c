// The nations of a campaign project: who takes part, and who is at war when the campaign begins.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "state/nations/Nations.h"

namespace game {

class LogicEditorNationConfig {
 public:
  static void SetDefaultConfig();  // all are at war with the pirates, and with nobody else
  static void SetEnemies(eNation a, eNation b, bool enemies, bool skipSave);
  static bool AreEnemies(int a, int b) { return areEnemies[size_t(a)][size_t(b)]; }
  static void SetDefaultNationsExistance();
  static std::string GetSave() { return Nations::GetSaveString(); }
  static void Load(std::string_view save);

  // In the editor: the nations that take part are those that authors can pick.
  static void Setup();
  static void RegisterNation(eNation n);
  static void RemoveNation(eNation n);
  static void SetName(eNation n, const std::string& name);

 private:
  static inline std::array<std::array<bool, Nations::Count>, Nations::Count> areEnemies{};
};

}  // namespace game
