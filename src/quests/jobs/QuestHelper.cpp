#include "quests/jobs/QuestHelper.h"

#include "base/Random.h"
#include "state/player/Skills.h"
#include "universe/fleets/Fleet.h"
#include "universe/ships/ShipsManager.h"

namespace game {

void QuestHelper::FillRandomFighters(Fleet& f) {
  const int level = Skills::GetLevel();
  const int count = engine::Random::Int(std::clamp(level / 2, 2, 6), std::clamp(level, 4, 13));
  f.AddShips(ShipsManager::GetRandomFighter(), count, -1);
}

}  // namespace game
