// The baked background of space, a box round the eye. Fine grain hides the steps between dark colours.
#cull none
#depth read
#queue 1000
uniform samplerCube uSky; // = black
#include "box_round_eye"

#fragment
in vec3 vD;
out vec4 o;
void main() {
  float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(.06711056, .00583715))));
  o = vec4(texture(uSky, vD).rgb + (grain - .5) / 255., 1.);
}
