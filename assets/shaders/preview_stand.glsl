// What a turning model is shown on: a glow behind it, and two rings on the floor below it.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Glow; // = 0.16 0.33 0.52 0.75
uniform vec4 _Ring; // = 0.35 0.52 0.67 0.55
#include "square_middle"

#fragment
uniform float _Opacity;
in vec2 vU;
out vec4 o;
void main() {
  float glow = 1. - smoothstep(0., 1., length(vU));
  float onFloor = length((vU + vec2(0., .28)) / vec2(1., .4));
  float fromRing = min(abs(onFloor - .94), abs(onFloor - .64));
  float ring = 1. - clamp(fromRing / fwidth(onFloor) - .3, 0., 1.);
  o = mix(vec4(_Glow.rgb, 1.) * _Glow.a * glow, vec4(_Ring.rgb, 1.), _Ring.a * ring) * _Opacity;
}
