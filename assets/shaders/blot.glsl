// The soft shadow of a ship on the ground.
#include "control"
#depth read

void main() {
  o = vec4(0., 0., 0., .45 * (1. - smoothstep(.3, 1., length(vSpot / vHalf))));
}
