// The track of a colour's slider: what the colour becomes at each place.
#include "control"
uniform vec4 _ColorStart; // = 0 0 0 1
uniform vec4 _ColorDelta; // = 1 1 1 1

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, 0.);
  vec4 c = vec4(_ColorStart.rgb + _ColorDelta.rgb * (vSpot.x / vHalf.x * .5 + .5), 1.);
  c = Over(c, vec4(.23, .36, .5, 1.), 1. - Cover(inside - max(.016, pixel), pixel));
  o = Shown(c, Cover(inside, pixel));
}
