/*
 * Execution makes two nations enemies or neutral, as the flag enemy says. The two derived kinds
 * load the same text but then set the flag themselves, so only the base kind follows the stored
 * one.
 */
#include "logic/actions/world/A_Set_Relation.h"

#include "logic/files/NationReference.h"
#include "state/nations/Nations.h"

namespace game {

LOGIC_KIND(A_Set_Relation)
LOGIC_KIND(LogicActionSetFriend)
LOGIC_KIND(LogicActionSetEnemy)

void A_Set_Relation::LogicAction_Execute() {
  // Both sides must be chosen; with one missing, no relation changes.
  if (nationA == eNation::num || nationB == eNation::num) return;
  enemy ? Nations::SetEnemy(nationA, nationB) : Nations::SetNeutral(nationA, nationB);
}

std::string A_Set_Relation::Save() const {
  return JoinFields(';', nationA, nationB, enemy);
}
void A_Set_Relation::Load(std::string_view save) {
  ReadFields(save, ';', nationA, nationB, enemy);
}
void LogicActionSetFriend::Load(std::string_view save) {
  A_Set_Relation::Load(save);
  // This must follow the base's Load, which would otherwise leave the stored flag in place.
  enemy = false;
}
void LogicActionSetEnemy::Load(std::string_view save) {
  A_Set_Relation::Load(save);
  enemy = true;
}

std::string A_Set_Relation::GetIdentifying() const {
  return JoinFields(':', NationReference(nationA), NationReference(nationB));
}
void A_Set_Relation::SetIdentifying(const std::string& text) {
  NationReference a(nationA), b(nationB);
  // Only the two nations are exchanged here; enemy is neither in this text nor changed by it.
  ReadFields(text, ':', a, b);
  nationA = a.nation;
  nationB = b.nation;
}

}  // namespace game
