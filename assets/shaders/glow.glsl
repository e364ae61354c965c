// Soft light of lamps, engines and flashes. uPow: how fast it fades; uCore: white in the middle.
#blend add
#cull none
uniform float uPow; // = 2.5
uniform float uCore; // = 0.6
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float r = length(vUV);
  float g = pow(max(1. - r, 0.), uPow);
  vec3 c = light * g + vec3(1.) * pow(max(1. - r * 2.4, 0.), 2.) * uCore;
  o = vec4(c, 1.);
}
