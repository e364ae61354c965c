// A bar of the flight's display, in steps if wanted. _progress fills it from the left with _Color. With _Drains it tells
// what is lost instead: _Color2 then grows from the right.
#include "control"
uniform float _progress; // = 0
uniform float _Drains, _Steps; // = 0
uniform vec4 _Color2; // = 0.02 0.04 0.08 0.85
uniform vec4 _Line; // = 0.42 0.61 0.78 1

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, _Cut);
  float width = vHalf.x * 2., along = vSpot.x + vHalf.x;
  float full = Cover(mix(_progress, 1. - _progress, _Drains) * width - along, pixel);
  vec4 c = mix(vec4(_Color2.rgb, 1.) * _Color2.a, vec4(_Color.rgb, 1.) * _Color.a, full);
  if (_Steps > 0.) {
    float step = width / _Steps;
    float toGap = abs(mod(along + step * .5, step) - step * .5);
    c = Over(c, vec4(.02, .04, .08, .85), Cover(.014 - toGap, pixel));
  }
  c = Over(c, _Line, 1. - Cover(inside - max(.018, pixel), pixel));
  o = Shown(c, Cover(inside, pixel));
}
