// Bakes the radar's icons: triangle, square, interceptor and diamond, outlined in the upper row and small and filled in
// the lower one. Red: the icon; green: the icon with its rim. A picture is 30 by 60 units, its icon in the middle.
#cull none
#include "square_baked"

#fragment
in vec2 vUV;
out vec4 o;
// How far a point lies to the left of the line from a to b.
float beyond(vec2 p, vec2 a, vec2 b) { return dot(p - a, normalize(vec2(a.y - b.y, b.x - a.x))); }
// Distance from the outline, below 0 inside.
float icon(int kind, vec2 p) {
  p.x = abs(p.x);
  if (kind == 0) return max(beyond(p, vec2(0., 8.), vec2(8.5, -7.)), -7. - p.y);
  if (kind == 1) return max(p.x, abs(p.y)) - 7.5;
  if (kind == 2) return max(beyond(p, vec2(0., 9.), vec2(8.5, -8.)), beyond(p, vec2(8.5, -8.), vec2(0., -3.5)));
  return (p.x + abs(p.y) - 9.5) * .707;
}
void main() {
  vec2 cell = vUV * vec2(4., 2.), p = (fract(cell) - .5) * vec2(30., 60.);
  bool near = cell.y > 1.;
  float d = near ? abs(icon(int(cell.x), p)) - .95 : icon(int(cell.x), p);
  float rim = near ? 1.1 : 2.;
  o = vec4(smoothstep(.2, -.2, d), smoothstep(rim + .2, rim - .2, d), 0., 1.);
}
