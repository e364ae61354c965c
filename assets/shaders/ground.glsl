// The shore, which is land and water; ground_dry and ground_water leave one out, and the "even" ones the small marks.
// Corners: color.b is forest floor, color.a the height from -4 to 16.
// uC: wet sand, sand, ground, second ground, rock, heights, forest floor, first mark, second mark.
// uLand: slope where rock begins, height where the heights' colour begins, strength of the strata, of the facets.
// uSpan: units that uMarks covers when large and when small, strength of the small marks, of the relief.
// _ColorWater, uB: deep and shallow water. uSea: waves, foam, own light, height where the sand ends. uMirror: share of
// sky. _Shadows: of trees and houses, over 6000 units; uHills: shadows of the hills over the whole map.
uniform vec3 uC[9];
uniform vec3 uB;
uniform vec4 _ColorWater, uLand, uSpan, uSea;
uniform float uMirror; // = 0.8
uniform float _beachSize; // = 0.5
uniform float uTime;
uniform sampler2D uMarks, uLandGrain, _Shadows, uHills; // = white
#include "haze"

#vertex
in vec3 position, normal;
in vec4 color;
uniform mat4 viewMatrix, projectionMatrix;
out vec3 vP, vN, vC;
out vec4 vHaze;
void main() {
  vP = position;
  vN = normal;
  vC = vec3(color.b, color.a * 20. - 4., textureLod(uHills, position.xz / 16000. + .5, 0.).r);
  vHaze = haze(position);
  float away = length(position.xz), edge = smoothstep(6600., 8000., away);  // the haze hides where the map ends
  vHaze.a = mix(vHaze.a, 1., edge * edge);
  vec3 round = position - vec3(0., max(away - 7800., 0.) * 3., 0.);  // from above, its corners would be seen
  gl_Position = projectionMatrix * viewMatrix * vec4(round, 1.);
}

#fragment
in vec3 vP, vN, vC;
in vec4 vHaze;
out vec4 o;

// g: the grain; low: the height near the sea; hills: the sunlight that the hills let through.
vec3 land(vec4 g, float low, float hills) {
  vec4 m = texture(uMarks, vP.xz / uSpan.x);
#if DETAIL > 200
#ifdef EVEN
  const vec4 k = vec4(0., 0., .5, 0.);
#else
  vec4 k = texture(uMarks, vP.xz / uSpan.y + .37);
#endif
  vec3 face = normalize(cross(dFdx(vP), dFdy(vP))), N = normalize(mix(vN, face * sign(face.y), uLand.w));
  float sun = hills * texture(_Shadows, vP.xz / 6000. + .5).r;
  g.g += (texture(uLandGrain, vP.xz / 83.).g - .5) * 1.2;  // for low flight; from afar it evens out
#else
  vec4 k = vec4(m.r, 0., .5, 0.);
  vec3 N = vN;
  float sun = hills;
#endif
  float n = g.r - .5, y = vP.y + n * 22., steep = smoothstep(uLand.x + .05, uLand.x - .05, N.y + n * .1);
  vec3 c = mix(uC[2], uC[3], mix(m.r, k.r, uSpan.z * .5));
  c = mix(c, uC[7], max(m.g, k.g * uSpan.z));
  c = mix(c, uC[8], max(m.a, k.a * uSpan.z));
  c = mix(c, uC[6], smoothstep(.3, .6, vC.x + n * .7));
  c = mix(c, uC[5], smoothstep(uLand.y, uLand.y + 70., y + (m.r - .5) * 90.));
  vec2 strata = abs(fract(y * vec2(.0175, .00684)) - .5) * 4. - 1.;
  c = mix(c, uC[4] * (1. + uLand.z * 1.4 * strata.x * strata.y), steep);
  float sandEnd = uSea.w * _beachSize * 2., sand = smoothstep(sandEnd, sandEnd - 2., low);
  c = mix(c, mix(uC[1], uC[0], smoothstep(4.5, 2., low)), sand) * (.8 + .4 * g.g);
  float relief = (m.b - .5 + (k.b - .5) * uSpan.z) * uSpan.w * (1. - max(sand, steep * .6));
  return c * (sunlight() * (max(dot(N, uSun) + relief, 0.) * 1.7 * sun) + skylight(N.y) * (1. + relief));
}

vec3 water(vec4 g, float low, float hills) {
  vec2 slope = g.ba - .5;
#if DETAIL > 200
  slope = (slope + texture(uLandGrain, vP.xz / 430. + uTime * vec2(.004, .009)).ba - .5) * .7;
#endif
  vec3 V = normalize(vP - uEye), W = normalize(vec3(slope * uSea.x, 1.).xzy), R = reflect(V, W);
  R.y = abs(R.y);
  float deep = smoothstep(1.5, -4., low), flatly = 1. - max(dot(-V, W), 0.), cubed = flatly * flatly * flatly;
  vec3 light = sunlight() * (uSun.y * 1.7 * mix(.5, 1., hills)) + skylight(1.);
#if DETAIL > 200
  vec3 sky = skyAt(R);
#else
  vec3 sky = vHaze.rgb;
#endif
  vec3 w = mix(mix(uB, _ColorWater.rgb, deep) * light, sky, .01 + uMirror * cubed * cubed * cubed);
  w += sunlight() * (pow(max(dot(R, uSun), 0.), 160.) * .8 * hills);
  w = mix(w, light * .8, smoothstep(.9, 1.7, low + (g.g - .5) * 2.) * uSea.y);
  float crust = deep * smoothstep(.01, .07, abs(g.r - .5));  // lava is bright at its shore and in the cracks
  return mix(w, mix(uB * 2., _ColorWater.rgb, crust), uSea.z);
}

void main() {
  vec4 g = texture(uLandGrain, vP.xz / 610.);
  float low = vC.y + (g.r - .5) * 3. * smoothstep(-4., -1., vC.y);
#if DETAIL > 200
  float hills = texture(uHills, vP.xz / 16000. + .5).r;
#else
  float hills = vC.z;
#endif
#if defined(DRY)
  vec3 c = land(g, low, hills);
#elif defined(WATER)
  vec3 c = water(g, low, hills);
#else
  vec3 c = mix(land(g, low, hills), water(g, low, hills), smoothstep(2., 1.6, low));
#endif
  o = vec4(tone(mix(c, vHaze.rgb, vHaze.a)), 1.);
}
