// The disc of the sun with its rays.
#blend add
#cull none
#include "sprite"

#fragment
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float r = length(vUV), a = atan(vUV.y, vUV.x);
  float k = max(0., 1. - r);
  float s =
      pow(abs(cos(a * 3. + .4)), 90.) * .9 + pow(abs(cos(a * 4. + 1.1)), 50.) * .35 + pow(abs(sin(a * 7.)), 24.) * .16;
  float d = exp(-r * r * 150.);
  o = vec4(light * (s * k * k * k * .55 + pow(k, 5.) * .55 + pow(k, 1.8) * .10) +
               vec3(1., .98, .94) * (smoothstep(.062, .030, r) + d * .55 + exp(-r * r * 42.) * .22),
           1.);
}
