// The square in the middle of an edge: an arrow along vValues.xy, or a plus where a node can be put in. Its quad is
// larger, as that takes the taps.
#include "graph_flat"
uniform vec4 _Fill; // = 0.04 0.075 0.12 1
uniform vec4 _Add; // = 0 0 0 0

void main() {
  vec2 p = vSpot * 2. - 1.;
  float pixel = PixelSize() * 2.;
  vec2 turned = vec2(dot(p, vValues.xy), abs(p.x * vValues.y - p.y * vValues.x));
  // Long and notched: on a slanted edge, any corner of an even triangle could be its tip.
  float arrow = min((turned.x + .1) * .8 + turned.y * .6, (.3 - turned.x) * .36 - turned.y * .93);
  arrow = min(arrow, turned.x + .24);
  vec2 side = abs(p);
  float plus = min(.3 - max(side.x, side.y), .05 - min(side.x, side.y));
  float inside = mix(.4, .54, _Add.a) - max(side.x, side.y);
  float drawn = max(Cover(mix(arrow, plus, _Add.a), pixel), 1. - Cover(inside - max(.065, pixel), pixel));
  o = vec4(mix(_Fill.rgb, mix(vColor.rgb, _Add.rgb, _Add.a), drawn), 1.) * Cover(inside, pixel);
}
