// The crosshair: two arcs, three strokes and a dot, with a dark rim against bright skies.
#include "control"
#queue 4000
uniform vec4 _Dot; // = 1 0.83 0.23 1

void main() {
  vec2 p = vSpot / vHalf.y, a = abs(p);
  float pixel = PixelSize() / vHalf.y, radius = length(p);
  float arcs = max(abs(radius - .55), .19 - a.y);
  float strokes = min(max(a.y, abs(a.x - .78) - .12), max(a.x, abs(p.y + .76) - .08));
  float line = max(.024, pixel * .7) - min(arcs, strokes), dot = .065 - radius;
  vec4 c = Over(vec4(0.), vec4(.016, .027, .047, .55), Cover(max(line, dot) + .03, pixel));
  c = Over(c, _Color, Cover(line, pixel));
  o = Shown(Over(c, _Dot, Cover(dot, pixel)), 1.);
}
