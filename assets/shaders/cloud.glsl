// Close clouds (four corners at one point; uS: width, height) and distant ones (real squares 1000 high).
// The distant ones stay round the eye and behind all else; the close ones are drawn uLift higher.
// uPuffs and uFarPuffs: from puffs. uL: in the sun, in the shade, at the foot. uK: how dense.
#blend alpha
#cull none
uniform mat4 viewMatrix;
uniform vec2 uS; // = 900 450
uniform float uK; // = 1
uniform vec3 uL[3];
uniform float uLift; // = 0
#ifdef DISTANT
uniform sampler2D uFarPuffs; // = clear
#define PUFFS uFarPuffs
#else
uniform sampler2D uPuffs; // = clear
#define PUFFS uPuffs
#endif
#include "haze"

#vertex
in vec3 position;
in vec4 color;
in vec2 uv;
uniform mat4 modelMatrix, projectionMatrix;
out vec4 vU, vHaze;
out vec2 vSun;
void main() {
  vec3 p = (modelMatrix * vec4(position, 1.)).xyz;
  vU = vec4(uv, position.y / 1000., uK);
  float fog = .5 - .35 * vU.z;
#ifdef DISTANT
  p.xz += uEye.xz;
#else
  p.y += uLift;
  vec2 corner = abs(color.b - .5) < .25 ? vec2(1. - color.g, color.g) : color.bb;
  float cell = floor(fract(position.x * .37) * 16.), size = .55 + .9 * fract(position.z * .37);
  vec3 away = normalize(p - uEye), side = normalize(vec3(away.z, 0., -away.x));
  float l = distance(p, uEye);
  vU = vec4((vec2(floor(cell / 4.), mod(cell, 4.)) + corner) * .25, corner.y, uK * smoothstep(.5, 1., l / (uS.x * size)));
  if (vU.w == 0.) size = 0.;  // unseen from within, so it need not fill the screen
  p += (side * (corner.x - .5) * uS.x + cross(away, side) * (corner.y - .5) * uS.y) * size;
  fog = smoothstep(_FogStart, _FogStart + _FogLength, l) * .6;
#endif
  vec3 V = normalize(p - uEye);
  vHaze = vec4(skyAt(V), fog);
  vSun = vec2(clamp(.5 + dot(vec3(V.z, 0., -V.x), uSun) * .9, 0., 1.), dot(V, uSun));
  gl_Position = projectionMatrix * viewMatrix * vec4(p, 1.);
#ifdef DISTANT
  gl_Position.z = gl_Position.w * .999999;
#endif
}

#fragment
in vec4 vU, vHaze;
in vec2 vSun;
out vec4 o;
void main() {
  vec4 t = texture(PUFFS, vU.xy);
  float back = max(vSun.y, 0.), li = mix(t.r, t.g, vSun.x);
  li = clamp(li * (1.05 - .25 * back * back) - .1 * min(vSun.y, 0.) + t.b * back * back * .4, 0., 1.);
  vec3 c = mix(mix(uL[2], uL[1], smoothstep(.12, .55, vU.z)), uL[0], li * li * li);
  o = vec4(tone(mix(c, vHaze.rgb, vHaze.a)), t.a * vU.w);
}
