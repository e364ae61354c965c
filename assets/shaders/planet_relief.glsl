// First of three pictures that a planet is baked into: height in two channels, cover and depth of the clouds.
// uLand: scale, sea level, ridge share, warp. uCap: cap latitude, crater depth, relief, night lights.
// uCloud: cover, scale, band stretch, seed.
#cull none
#depth off
uniform vec4 uLand; // = 1.5 0.535 0.22 1.5
uniform vec4 uCap; // = 0.86 0 0.1 1
uniform vec4 uCloud; // = 0.5 3.1 1.7 2.6
uniform vec4 uGas; // = 0 0 0 0
#include "planet_ball"

#fragment
#include "noise"
out vec4 o;
float pit(vec3 p, float k) {
  vec3 q = p * k;
  ivec3 c = ivec3(floor(q));
  float s = 0.;
  for (int x = -1; x < 2; x++)
    for (int y = -1; y < 2; y++)
      for (int z = -1; z < 2; z++) {
        ivec3 n = c + ivec3(x, y, z);
        float a = h3(n), b = h3(n + 91), e = h3(n + 37), w = h3(n + 53);
        vec3 f = vec3(n) + vec3(a, b, e);
        float R = .18 + .34 * w * w, d = length(q - f) / R;
        if (d < 1.5) {
          float bowl = d < 1. ? (d * d - 1.) * .9 : 0.;
          float rim = exp(-(d - 1.) * (d - 1.) * 30.) * .30;
          s += (bowl + rim) * R * step(.45, fract(a * 7. + b * 3.)) * (.5 + .5 * e);
        }
      }
  return s;
}
float land(vec3 p) {
  float w = fbm(p * uLand.x * .8 + 11., 3) - .5;
  vec3 q = p * uLand.x + w * uLand.w;
  float h = mix(fbm(q, 7), ridge(q * .9 + 5., 6), uLand.z);
  if (uLand.y > 0.) h += (ridge(p * uLand.x * 13., 4) - .35) * .05 * smoothstep(.0, .08, h - uLand.y);
  if (uCap.y > 0.) {
    h += uCap.y * (pit(p, 2.6) * 1.1 + pit(p + 3., 6.) * .8 + pit(p + 7., 14.) * .55);
  }
  return h;
}
void main() {
  if (length(vU) > 1.02) discard;
  vec3 P = rot(ball());
  float h = uGas.w > .5 ? 0. : clamp(land(P) * .5 + .25, 0., .999) * 255., cover = 0., depth = 0.;
  if (uCloud.x > 0.) {
    vec3 q = P * uCloud.y;
    q.y *= uCloud.z;
    depth = fbm(q * .7 + uCloud.w, 4);
    cover = smoothstep(1. - uCloud.x, 1. - uCloud.x + .24, fbm(q + (depth - .5) * 2.2 + uCloud.w, 6));
  }
  o = vec4(floor(h) / 255., fract(h), cover, depth);
}
