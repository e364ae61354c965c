// What a thumb holds in flight: a disc of glass with two lines. _Margin around it is the dark track of its heat.
#include "control"
uniform vec4 _Line; // = 0.42 0.61 0.78 1
uniform float _Margin; // = 0
uniform float _buttonAlpha; // = 1

void main() {
  float pixel = PixelSize();
  float outer = vHalf.y - length(vSpot), inside = outer - _Margin;
  vec4 c = Over(vec4(0.), vec4(.016, .027, .047, .5), Cover(outer, pixel));
  c = Over(c, _Color, Cover(inside, pixel));
  c = Over(c, _Line, Cover(max(.014, pixel * .6) - abs(inside - .02), pixel));
  c = Over(c, _Line, .3 * Cover(max(.008, pixel * .5) - abs(inside - .05 - vHalf.y * .07), pixel));
  o = Shown(c, _buttonAlpha);
}
