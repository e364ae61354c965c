// Asteroids with flat facets. uv2: place on the rock, for its pattern; uK: noise for each radius.
uniform vec3 uSun, uSunCol, uTop, uBottom, uRimDir, uRimCol, uEye;
uniform vec3 uA; // = 0.1062 0.0846 0.0619
uniform vec3 uB; // = 0.2674 0.212 0.1511
uniform float uK; // = 1.7
uniform vec3 uFogCol;
uniform vec3 uFog; // = 1000000 1 0

#vertex
in vec3 position;
in vec3 normal;
in vec4 uv2;
#include "instance"
out vec3 vP, vN, vO;
void main() {
  vec4 w = modelMatrix * vec4(position, 1.);
  vP = w.xyz;
  vO = uv2.xyz;
  vN = turned(normal);
  gl_Position = projectionMatrix * viewMatrix * w;
}

#fragment
#include "tone"
#include "noise"
in vec3 vP, vN, vO;
out vec4 o;
void main() {
  vec3 N = normalize(vN), V = normalize(uEye - vP);
  float n = fbm(vO * uK, 5), g = fbm(vO * uK * 9. + 7., 3), cr = smoothstep(.78, .94, ridge(vO * uK * 2.3, 3));
  vec3 b = mix(uA, uB, smoothstep(.3, .7, n)) * (.72 + .56 * g) * (1. - .4 * cr);
  float d = max(dot(N, uSun), 0.);
  vec3 c = b * (uSunCol * d * (.8 + .4 * g) + mix(uBottom, uTop, N.y * .5 + .5));
  c += b * uRimCol * 4. * pow(1. - max(dot(N, V), 0.), 3.) * smoothstep(0., .8, dot(N, uRimDir));
  float f = clamp((length(uEye - vP) - uFog.x) / uFog.y, 0., 1.);
  f = f * f * (3. - 2. * f) * uFog.z;
  o = vec4(tone(mix(c, uFogCol, f)), 1.);
}
