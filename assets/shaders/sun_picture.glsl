// Baked once for sun_disc: the root of the rays' light, and the disc. With uMoon it has spots and a halo, and no rays.
#cull none
#depth off
uniform float uMoon; // = 0
#include "tiling"

#fragment
void main() {
  vec2 u = vU * 2. - 1.;
  float r = length(u), a = atan(u.y, u.x), k = max(0., 1. - r), halo = pow(k, 5.) * .55 + pow(k, 1.8) * .1;
  float rays =
      pow(abs(cos(a * 3. + .4)), 90.) * .9 + pow(abs(cos(a * 4. + 1.1)), 50.) * .35 + pow(abs(sin(a * 7.)), 24.) * .16;
  float sun = smoothstep(.062, .03, r) + exp(-r * r * 150.) * .55 + exp(-r * r * 42.) * .22;
  float moon = smoothstep(.2, .19, r) * mix(.5, .85, smoothstep(.35, .6, fbm(vec3(u * 14., 2.), 4)));
  o = vec4(sqrt((halo + rays * k * k * k * .55 * (1. - uMoon)) / 1.5), mix(sun, moon, uMoon), 0., 1.);
}
