// A soft disc behind a sign of the map, so that it stands out from whatever lies under it.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 0.016 0.027 0.047 0.72
#include "square_middle"

#fragment
in vec2 vU;
out vec4 o;
void main() { o = vec4(_Color.rgb, 1.) * _Color.a * (1. - smoothstep(.72, 1., length(vU))); }
