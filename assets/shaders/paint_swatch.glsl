// A sample of paint. Its alpha is gloss, which shows as a sheen in the upper corner.
#include "control"

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, _Cut);
  vec2 at = vSpot / vHalf;
  vec4 c = Over(vec4(_Color.rgb, 1.), vec4(1.), .45 * _Color.a * _Color.a * smoothstep(.3, 1.7, at.y - at.x));
  c = Over(c, vec4(1., 1., 1., .22), 1. - Cover(inside - max(.016, pixel), pixel));
  o = Shown(c, Cover(inside, pixel));
}
