/*
 * Adds a random number of fighters to a fleet, with bounds that follow the level: 2 and 4 at level
 * 3, 6 and 13 at level 20.
 */
#include "quests/QuestHelper.h"

#include "base/Random.h"
#include "state/Skills.h"
#include "universe/Fleet.h"
#include "universe/ShipsManager.h"

namespace game {

void QuestHelper::FillRandomFighters(Fleet& f) {
  const int level = Skills::GetLevel();
  const int count = engine::Random::Int(std::clamp(level / 2, 2, 6), std::clamp(level, 4, 13));
  f.AddShips(ShipsManager::GetRandomFighter(), count, -1);
}

}  // namespace game
