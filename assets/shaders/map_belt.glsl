// An asteroid belt on a map: rocks like dust, thickest in the middle of the ring. uRing: inner and outer edge of the
// ring as parts of the disc in uv2, rocks around it, rows of them.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 0.72 0.65 0.56 0.85
uniform vec4 uRing; // = 0.9 1 420 9

#vertex
in vec3 position;
in vec4 uv2;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main() {
  vU = uv2.xy * 2. - 1.;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
#include "noise"
in vec2 vU;
out vec4 o;
void main() {
  float across = (length(vU) - uRing.x) / (uRing.y - uRing.x);
  vec2 place = vec2((atan(vU.y, vU.x) / 6.2831853 + .5) * uRing.z, across * uRing.w);
  ivec3 cell = ivec3(floor(place), 7);
  cell.x = int(mod(float(cell.x), uRing.z));
  float size = h3(cell), crowd = 1. - abs(across * 2. - 1.);
  vec2 middle = .3 + .4 * vec2(h3(cell + 11), h3(cell + 23));
  float d = length((fract(place) - middle) * vec2(1., .62));
  float rock = 1. - smoothstep(.05 + .17 * size * size, .12 + .2 * size * size, d);
  float seen = rock * step(h3(cell + 41), crowd * .95) * (.25 + .75 * h3(cell + 57));
  o = vec4(_Color.rgb, 1.) * _Color.a * seen;
}
