// What is known of each nation: whether it takes part in the campaign, its name, its colours, and what authors of
// campaigns may change.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/Math.h"
#include "state/nations/eNation.h"

namespace engine {
class Material;
}

namespace game {

class Nations {
 public:
  static constexpr int Count = int(eNation::num);

  static bool CanChangeRelation(eNation n);
  static bool CanChangeName(eNation n);
  static bool CanDisable(eNation n);
  static bool CanCreateFleet(eNation n);
  static bool HasReputation(eNation n);
  static bool Exist(eNation n);
  static void SetExist(eNation n, bool exists);

  static std::string GetName(eNation n);
  static void SetName(eNation n, const std::string& name);  // "" gives the usual name back
  static engine::Color GetColor(eNation n);                 // of its emblem on a dark panel
  // The nation's variant of one of the materials that the player's models carry; none for any other material.
  static std::shared_ptr<engine::Material> GetNationMaterial(eNation n, const std::shared_ptr<engine::Material>& m);

  static void SetEnemy(eNation a, eNation b);
  static void SetNeutral(eNation a, eNation b);
  static bool AreEnemy(eNation a, eNation b);

  static void Reset();  // every nation takes part under its usual name
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);
};

}  // namespace game
