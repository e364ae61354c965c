// The stick on the screen: its ring with four arrows, or with _Knob its knob.
#include "control"
uniform float _Knob; // = 0
uniform float _buttonAlpha; // = 1

void main() {
  vec2 p = vSpot / vHalf.y;
  float pixel = PixelSize() / vHalf.y, radius = length(p);
  vec4 line = vec4(_Color.rgb, 1.);
  vec4 c = Over(vec4(0.), mix(vec4(.016, .027, .047, .35), vec4(_Color.rgb, .3), _Knob), Cover(.98 - radius, pixel));
  c = Over(c, line, Cover(max(mix(.011, .03, _Knob), pixel * .6) - abs(radius - .96), pixel));
  if (_Knob > .5) {
    c = Over(c, line, Cover(.25 - radius, pixel));
  } else {
    vec2 q = vec2(max(abs(p.x), abs(p.y)), min(abs(p.x), abs(p.y)));
    c = Over(c, line, .4 * Cover(pixel * .5 - abs(radius - .6), pixel));
    c = Over(c, line, Cover(min(q.x - .75, (.87 - q.x) * .58 - q.y * .81), pixel));
  }
  o = Shown(c, _buttonAlpha * _Color.a);
}
