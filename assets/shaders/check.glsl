// What can be on or off: 0 a box with a tick, 1 a diamond for one choice of several, 2 a switch.
#include "control"
uniform float _On; // = 0
uniform float _Form; // = 0
uniform vec4 _Accent; // = 1 0.83 0.23 1
uniform vec4 _Ink; // = 0.04 0.08 0.13 1
uniform vec4 _Line; // = 0.29 0.44 0.58 1
uniform vec4 _Rest; // = 0.44 0.55 0.66 1

float ToStroke(vec2 p, vec2 a, vec2 b) {
  vec2 way = b - a;
  return length(p - a - way * clamp(dot(p - a, way) / dot(way, way), 0., 1.));
}

// A box with a line around it.
vec4 Box(vec4 under, vec2 p, vec2 halfSize, float cut, vec4 fill, vec4 line, float pixel) {
  float inside = InCutBox(p, halfSize, cut);
  vec4 c = Over(under, fill, Cover(inside, pixel));
  return Over(c, line, Cover(inside, pixel) * (1. - Cover(inside - max(.024, pixel), pixel)));
}

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  vec4 dark = vec4(_Ink.rgb, .8);
  vec4 line = mix(_Line, _Accent, _On);
  vec4 c = vec4(0.);
  if (_Form < .5) {
    vec2 p = vSpot / vHalf.y;
    c = Box(c, vSpot, vHalf, .1, mix(dark, _Accent, _On), line, pixel);
    float tick = min(ToStroke(p, vec2(-.5, -.08), vec2(-.12, -.48)), ToStroke(p, vec2(-.12, -.48), vec2(.55, .42)));
    c = Over(c, _Ink, _On * Cover((.13 - tick) * vHalf.y, pixel));
  } else if (_Form < 1.5) {
    vec2 p = vec2(vSpot.x - vSpot.y, vSpot.x + vSpot.y) * .70711;
    vec2 side = vHalf * .70711;
    c = Box(c, p, side, 0., dark, line, pixel);
    c = Over(c, _Accent, _On * Cover(InCutBox(p, side * .48, 0.), pixel));
  } else {
    c = Box(c, vSpot, vHalf, .1, mix(dark, vec4(_Accent.rgb * .27, 1.), _On), line, pixel);
    vec2 knob = vec2(.2, vHalf.y - .065);
    vec2 p = vSpot - vec2((vHalf.x - knob.x - .075) * (_On * 2. - 1.), 0.);
    c = Over(c, mix(_Rest, _Accent, _On), Cover(InCutBox(p, knob, .09), pixel));
  }
  o = Shown(c, 1.);
}
