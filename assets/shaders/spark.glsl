// A spark with its tail.
#blend add
#cull none
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float x = .5 + .5 * vUV.x;
  float k = pow(x, 2.2) * smoothstep(1., .94, x);
  float y = exp(-vUV.y * vUV.y * 9.);
  o = vec4((light * 1.4 * y + vec3(1.) * exp(-vUV.y * vUV.y * 60.) * x * x) * k, 1.);
}
