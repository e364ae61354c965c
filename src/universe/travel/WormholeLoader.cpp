/*
 * Looks one second after the start whether the player is at a wormhole, and puts a copy of the
 * template at the origin if the scene has no passage yet.
 */
#include "universe/travel/WormholeLoader.h"

#include "scene/Templates.h"
#include "state/player/Player.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/PassageTemplates.h"

namespace game {

BEHAVIOUR_TABLE(WormholeLoader) {
  table.Fields<&WormholeLoader::wormhole>();
}

engine::Routine WormholeLoader::PutWormhole() {
  co_await engine::Seconds(1);  // a gate that is here has come by then
  const bool isAtWormhole = SpaceMap::GetWormhole(Player::currentStarSystemID, Player::spacePosition) != nullptr;
  // A gate's passage counts even while it is closed, so no free one appears beside it.
  if (!isAtWormhole || JumpGateTrigger::IsInLocation()) co_return;
  if (!wormhole) wormhole = engine::Templates::Find(PassageTemplates::kWormhole);
  engine::SceneObject::CopyAt(*wormhole, engine::Vec3(0), engine::kNoTurn);
}

}  // namespace game
