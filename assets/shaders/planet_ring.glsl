// The rings of a planet, on a flat ring around it; uv2 is its disc. What passes behind the planet is left out.
// uRing: inner edge as a part of the outer one, radius of the planet as a part of it.
// uShadow: how dark the planet's shadow is, which falls up the disc.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 0.85 0.76 0.63 1
uniform vec2 uRing; // = 0.587 0.444
uniform float _Density; // = 1
uniform float _Seed; // = 0
uniform float uShadow; // = 0

#vertex
in vec3 position;
in vec4 uv2;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
out vec3 vFromPlanet;
void main() {
  vU = uv2.xy * 2. - 1.;
  vec4 world = modelMatrix * vec4(position, 1.);
  vFromPlanet = (world.xyz - modelMatrix[3].xyz) / length(modelMatrix[0].xyz);
  gl_Position = projectionMatrix * viewMatrix * world;
}

#fragment
#include "noise"
in vec2 vU;
in vec3 vFromPlanet;
uniform float uRadius; // = 1
out vec4 o;
void main() {
  if (vFromPlanet.z > 0. && length(vFromPlanet.xy) < uRadius) discard;
  float u = (length(vU) - uRing.x) / (1. - uRing.x), s = _Seed * 97.;
  float d = .35 + .9 * vn(vec3(u * 9. + s, 1., 3.)) * vn(vec3(u * 46. + s, 2., 7.)) + .25 * vn(vec3(u * 140., 4., 1.));
  d *= smoothstep(0., .05, u) * (1. - smoothstep(.93, 1., u));
  d *= 1. - .94 * exp(-pow((u - .62 + _Seed * .2) / .022, 2.));
  d = clamp(d * mix(.35, 1., smoothstep(.20, .27, u)) * _Density, 0., 1.);
  vec3 c = _Color.rgb * (.75 + .4 * vn(vec3(u * 17. + s, 3., 3.)));
  c *= 1. - uShadow * step(0., vU.y) * (1. - smoothstep(uRing.y - .02, uRing.y + .02, abs(vU.x)));
  o = vec4(c, 1.) * d * .92 * sqrt(_Color.a);
}
