// A star of the galaxy: a white-hot disc, a glow three times as wide, and four rays.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 1 0.87 0.6 1
#include "square_middle"

#fragment
in vec2 vU;
out vec4 o;
void main() {
  vec2 p = abs(vU) * 4.; // in radii of the disc
  float r = length(p), pixel = fwidth(p.x);
  float along = max(p.x, p.y), across = min(p.x, p.y);
  float ray = clamp((.15 * (1. - along / 3.2) - across) / pixel + .5, 0., 1.) * step(along, 3.2) * .85;
  float disc = clamp((1. - r) / pixel + .5, 0., 1.);
  vec3 glow = _Color.rgb * .42 * pow(max(1. - r / 3.6, 0.), 1.6);
  vec3 face = mix(vec3(1.), _Color.rgb, smoothstep(.25, 1., r));
  o = vec4(mix(mix(glow, _Color.rgb, ray), face, disc), max(disc, ray));
}
