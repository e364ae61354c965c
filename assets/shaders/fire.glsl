// A ball of fire and smoke. uT: 0..1 of its life. Sixteen steps are baked into a picture once.
#blend premultiplied
#cull none
uniform float uT; // = 0.3
uniform float uSeed; // = 7.4
uniform float uSmoke, uHeat; // = 1
#include "sprite"

#fragment
#include "noise"
in vec2 vUV;
out vec4 o;
vec3 heat(float h) {
  return vec3(1., .98, .9) * smoothstep(.80, 1., h) * 2.6 + vec3(1., .55, .14) * smoothstep(.32, .78, h) * 1.9 +
         vec3(.85, .15, .03) * smoothstep(.05, .45, h) * .9;
}
void main() {
  float r = length(vUV);
  if (r > 1.) discard;
  float t = uT;
  vec3 q = vec3(vUV * (2.1 - .7 * t), t * 1.4 + uSeed);
  float w = fbm(q * .8 + 5., 3) - .5;
  float n = fbm(q * 1.25 + w * 1.9, 5), m = ridge(q * 1.1 + w, 4);
  float R = .34 + .62 * sqrt(min(1., t * 1.25));
  float d = (R - r) / R + (n - .5) * 1.5;
  float body = smoothstep(.0, .22, d);
  float h = clamp(d * .72 + m * .55 - .10 - t * 1.3, 0., 1.) * (1. - t * .35) * uHeat;
  float a = body * (1. - smoothstep(.45, 1., t));
  float hole = smoothstep(.0, .35, n - .25 - t * .42 + .25 * (1. - t));
  a *= hole * smoothstep(1., .72, r);
  vec3 sm = mix(vec3(.035, .032, .035), vec3(.20, .18, .17), n * n * 1.5) * (.6 + .5 * vUV.y);
  vec3 c = heat(h) * a + sm * a * uSmoke;
  o = vec4(tone(c) * 1., a * mix(.25, .94, uSmoke * smoothstep(.1, .5, t)));
}
