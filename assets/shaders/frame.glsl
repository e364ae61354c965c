// The one frame of all panels, rows and buttons: cut corners with a bright line along them, a sheen at the top.
#include "control"
uniform vec4 _Fill; // = 0.08 0.15 0.23 0.92
uniform vec4 _Line; // = 0.23 0.36 0.5 1
uniform float _LineWidth; // = 0.022
uniform vec4 _Bright; // = 0 0 0 0
uniform float _BrightWidth; // = 0.034
uniform float _BrightArm; // = 0.44
uniform vec4 _Sheen; // = 0.61 0.78 0.94 0
uniform float _SheenDepth; // = 0.7
uniform vec4 _Mark; // = 0 0 0 0
uniform float _buttonAlpha; // = 1

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, _Cut);
  vec4 c = vec4(_Fill.rgb, 1.) * _Fill.a;
  c = Over(c, _Sheen, clamp(1. - (vHalf.y - vSpot.y) / _SheenDepth, 0., 1.));
  c = Over(c, _Line, 1. - Cover(inside - max(_LineWidth, pixel), pixel));
  vec2 fromCorner = vHalf - abs(vSpot);
  float onArm = vSpot.x * vSpot.y < 0. && max(fromCorner.x, fromCorner.y) < _BrightArm ? 1. : 0.;
  c = Over(c, _Bright, onArm * (1. - Cover(inside - max(_BrightWidth, pixel * 1.4), pixel)));
  c = Over(c, _Mark, Cover(.07 - (vSpot.y + vHalf.y), pixel));  // along the foot of the active tab
  o = Shown(c, Cover(inside, pixel) * _Color.a * _buttonAlpha);
}
