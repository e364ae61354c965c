// Turns one part of a recipe (loft, wing, box, turn, plate, sweep, ball) into triangles that face outward, with their
// normals and hard edges.
#pragma once

#include "scenery/models/ModelShape.h"

namespace game {

// The part as built and scaled, before it is turned, moved and copied. A part that uses another model gives nothing.
ModelShape BuildPartShape(const PartRecipe& part);

}  // namespace game
