// Which nations are at war with each other. Pairs that are not listed are neutral.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "state/nations/eNation.h"

namespace game {

NAMED_ENUM(eRelation, neutral, war, num)

struct Relation {
  eNation clanA;
  eNation clanB;
  eRelation relation;

  bool IsBetween(eNation a, eNation b) const { return (clanA == a && clanB == b) || (clanA == b && clanB == a); }
  bool IsClan(eNation a) const { return clanA == a || clanB == a; }
  void SetRelationAndUpdateReputation(eRelation r);
};

class Relations {
 public:
  static void Init() { relations.clear(); }
  static Relation* GetRelation(eNation a, eNation b);  // none when the pair is not listed
  static eRelation GetRelationVal(eNation a, eNation b);
  static void SetRelation(eNation a, eNation b, eRelation r);
  static bool HasEnemy(eNation n);
  static eNation GetRandomEnemyOf(eNation n);  // the first one listed

  static std::string GetSaveString();
  static bool LoadFromString(std::string_view s);  // false when it lists nothing

 private:
  static inline std::vector<Relation> relations;
};

}  // namespace game
