// The turrets, launchers and engines of big ships and stations: each has a hull of its own, whose hit points count for
// the ship too. Complete ones, with their models, are the templates "SYSTEMS/" and an element of "balance/weapons".
#pragma once

#include <string_view>

#include "scene/SceneObject.h"

namespace game {

class ShipSystems {
 public:
  // Makes such a system of an object that has its looks already, live or in a template. False: there is no such
  // element.
  static bool Furnish(engine::SceneObject& object, std::string_view element);
};

}  // namespace game
