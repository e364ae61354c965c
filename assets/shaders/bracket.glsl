// The right one of the two brackets around a locked target, with a dark rim against bright skies.
#include "control"

void main() {
  float pixel = PixelSize();
  vec2 p = vec2(vSpot.x, abs(vSpot.y) - .4);
  vec2 arm = vec2(-.70711, .70711);
  float away = min(length(vec2(p.x, max(p.y, 0.))), length(p - arm * clamp(dot(p, arm), 0., .38)));
  vec4 c = Over(vec4(0.), vec4(.016, .027, .047, .55), Cover(.055 - away, pixel));
  o = Shown(Over(c, _Color, Cover(.026 - away, pixel)), 1.);
}
