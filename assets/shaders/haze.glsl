// The sky over a planet in a direction, and the haze toward it. Scenes set these values for all shaders.
#include "tone"
uniform vec3 uSun, uSunCol, uTop, uBottom, uEye;
uniform vec3 uZen; // = 0.04 0.115 0.3
uniform vec3 uHor; // = 0.56 0.3 0.235
uniform vec3 uHorSun; // = 1.3 0.56 0.2
uniform vec2 uHaze; // = 3900 1.45
vec3 skyAt(vec3 d) {
  float s = max(dot(normalize(vec3(d.x, max(d.y, 0.), d.z)), uSun), 0.), h = 1. - max(d.y, 0.);
  vec3 ho = mix(uHor, uHorSun, pow(s, 3.) * .8 + pow(s, 24.) * .4);
  vec3 c = mix(uZen, ho, pow(h, 5.5));
  c = mix(c, ho * vec3(.92, .78, 1.0), pow(h, 2.2) * .35);
  return c + uSunCol * (pow(s, 60.) * .22 + pow(s, 700.) * .9);
}
vec3 haze(vec3 c, vec3 p) {
  vec3 d = p - uEye;
  float l = length(d);
  float f = 1. - exp(-pow(l / uHaze.x, uHaze.y));
  d /= l;
  return mix(c, skyAt(vec3(d.x, .015, d.z)) * .96, f);
}
