// The swirl of the jump gate, and with uSoft 1 of a wormhole. uTwist: twist, fall toward the middle, core, first turn.
#blend add
#cull none
#include "tone"
uniform vec4 _Color; // = 0.184 0.659 1 1
uniform vec4 _Color2; // = 0.498 0.914 1 1
uniform vec4 uTwist; // = 1.1 1.3 26 0
uniform float uSoft; // = 0
uniform float uSpeed; // = 0.25
uniform float uTime;
#include "square_middle"

#fragment
#include "noise"
in vec2 vU;
out vec4 o;
void main() {
  vec4 uP = vec4(uTwist.xyz, uTwist.w + uTime * uSpeed);
  vec3 uA = linear(_Color.rgb), uB = linear(_Color2.rgb);
  float r = length(vU);
  if (r > 1.) discard;
  float a = atan(vU.y, vU.x) + uP.x / (r + .18) + uP.w;
  vec3 q = vec3(cos(a) * 2.2, sin(a) * 2.2, log(r + .04) * 2.2 - uP.w);
  float n = ridge(q * 1.1, 5), m = fbm(q * 2.3 + 9., 4);
  float edge = mix(smoothstep(1., .965, r), smoothstep(1., .45, r + .42 * (1. - n * m * 2.2)), uSoft);
  float body = pow(r, uP.y) * (.25 + 1.3 * n * n * m * 2.);
  float core = exp(-r * r * uP.z);
  vec3 c = mix(uA, uB, smoothstep(.35, .75, m + .3 * (1. - r))) * body + vec3(1.) * core * .9 + uB * core;
  c += uA * 1.2 * smoothstep(.80, 1., r) * (.5 + n * .8) * (1. - uSoft);
  o = vec4(c * edge * _Color.a, 1.);
}
