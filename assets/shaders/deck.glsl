// The cloud deck of a giant, baked once: second band colour, storm colour, light, height. The great storm is its middle.
// uFlow: bands (whole number), turn of the eddies, turn of the great storm, its radius.
// uHeap: heaps across (whole number), their height, how much each smaller heap counts, share of streaks in the storms' colour.
#cull none
#depth off
uniform vec4 uFlow, uHeap;
uniform vec3 uSun;
#include "tiling"

#fragment
vec2 twist(vec2 d, float a) { return vec2(d.x * cos(a) - d.y * sin(a), d.x * sin(a) + d.y * cos(a)) - d; }
float heaps(vec2 u, float n, int seed) {
  float s = 0.;
  for (int i = 0; i < 9; i++) {
    vec2 cell = floor(u * n) + vec2(i % 3 - 1, i / 3 - 1);
    vec3 r = dice3(cell, vec2(n), seed);
    vec2 d = u * n - cell - .15 - r.xy * .7;
    s += exp((r.z * .2 - dot(d, d)) * 11.);
  }
  return log(s) * .17;
}
vec3 pattern(vec2 u) {
  float r = length(u - .5) / uFlow.w, storm = smoothstep(1.5, 0., r), cells = 5.;
  vec2 q = u + twist(u - .5, uFlow.z * storm * storm);
  for (int i = 0; i < 3; i++, cells = cells * 2. + 1.) {
    vec3 e = dice3(floor(q * cells), vec2(cells), 3 + i);
    vec2 d = fract(q * cells) - .4 - e.xy * .2;
    float s = smoothstep(.42, 0., length(d));
    q += twist(d, (e.z - .5) * 2. * uFlow.y * s) / cells;
  }
  float n = layers(q, 12., 4, 9), x = q.x + (n - .5) * .025;
  float band = tile(vec2(x, q.y), vec2(uFlow.x, 2.), 20) * .65 + tile(vec2(x, q.y), vec2(uFlow.x * 4., 4.), 21) * .35;
  float streak = tile(vec2(x, q.y), vec2(uFlow.x * 5., 6.), 22), h = 0., a = .6;
  vec2 p = mix(u, q, .12) + (vec2(layers(u, 50., 3, 40), layers(u, 50., 3, 50)) - .5) * .009;
  cells = uHeap.x;
  for (int i = 0; i < 3; i++, cells = floor(cells * 2.3), a *= uHeap.z) h += a * heaps(p, cells, 30 + i);
  h = .5 + h * uHeap.y + (band - .5) * .6 + (streak - .5) * .06;
  h -= smoothstep(.45, 0., r) * .55 * min(abs(uFlow.z), 1.);
  float mark = smoothstep(1., .55, r + (band - .5) * 1.2) * min(abs(uFlow.z), 1.) * (.6 + .4 * streak);
  return vec3(smoothstep(.35, .65, band), max(mark, smoothstep(.65, .9, streak) * uHeap.w), h);
}
void main() {
  vec3 p = pattern(vU);
  float slope = p.z - pattern(vU + normalize(uSun.xz) * .006).z;
  o = vec4(p.xy, .55 + slope / (1. + abs(slope) * 4.) * 2. + (p.z - .5) * .4, p.z);
}
