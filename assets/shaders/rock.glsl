// Asteroids with flat facets, lit at their corners. uv: place on the rock, for its pattern; uK: noise for each radius.
uniform vec3 uSun, uSunCol, uTop, uBottom, uRimDir, uRimCol, uEye;
uniform vec3 uA; // = 0.1062 0.0846 0.0619
uniform vec3 uB; // = 0.2674 0.212 0.1511
uniform float uK; // = 1.7
uniform vec3 uFogCol;
uniform vec3 uFog; // = 1000000 1 0
uniform sampler2D uGrain; // = white

#vertex
in vec3 position, normal;
in vec2 uv;
#include "instance"
#include "tone"
#if DETAIL < 300
flat out vec3 vColor;
#else
out vec3 vUV;  // and how little the fog hides
out vec3 vDark, vBright;
#endif
void main() {
  vec4 world = modelMatrix * vec4(position, 1.);
  vec3 N = normalize(turned(normal)), toEye = uEye - world.xyz;
  float distance = length(toEye), away = 1. - max(dot(N, toEye / distance), 0.);
  vec3 light = uSunCol * max(dot(N, uSun), 0.) + mix(uBottom, uTop, N.y * .5 + .5) +
               uRimCol * 4. * away * away * away * smoothstep(0., .8, dot(N, uRimDir));
  float fog = smoothstep(0., 1., (distance - uFog.x) / uFog.y) * uFog.z;
#if DETAIL < 300
  vColor = mix(tone(mix(uA, uB, .42) * light), uFogCol, fog);
#else
  vUV = vec3(uv * uK / 4., 1. - fog);
  vDark = mix(tone(uA * light), uFogCol, fog);
  vBright = mix(tone(uB * light), uFogCol, fog);
#endif
  gl_Position = projectionMatrix * (viewMatrix * world);
}

#fragment
out vec4 o;
#if DETAIL < 300
flat in vec3 vColor;
void main() { o = vec4(vColor, 1.); }
#else
in vec3 vUV, vDark, vBright;
void main() {
  vec3 t = texture(uGrain, vUV.xy).rgb;
  float shade = (t.g - .5) * .52 - .24 * smoothstep(.78, .94, t.b);
  o = vec4(mix(vDark, vBright, smoothstep(.3, .7, t.r)) * (1. + shade * vUV.z), 1.);
}
#endif
