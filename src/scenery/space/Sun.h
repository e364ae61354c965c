// The sun as one sees it in space: a white disc with rays and a line of light across the picture.
#pragma once

#include "scene/SceneObject.h"

namespace game {

// `size` is how wide its rays reach, in units. What stands before it hides it.
engine::SceneObject& CreateSun(float size, engine::SceneObject* parent = nullptr);

}  // namespace game
