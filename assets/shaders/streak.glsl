// Line of a flash star.
#blend add
#cull none
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float x = 1. - abs(vUV.x);
  o = vec4(light * exp(-vUV.y * vUV.y * 16.) * x * x * x * 1.2, 1.);
}
