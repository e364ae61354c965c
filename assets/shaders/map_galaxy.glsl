// The galaxy from above, drawn once: two arms with a dark lane along each, around a warm core.
#blend premultiplied
#depth off
#cull none
#include "square_middle"

#fragment
#include "noise"
in vec2 vU;
out vec4 o;
void main() {
  float r = length(vU), turn = 2. * atan(vU.y, vU.x) - 7. * log(r + .03);
  float clouds = fbm(vec3(vU * 26., 1.), 4), fine = fbm(vec3(vU * 70., 7.), 3);
  turn += (clouds - .5) * .9;
  float arm = pow(.5 + .5 * cos(turn), 2.2) * smoothstep(.015, .09, r);
  float lane = pow(.5 + .5 * cos(turn - 1.25), 9.) * smoothstep(.04, .14, r) * smoothstep(.3, .6, fine);
  vec3 tint = mix(vec3(.5, .48, .74), vec3(.17, .31, .72), smoothstep(.15, .42, r));
  tint = mix(tint, vec3(.62, .36, .8), smoothstep(.6, .8, fine) * .6);
  vec3 c = tint * (arm * (.1 + 1.25 * clouds * (.5 + fine)) * .92 + .085) * exp(-r * .95);
  c += vec3(1.15, .88, .52) * exp(-8. * r) + vec3(.3, .35, .4) * exp(-40. * r);
  o = vec4(c * (1. - .7 * lane) * (1. - smoothstep(.8, 1., r)), 0.); // light only: the sky shows through
}
