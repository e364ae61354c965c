// A bar in two bands from the left, in steps if wanted: what is there, what can be added or was lost, and the rest.
#include "control"
uniform float _Progress, _Progress2; // = 0
uniform vec4 _Color2; // = 0.29 0.44 0.58 1
uniform vec4 _ColorBkg; // = 0.02 0.04 0.08 1
uniform vec4 _Line; // = 0.23 0.36 0.5 1
uniform float _Steps; // = 0

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, _Cut);
  float width = vHalf.x * 2.;
  float along = vSpot.x + vHalf.x;
  vec4 c = vec4(_ColorBkg.rgb, 1.) * _ColorBkg.a;
  c = Over(c, _Color2, Cover((_Progress + _Progress2) * width - along, pixel));
  c = Over(c, _Color, Cover(_Progress * width - along, pixel));
  if (_Steps > 0.) {
    float step = width / _Steps;
    float toGap = abs(mod(along + step * .5, step) - step * .5);
    float isInner = along > step * .5 && along < width - step * .5 ? 1. : 0.;
    // Dark in the bands and light in the rest, so that the steps of an empty bar can be counted.
    vec4 mark = along < (_Progress + _Progress2) * width - .02 ? vec4(.02, .04, .08, .85) : _Line;
    c = Over(c, mark, isInner * Cover(.014 - toGap, pixel));
  }
  c = Over(c, _Line, 1. - Cover(inside - max(.016, pixel), pixel));
  o = Shown(c, Cover(inside, pixel));
}
