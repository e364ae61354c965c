// The ground of the editor's canvas: a dot at each half of a unit, a brighter one where a node comes to rest.
#include "graph_flat"
uniform vec4 _Ground; // = 0.03 0.05 0.08 1
uniform vec4 _Dot; // = 0.18 0.29 0.4 1

void main() {
  float pixel = PixelSize();
  vec2 nearest = floor(vSpot * 2. + .5) * .5;
  float strength = fract(nearest) == vec2(0.) ? 1. : .5 * clamp(2. - pixel * 80., 0., 1.);
  o = vec4(mix(_Ground.rgb, _Dot.rgb, strength * Cover(max(.011, pixel * .7) - distance(vSpot, nearest), pixel)), 1.);
}
