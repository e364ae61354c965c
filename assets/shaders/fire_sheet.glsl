// Bakes, for fire_quad, sixteen steps in the life of a ball of fire and smoke, then sixteen of a white puff.
#cull none
const float kSide = 6.;
#include "sheet"
#include "square_baked"

#fragment
#include "tone"
#include "noise"
in vec2 vUV;
out vec4 o;
vec3 heat(float h) {
  return vec3(1., .98, .9) * smoothstep(.80, 1., h) * 2.6 + vec3(1., .55, .14) * smoothstep(.32, .78, h) * 1.9 +
         vec3(.85, .15, .03) * smoothstep(.05, .45, h) * .9;
}
void main() {
  vec2 p;
  int picture = pictureAt(vUV, p);
  float r = length(p), t = float(picture % 16) / 15.;
  vec3 q = vec3(p * (2.1 - .7 * t), t * 1.4 + 7.4);
  float w = fbm(q * .8 + 5., 3) - .5;
  float n = fbm(q * 1.25 + w * 1.9, 5), m = ridge(q * 1.1 + w, 4);
  float radius = .34 + .62 * sqrt(min(1., t * 1.25));
  float d = (radius - r) / radius + (n - .5) * 1.5;
  float hole = smoothstep(.0, .35, n - .25 - t * .42 + .25 * (1. - t));
  float a = smoothstep(.0, .22, d) * (1. - smoothstep(.45, 1., t)) * hole * smoothstep(1., .72, r);
  if (picture >= 16) {
    o = vec4(vec3(.55 + .6 * n), 1.) * a * smoothstep(0., .5, d);
    return;
  }
  float h = clamp(d * .72 + m * .55 - .10 - t * 1.3, 0., 1.) * (1. - t * .35);
  vec3 smoke = mix(vec3(.035, .032, .035), vec3(.22, .18, .16), n * n * 1.5) * .48;
  o = vec4(tone((heat(h) + smoke) * a), a * mix(.55, .94, smoothstep(.1, .5, t)));
}
