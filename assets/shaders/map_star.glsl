// A star on a map: its disc, which takes uDisc of the square, and the glow around it.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 1 0.87 0.6 1
uniform float uDisc; // = 0.125
#include "square_middle"

#fragment
in vec2 vU;
out vec4 o;
void main() {
  float r = length(vU), k = r / uDisc;
  vec3 glow = _Color.rgb * (.34 * exp(-k * .62) + .13 * pow(max(1. - r, 0.), 2.2));
  glow += mix(_Color.rgb, vec3(1.), .3) * .9 * exp(-max(k - 1., 0.) * 5.);
  float disc = 1. - smoothstep(1. - fwidth(k), 1., k);
  vec3 face = mix(vec3(1., .99, .94), _Color.rgb, smoothstep(.25, 1.05, k) * .62);
  o = vec4(mix(glow * max(1. - r, 0.), face, disc), disc) * _Color.a;
}
