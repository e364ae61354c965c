// A hexagon in the lens.
#blend add
#cull none
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  vec2 q = abs(vUV);
  float r = max(q.x * .866 + q.y * .5, q.y);
  o = vec4(light * smoothstep(.92, .86, r) * (.5 + .5 * smoothstep(.2, .9, r)), 1.);
}
