// A ring of the flight's display that _progress fills with the clock from its top, in _Color2 once it is past _HotFrom.
// A dark rim keeps it readable against a bright sky.
#include "control"
uniform float _progress; // = 0
uniform float _HotFrom; // = 2
uniform float _Track; // = 0
uniform vec4 _Color2; // = 1 0.6 0.23 1
const float RIM = .03, WIDTH = .085;

void main() {
  float pixel = PixelSize();
  float radius = length(vSpot);
  float inside = WIDTH * .5 - abs(vHalf.y - RIM - WIDTH * .5 - radius);
  float along = fract(atan(vSpot.x, vSpot.y) / 6.28318530718 + 1.);
  float full = Cover(_progress - along, pixel / max(radius * 6.28318530718, 1e-4)) * step(1e-4, _progress);
  vec4 c = Over(vec4(0.), vec4(.016, .027, .047, .5), Cover(inside + RIM, pixel) * max(full, step(1e-4, _Track)));
  c = Over(c, _progress > _HotFrom ? _Color2 : _Color, Cover(inside, pixel) * max(full, _Track));
  o = Shown(c, 1.);
}
