// A line round what is chosen, with a dark one inside so that it shows on every colour.
#include "control"

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = max(length(dFdx(vSpot)), 1e-5);
  float inside = InCutBox(vSpot, vHalf, _Cut);
  vec4 c = Over(vec4(.02, .04, .08, 1.), _Color, 1. - Cover(inside - .045, pixel));
  o = Shown(c, Cover(inside, pixel) * (1. - Cover(inside - .075, pixel)));
}
