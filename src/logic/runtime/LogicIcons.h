// The icons of a campaign's actions and conditions, which IconAtlas finds by these names.
#pragma once

#include "base/EnumNames.h"

namespace game {

struct LogicIcons {
  // What it is about, and what happens to that.
  NAMED_ENUM_IN(LogicIcons, Operand, Fleet, SpaceStation, GroundStation, Dialog, QuestLog, Shop, Nation, Node,
                DockingBay, PlayerShip, PlayerShipFleet, Player, Gold, Jumpgate, Jobs, Color, Ping, Expanse, Wormhole,
                Chapter)
  NAMED_ENUM_IN(LogicIcons, Action, Add, Remove, Clear, Question, Move, Rename, Friend, Enemy, Location, Disable,
                Enable, TimeOver, ScoreOver, ReloadAmmo, Ware, Ship, Docked, ConnectNode, Find, Plus, Minus, Next,
                Previous, Complete, Progress, Count, Restore, Explode, Repair, Refuel, SetupAllShips, Protect)
  NAMED_ENUM_IN(LogicIcons, Project, Settings = 2)
};

struct Icons {
  NAMED_ENUM_IN(Icons, General, Delete, Star)
};

}  // namespace game
