// Works out how much light reaches each corner of a model: slow, so it is done once, when the game is built.
#pragma once

#include "scenery/models/ModelShape.h"

namespace game {

// Sends rays from every corner; one that hits something nearer than `reach` finds less light. Engine glow keeps its
// own.
void BakeLight(ModelShape& shape, float reach);

}  // namespace game
