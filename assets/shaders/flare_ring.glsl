// A ring in the lens.
#blend add
#cull none
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float r = length(vUV);
  o = vec4(light * (smoothstep(1., .93, r) * smoothstep(.62, .98, r) * .8 + smoothstep(1., .9, r) * .12), 1.);
}
