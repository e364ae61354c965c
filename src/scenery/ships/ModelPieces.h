// The models of sections, add-ons and station pieces as objects that builders can put together.
//
// A piece shows its model without turrets, in the player's paints. Its children are the places of its recipe: "_Slot"
// for a joint, "_Slot_Top_A" and the like for add-ons, a StationSlot for each turret and decoration, "_Nozzle" for each
// engine (as large as its radius), and "Lamps" for flames and lights.
#pragma once

#include <string>

#include "economy/stations/StationBuilder_Modules.h"
#include "scenery/models/RockMesh.h"

namespace game {

class ModelPieces {
 public:
  static constexpr const char* kNozzle = "_Nozzle";
  static constexpr const char* kLamps = "Lamps";

  static engine::SceneObject& Create(const std::string& model, engine::SceneObject& parent);
  // The same as a template; an armed one has spare places for turrets, too.
  static const engine::SceneObject* Find(const std::string& model, bool armed);
  static engine::SceneObject& CreateRock(const RockShape& shape, engine::SceneObject& parent);

  // With the library of "art/elements", whose turrets can fight. Aliens have launchers in place of big guns.
  static StationBuilder_Modules& AddDecorator(engine::SceneObject& owner, bool alien = false);
};

}  // namespace game
