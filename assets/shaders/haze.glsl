// The light on a planet's land, its sky in a direction, and the haze toward it, as the weather tells them to all shaders.
// uThin: how fast the horizon's colour fades upward, glow round the sun, mist in the lowlands.
#include "tone"
uniform vec3 uSun, uEye;
uniform vec4 _ColorSun, _ColorAmbient, _lightAmbientBottom, _ColorSky, _ColorSkySun, _ColorFog, _ColorFogSun;
uniform float _SunPower; // = 1
uniform float _FogStart; // = 500
uniform float _FogLength; // = 7500
uniform float _FogHeight; // = 100
uniform vec3 uThin; // = 6 1 0
vec3 sunlight() { return _ColorSun.rgb * _SunPower; }
vec3 skylight(float up) { return mix(_lightAmbientBottom.rgb, _ColorAmbient.rgb, up * .5 + .5) * 1.15; }
vec3 skyOver(vec3 d, float horizon) {
  float s = dot(vec3(d.x, max(d.y, 0.), d.z), uSun) * .5 + .5;
  float s2 = s * s, s4 = s2 * s2, toSun = s4 * s2 * s, glow = s4 * s4 * s2;
  glow *= glow, glow *= glow, glow *= glow, glow *= glow;  // to the power of 160
  vec3 high = mix(_ColorSky.rgb, _ColorSkySun.rgb, toSun), low = mix(_ColorFog.rgb, _ColorFogSun.rgb, toSun);
  return mix(high, low, exp(-max(d.y - horizon, 0.) * uThin.x)) + sunlight() * (uThin.y * glow * .2);
}
vec3 skyAt(vec3 d) { return skyOver(d, 0.); }
// How much of a point the haze hides, 0 to 1.
float hazeAt(vec3 p) {
  float l = distance(p, uEye) * (1. + uThin.z * clamp(1. - p.y / (3. * _FogHeight), 0., 1.));
  return smoothstep(_FogStart, _FogStart + _FogLength, l);
}
// Its colour and that share: for the vertex stage, as both change slowly.
vec4 haze(vec3 p) { return vec4(skyAt(normalize(vec3(p.x - uEye.x, 0., p.z - uEye.z + .001))), hazeAt(p)); }
