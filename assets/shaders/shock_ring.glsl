// Shock ring of a big explosion. uPow: how thin it is.
#blend add
#cull none
uniform float uPow; // = 9
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float r = length(vUV);
  float e = smoothstep(1., .97, r) * pow(r, uPow);
  o = vec4(light * (e * .55 + smoothstep(.93, .975, r) * smoothstep(1., .98, r) * .9), 1.);
}
