// Game data that many places refer to is shared through these handles: two are equal when they mean the same thing, an
// empty one means "none", and what points back is weak.
#pragma once

#include <memory>

namespace game {

class Fleet;
class IQuest;
class LogicAction;
class LogicNode;
class PlayerShip;
class SpaceLocation;
class StarSystem;

using FleetPtr = std::shared_ptr<Fleet>;
using IQuestPtr = std::shared_ptr<IQuest>;
using LogicActionPtr = std::shared_ptr<LogicAction>;
using LogicNodePtr = std::shared_ptr<LogicNode>;
using PlayerShipPtr = std::shared_ptr<PlayerShip>;
using SpaceLocationPtr = std::shared_ptr<SpaceLocation>;
using StarSystemPtr = std::shared_ptr<StarSystem>;

}  // namespace game
