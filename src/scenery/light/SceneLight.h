// The sunlight and the light from all around that a scene has, as art/light.json describes them.
#pragma once

#include <string_view>

#include "scene/SceneObject.h"

namespace game {

// The sun stands in the direction `toSun`. `kind` is the name of a description: "space".
engine::SceneObject& CreateSceneLight(std::string_view kind, engine::Vec3 toSun, engine::SceneObject* parent = nullptr);

}  // namespace game
