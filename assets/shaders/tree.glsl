// Trees on squares that turn toward the camera. uv: corner; uv2: size, picture, tint. uTex: uN pictures side by side, red = light, green = trunk.
#cull none
uniform mat4 viewMatrix;
#define uRight vec3(viewMatrix[0].x, viewMatrix[1].x, viewMatrix[2].x)
uniform sampler2D uTex; // = white
uniform float uN; // = 4
uniform vec3 uL[3]; // = 0.021 0.0511 0.0097 0.0738 0.1247 0.017 0.259 0.1975 0.0303

#vertex
in vec3 position;
in vec4 uv2;
in vec2 uv;
uniform mat4 projectionMatrix;
out vec3 vP;
out vec2 vU, vC;
out float vT;
void main() {
  vC = uv;
  vT = uv2.z;
  vU = vec2((uv2.y + uv.x * .992 + .004) / uN, uv.y);
  vec3 r = normalize(vec3(uRight.x, 0., uRight.z));
  vP = position + r * (uv.x - .5) * uv2.x + vec3(0., uv.y * uv2.x, 0.);
  gl_Position = projectionMatrix * viewMatrix * vec4(vP, 1.);
}

#fragment
#include "haze"
in vec3 vP;
in vec2 vU, vC;
in float vT;
out vec4 o;
void main() {
  vec4 t = texture(uTex, vU);
  if (t.a < .5) discard;
  float l = t.r / max(t.a, .01);
  vec3 c = t.g / max(t.a, .01) > .5 ? vec3(.075, .05, .035) : mix(uL[0], uL[1], vT);
  c = mix(c, uL[2], smoothstep(.8, 1., vT) * .7);
  float s = dot(uRight, uSun);
  float side = clamp(.5 + (vC.x - .5) * s * 2.4, 0., 1.);
  vec3 k = uSunCol * (.05 + .62 * side * l * smoothstep(.05, .8, vC.y)) + uTop * (.35 + .9 * vC.y * l);
  vec3 V = normalize(vP - uEye);
  k += uSunCol * pow(max(dot(V, uSun), 0.), 8.) * .35 * l;
  o = vec4(tone(haze(c * k * 1.25, vP)), 1.);
}
