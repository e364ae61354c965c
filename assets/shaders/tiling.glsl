// For pictures that are baked once and repeat: a square over the whole target, and noise that repeats with it.
#vertex
in vec3 position;
out vec2 vU;
void main() {
  vU = position.xy * .5 + .5;
  gl_Position = vec4(position.xy, 0., 1.);
}

#fragment
#include "noise"
in vec2 vU;
out vec4 o;
float dice(vec2 cell, vec2 n, int seed) { return h3(ivec3(mod(cell + .5, n), seed)); }
vec3 dice3(vec2 cell, vec2 n, int seed) { return fract(dice(cell, n, seed) * vec3(1., 97., 3109.)); }
// n: whole numbers of cells across.
float tile(vec2 u, vec2 n, int seed) {
  vec2 i = floor(u * n), f = fract(u * n), e = vec2(0., 1.);
  f = f * f * (3. - 2. * f);
  return mix(mix(dice(i, n, seed), dice(i + e.yx, n, seed), f.x),
             mix(dice(i + e, n, seed), dice(i + 1., n, seed), f.x), f.y);
}
float layers(vec2 u, float n, int count, int seed) {
  float s = 0., a = 1., w = 0.;
  for (int i = 0; i < count; i++, a *= .55, n *= 2.) {
    s += a * tile(u + float(i) * .137, vec2(n), seed + i);
    w += a;
  }
  return s / w;
}
// The nearest of n x n scattered points: the way from it in cells, a number of its own, how much farther the next is.
vec4 nearest(vec2 u, float n, int seed) {
  vec4 best = vec4(9., 0., 0., 9.);
  for (int i = 0; i < 9; i++) {
    vec2 cell = floor(u * n) + vec2(i % 3 - 1, i / 3 - 1);
    vec3 r = dice3(cell, vec2(n), seed);
    vec2 d = u * n - cell - .1 - r.xy * .8;
    if (length(d) < length(best.xy)) best = vec4(d, r.z, length(best.xy));
    else best.w = min(best.w, length(d));
  }
  best.w -= length(best.xy);
  return best;
}
