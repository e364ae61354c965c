// All shades of a colour: white at the left, black at the bottom.
#include "control"
uniform vec4 _ColorFull; // = 1 0 0 1

void main() {
  if (Clipped(vPlace)) discard;
  vec2 at = vSpot / vHalf * .5 + .5;
  o = Shown(vec4(mix(vec3(1.), _ColorFull.rgb, at.x) * at.y, 1.), 1.);
}
