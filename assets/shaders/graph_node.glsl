// The shapes of which nodes consist. vSpot is the place in the shape, vValues its half size, its outline and its style.
#include "graph_flat"
uniform vec4 _Ground; // = 0.03 0.05 0.08 1
const float CUT_BOX = 0., HEXAGON = 1., DISC = 2.;
const float BODY = 0., RING = 1., PLATE = 2.;

float Inside(vec2 p, vec2 halfSize, float outline) {
  vec2 side = halfSize - abs(p);
  if (outline == CUT_BOX) return min(min(side.x, side.y), (halfSize.x + halfSize.y * .6 - abs(p.x - p.y)) * .70711);
  if (outline == HEXAGON) return min(side.y, side.x * .84 - abs(p.y) * .54);
  if (outline == DISC) return halfSize.x - length(p);
  return min(side.x, side.y);
}

void main() {
  float pixel = PixelSize();
  float inside = Inside(vSpot, vValues.xy, vValues.z);
  if (vValues.w == RING) {
    o = vec4(vColor.rgb, 1.) * Cover(inside, pixel) * (1. - Cover(inside - max(.03, pixel * 1.5), pixel));
  } else if (vValues.w == PLATE) {
    o = vec4(vColor.rgb, 1.) * vColor.a * Cover(inside, pixel);
  } else {
    bool isBox = vValues.z == CUT_BOX;
    vec3 c = mix(_Ground.rgb, vColor.rgb, isBox ? .3 + .1 * vSpot.y / vValues.y : .2);
    c = mix(vColor.rgb, c, Cover(inside - max(isBox ? .016 : .022, pixel), pixel));
    vec2 fromCorner = vValues.xy - abs(vSpot);
    bool onArm = isBox && vSpot.x * vSpot.y < 0. && max(fromCorner.x, fromCorner.y) < .3;
    if (onArm) c = mix(mix(vColor.rgb, vec3(.85, .94, 1.), .5), c, Cover(inside - max(.024, pixel * 1.4), pixel));
    o = vec4(c, 1.) * Cover(inside, pixel);
  }
}
