// Bakes the pictures of eSprite, in its order, for light_quad. Red: how much of the sprite's colour; green: how much
// white. Both as the root of a third, which keeps faint glows smooth and has room for bright cores.
#cull none
const float kSide = 4.;
#include "sheet"
#include "square_baked"

#fragment
#include "noise"
in vec2 vUV;
out vec4 o;
float bell(float x, float narrow) { return exp(-x * x * narrow); }
vec2 plasma(vec2 p) {
  float d = length(vec2(max(abs(p.x) - .62, 0.) * 2.4, p.y));
  return vec2(bell(d, 13.) * 1.3, bell(d, 90.) * 1.2);
}
vec2 redPlasma(vec2 p) {
  float d = length(vec2((p.x - .55) * 2.2, p.y)), tail = smoothstep(-1., .6, p.x) * step(p.x, .62);
  float flicker = .55 + .7 * fbm(vec3(p * vec2(5., 4.), 3.1), 3);
  return vec2(bell(d, 16.) * 1.5 + tail * tail * bell(p.y / (.10 + .16 * tail), 1.) * flicker * 1.1, bell(d, 70.) * 1.2);
}
vec2 ion(vec2 p) {
  vec2 q = vec2((p.x - .25) * 1.9, p.y);
  float d = length(q), arcs = ridge(vec3(q / max(d, 1e-4) * 2., d * 3. - 3.1), 3);
  float tail = smoothstep(-1., .2, p.x) * step(p.x, .25);
  float wave = p.y - .10 * sin(p.x * 19. + 3.1) * (1. - tail) - .05 * sin(p.x * 41.);
  return vec2(bell(d, 9.) * 1.5 + bell(d - .36, 81.) * arcs * 3.4 + tail * bell(wave, 520.) * 1.2,
              bell(d, 38.) * 1.1 + bell(d - .36, 256.) * arcs * arcs * 1.4 + tail * bell(wave, 2600.) * .7);
}
vec2 tachyon(vec2 p) {
  vec2 c = vec2(bell(p.y, 190.) * 1.1, bell(p.y, 1500.)) * smoothstep(1., .9, abs(p.x));
  for (float i = 0.; i < 4.; i++) {
    float d = length(vec2((p.x - .72 + i * .40) * 5.2, p.y * 1.15));
    c.x += bell(d - .34 + i * .045, 225.) * (1.1 - i * .22);
  }
  return c;
}
vec2 glow(float r) { return vec2(pow(max(1. - r, 0.), 2.5), pow(max(1. - r * 2.4, 0.), 2.) * .6); }
vec2 spark(vec2 p) {
  float x = max(.5 + .5 * p.x, 0.);
  return vec2(1.4 * bell(p.y, 9.), bell(p.y, 60.) * x * x) * pow(x, 2.2) * smoothstep(1., .94, x);
}
float streak(vec2 p) { return bell(p.y, 16.) * pow(max(1. - abs(p.x), 0.), 3.) * 1.2; }
float shockRing(float r) {
  return smoothstep(1., .97, r) * pow(r, 9.) * .55 + smoothstep(.93, .975, r) * smoothstep(1., .98, r) * .9;
}
float flareHex(vec2 p) {
  float r = max(abs(p.x) * .866 + abs(p.y) * .5, abs(p.y));
  return smoothstep(.86, .80, r) * (.5 + .5 * smoothstep(.2, .85, r));
}
float flareRing(float r) { return smoothstep(1., .93, r) * smoothstep(.62, .98, r) * .8 + smoothstep(1., .9, r) * .12; }
vec2 trail(vec2 p) {
  float k = pow(clamp(.5 - .5 * p.x, 0., 1.), 1.7);
  return vec2(bell(p.y, 3.4) * k * .95 * smoothstep(1., .8, abs(p.y)), bell(p.y, 26.) * k * k * .7);
}
// A glow with three star lines.
vec2 muzzle(vec2 p) {
  float lines = 0.;
  for (float a = .3; a < 3.3; a += 1.047) lines += streak(mat2(cos(a), sin(a) * 9., -sin(a), cos(a) * 9.) * p);
  return glow(length(p)) * 2. + vec2(lines, lines * .2);
}
void main() {
  vec2 p, c = vec2(0.);
  int picture = pictureAt(vUV, p);
  float r = length(p);
  if (picture == 0) c = plasma(p);
  if (picture == 1) c = redPlasma(p);
  if (picture == 2) c = ion(p);
  if (picture == 3) c = tachyon(p);
  if (picture == 4) c = glow(r);
  if (picture == 5) c = spark(p);
  if (picture == 6) c.x = streak(p);
  if (picture == 7) c.x = shockRing(r);
  if (picture == 8) c.x = flareHex(p);
  if (picture == 9) c.x = flareRing(r);
  if (picture == 10) c = trail(p);
  if (picture == 11) c = muzzle(p);
  o = vec4(sqrt(c / 3.), 0., 1.);
}
