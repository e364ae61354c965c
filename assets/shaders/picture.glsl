// A picture cut along the corners of its frame. Its colours are weighted by alpha already.
#include "control"
uniform sampler2D _MainTex; // = clear
uniform vec4 _Line; // = 0 0 0 0

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, _Cut);
  vec4 c = texture(_MainTex, vSpot / vHalf * .5 + .5) * vec4(_Color.rgb, 1.);
  c = Over(c, _Line, 1. - Cover(inside - max(.022, pixel), pixel));
  o = Shown(c, Cover(inside, pixel) * _Color.a);
}
