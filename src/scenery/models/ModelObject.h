// Puts a model into a scene as an object.
#pragma once

#include <string>

#include "scene/SceneObject.h"

namespace game {

enum class Turrets { still, turning };

// An object named like the model, which shows it in the paints of a nation. Below it stands "Lamps" where engines or
// lamps shine: its renderer takes "_Thrust" (length of the flames, 1 = full speed) and "_Lamps" (0 = out).
// Turning turrets are objects "Turret" that turn about their y axis, each with a "Barrel" that pitches.
// An unknown model gives an empty object and a warning in the log.
engine::SceneObject& CreateModel(const std::string& model, const std::string& nation,
                                 engine::SceneObject* parent = nullptr, Turrets turrets = Turrets::still);

// The same for a piece of a big ship or a station: in the player's paints, without its turrets, and simpler from afar.
engine::SceneObject& CreatePieceModel(const std::string& model, engine::SceneObject& parent);

// The model twice below `owner`, for the level of detail: "_HiRes" as above, and "_LowRes" for the distance, which is
// switched off. Returns "_HiRes".
engine::SceneObject& CreateNearAndFarModel(const std::string& model, const std::string& nation,
                                           engine::SceneObject& owner, Turrets turrets = Turrets::still);

}  // namespace game
