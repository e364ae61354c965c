// The knob of a slider, with a grip to see.
#include "control"
uniform vec4 _Ink; // = 0.35 0.48 0.6 1

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  vec4 c = vec4(_Color.rgb, 1.);
  float grip = max(abs(abs(vSpot.x) - .045) - .012, abs(vSpot.y) - vHalf.y * .42);
  c = Over(c, _Ink, Cover(-grip, pixel));
  o = Shown(c, Cover(InCutBox(vSpot, vHalf, _Cut), pixel));
}
