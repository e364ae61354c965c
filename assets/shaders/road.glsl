// The streets of a town. uv: -1 to 1 across, units along. With uNight there is a lamp's light every 40 units.
uniform sampler2D _Shadows; // = white
uniform float uNight; // = 0
uniform vec3 uLights;
#include "haze"

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec4 vU, vHaze;
void main() {
  vec3 p = (modelMatrix * vec4(position, 1.)).xyz;
  vU = vec4(uv, p.xz / 6000. + .5);
  vHaze = haze(p);
  // A little nearer than it is, or from afar it would flicker with the ground just below it.
  gl_Position = projectionMatrix * viewMatrix * vec4(mix(p, uEye, .001), 1.);
}

#fragment
in vec4 vU, vHaze;
out vec4 o;
void main() {
  float across = abs(vU.x), blur = fwidth(vU.x);
  float line = smoothstep(.03 + blur, .03 - blur, across) * step(.5, fract(vU.y / 10.));
  vec3 c = mix(vec3(.055, .057, .065), vec3(.2, .19, .17), smoothstep(.74 - blur, .74 + blur, across)) + line * .3;
  float lamp = max(1. - length(vec2(vU.x * .4, (fract(vU.y / 40.) - .5) * 3.)), 0.);
  c *= sunlight() * (uSun.y * 1.7 * texture(_Shadows, vU.zw).r) + skylight(1.) + uLights * (uNight * lamp * lamp * 2.5);
  o = vec4(tone(mix(c, vHaze.rgb, vHaze.a)), 1.);
}
