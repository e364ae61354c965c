/*
 * Keeps one list of nation pairs with their relation and looks pairs up in either order.
 * SetRelation is the way to change a pair during play, because it also brings the player's
 * reputation into line. Loading fills the list directly and leaves reputation alone.
 */
#include "state/nations/Relations.h"

#include "state/nations/Reputation.h"
#include "state/saves/SaveFields.h"

namespace game {

// War lowers the other nation's reputation to 0, and peace raises it to at least 1. With a
// reputation of 40, war gives 0 and later peace gives 1, not 40. Pairs without the player change
// no reputation.
void Relation::SetRelationAndUpdateReputation(eRelation r) {
  const auto follow = [r](eNation with) {
    if (r == eRelation::war) {
      Reputation::SetIfOver(with, 0);
    } else {
      Reputation::SetIfBelow(with, 1);
    }
  };
  if (clanA == eNation::player) follow(clanB);
  if (clanB == eNation::player) follow(clanA);
  relation = r;
}

// The pointer leads into the vector, so do not keep it across a call that may add or clear
// relations.
Relation* Relations::GetRelation(eNation a, eNation b) {
  const auto found = std::ranges::find_if(relations, [=](const Relation& each) { return each.IsBetween(a, b); });
  return found == relations.end() ? nullptr : &*found;
}

eRelation Relations::GetRelationVal(eNation a, eNation b) {
  const Relation* relation = GetRelation(a, b);
  return relation ? relation->relation : eRelation::neutral;
}

void Relations::SetRelation(eNation a, eNation b, eRelation r) {
  if (Relation* known = GetRelation(a, b)) return known->SetRelationAndUpdateReputation(r);
  Relation added{a, b, r};
  added.SetRelationAndUpdateReputation(r);
  // Neutral needs no entry, but reputation has already been adjusted above.
  if (r == eRelation::neutral) return;
  // An entry that has become neutral says no more than a missing one, so its place is reused
  // before the list grows.
  const auto free = std::ranges::find(relations, eRelation::neutral, &Relation::relation);
  if (free == relations.end()) {
    relations.push_back(added);
  } else {
    *free = added;
  }
}

bool Relations::HasEnemy(eNation n) {
  return std::ranges::any_of(relations, [n](const Relation& r) { return r.relation == eRelation::war && r.IsClan(n); });
}

eNation Relations::GetRandomEnemyOf(eNation n) {
  for (const Relation& r : relations)
    if (r.relation == eRelation::war && r.IsClan(n)) return r.clanA == n ? r.clanB : r.clanA;
  // Red is also the answer when n has no enemy; HasEnemy tells the two cases apart.
  return eNation::red;
}

std::string Relations::GetSaveString() {
  std::string saved = fmt::format("R|{}|", relations.size());
  for (const Relation& r : relations) saved += fmt::format("{}|{}|{}|", int(r.clanA), int(r.clanB), int(r.relation));
  return saved;
}

bool Relations::LoadFromString(std::string_view s) {
  relations.clear();
  const SaveFields fields(s, '|');
  // An empty list is saved as "R|0|", which has too few fields and gives false. The old list is
  // gone by then.
  if (fields.Count() < 4) return false;
  const int count = fields.Size(1);
  // Relation i takes three fields from 2 + 3 * i on, so the second one stands in fields 5, 6 and
  // 7.
  for (int i = 0; i < count; ++i)
    relations.push_back(
        {fields.Enum<eNation>(2 + 3 * i), fields.Enum<eNation>(3 + 3 * i), fields.Enum<eRelation>(4 + 3 * i)});
  return true;
}

}  // namespace game
