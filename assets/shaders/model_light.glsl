// The light on models, for both stages. _ColorL multiplies all that shines: black on a wreck.
// With SIMPLE, for simple devices and for the distance, it is worked out at the corners only.
#if DETAIL < 300
#define SIMPLE
#endif
#include "tone"
uniform vec3 uSun, uSunCol, uTop, uBottom, uRimDir, uRimCol, uEye;
uniform vec4 _ColorL; // = 1 1 1 1
uniform vec3 uFogCol;
uniform vec3 uFog; // = 1000000 1 0
vec3 ambient(vec3 N) { return mix(uBottom, uTop, N.y * .5 + .5); }
// `away` is 1 where a surface is seen edge on.
vec3 rim(vec3 N, float away) { return uRimCol * (away * away * (.45 + .55 * away) * smoothstep(-.1, .75, dot(N, uRimDir))); }
float fogAt(float distance) { return clamp((distance - uFog.x) / uFog.y, 0., 1.) * uFog.z; }
