// One cloud on a square (position -1..1). uS: width, height, seed; uK: how dense.
#blend alpha
#cull none
uniform mat4 viewMatrix;
#define uRight vec3(viewMatrix[0].x, viewMatrix[1].x, viewMatrix[2].x)
uniform vec3 uS; // = 900 280 3
uniform float uK; // = 1

#vertex
in vec3 position;
uniform mat4 modelMatrix,projectionMatrix;
out vec2 vU;
out vec3 vP;
void main() {
  vU = position.xy;
  vP = modelMatrix[3].xyz + normalize(vec3(uRight.x, 0., uRight.z)) * position.x * uS.x * .5 +
       vec3(0., position.y * uS.y * .5, 0.);
  gl_Position = projectionMatrix * viewMatrix * vec4(vP, 1.);
}

#fragment
#include "haze"
#include "noise"
in vec2 vU;
in vec3 vP;
out vec4 o;
float den(vec2 u) {
  float a = uS.x / uS.y;
  vec2 q = u * vec2(a, 1.);
  float n = fbm(vec3(q * 1.25, uS.z), 5), b = fbm(vec3(q * .55, uS.z + 8.), 2);
  float e = 1. - dot(u * vec2(1., 1.), u * vec2(1., 1.));
  float base = smoothstep(-.78, -.42, u.y + (b - .5) * .3);
  return (n * .95 + b * .5 + e * .55 - .92) * base;
}
void main() {
  float d = den(vU);
  float a = smoothstep(.0, .16, d) * smoothstep(1., .75, length(vU));
  if (a < .01) discard;
  vec2 L = normalize(vec2(dot(uRight, uSun), uSun.y + .35));
  float t = den(vU + L * .10) + den(vU + L * .22) * .7;
  float li = exp(-max(t, 0.) * 4.2);
  vec3 V = normalize(vP - uEye);
  float s = pow(max(dot(V, uSun), 0.), 5.);
  vec3 c = mix(uTop * 1.25 + uHor * .20, uSunCol * .34 + uHor * .42, li * (.45 + .55 * smoothstep(-.6, .6, vU.y))) +
           uSunCol * s * .18 * (1. - smoothstep(0., .4, d));
  o = vec4(tone(haze(c, vP)), a * uK);
}
