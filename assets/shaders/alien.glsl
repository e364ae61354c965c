// Alien ships: chitin, bone and the colour that they turn to at the rim, with light from within.
uniform vec4 _Color1; // = 0.251 0.176 0.31 1
uniform vec4 _Color2; // = 0.678 0.596 0.502 1
uniform vec4 _Color3; // = 0.153 0.651 0.627 1
uniform vec4 _Glow; // = 0.122 0.843 0.604 1
uniform sampler2D uGrain; // = white
#include "model_light"
// The skin's colour under the lights, without its gloss; `inner` is the light from within.
vec3 skin(vec3 base, vec3 sheen, vec3 inner, vec3 N, float away, float light) {
  float fresnel = away * away * (.6 + .4 * away), open = mix(.2, 1., light), shut = max(1. - light, 0.);
  vec3 c = mix(base, sheen, fresnel * .7) * (uSunCol * (max(dot(N, uSun), 0.) * .85 + .06) * mix(.45, 1., light) + ambient(N) * open);
  return c + ambient(N) * ((.04 + .30 * fresnel) * open) + inner * (shut * sqrt(shut) * .4) + rim(N, away);
}
// The parts that shine by themselves.
vec3 organ(vec3 inner, float veins, float away) {
  float front = (1. - away) * (1. - away), bright = veins * veins * veins;
  return inner * ((.22 + 1.9 * bright) * (.35 + .9 * front) + .6 * away * away * away) + (inner + .25 * _ColorL.g) * (front * front * bright);
}
#include "model"

#vertex
#ifdef SIMPLE
out vec2 vUV;
out vec3 vColor;
#else
out vec4 vUV;  // of the grain, which runs round the body, and of the veins
out vec3 vToEye, vN;
centroid out vec4 vEdges;
flat out vec4 vPaint;  // alpha: it shines by itself
flat out vec3 vSheen, vInner;
#endif
void main() {
  vec3 toEye = place(), N = normalize(turned(normal)), q = position * color.b;
  int m = slot();
  vec3 base = linear(m == 1 ? _Color2.rgb : m == 2 ? _Color3.rgb : _Color1.rgb);
  vec3 sheen = linear(_Color3.rgb), inner = linear(_Glow.rgb) * _ColorL.rgb;
  vec2 grain = vec2((q.x + q.y) * .2, q.z * .37);
#ifdef SIMPLE
  float away = 1. - max(dot(N, normalize(toEye)), 0.);
  vUV = grain;
  vColor = tone(m == 12 ? organ(inner, .6, away) : skin(base * .82, sheen, inner, N, away, uv2.w) + inner * .03);
#else
  vUV = vec4(grain, uv * .55);
  vToEye = toEye;
  vN = N;
  vEdges = uv2;
  vPaint = vec4(base, m == 12);
  vSheen = sheen;
  vInner = inner;
#endif
}

#fragment
out vec4 o;
#ifdef SIMPLE
in vec2 vUV;
in vec3 vColor;
void main() { o = vec4(vColor * (.7 + .6 * texture(uGrain, vUV).a), 1.); }
#else
in vec4 vUV;
in vec3 vToEye, vN;
centroid in vec4 vEdges;
flat in vec4 vPaint;
flat in vec3 vSheen, vInner;
void main() {
  vec3 N = normalize(vN), V = normalize(vToEye);
  vec4 t = texture(uGrain, vUV.xy);
  float veins = texture(uGrain, vUV.zw).b, away = 1. - max(dot(N, V), 0.), light = vEdges.w;
  vec3 c = skin(vPaint.rgb * ((.35 + 1.1 * t.r) * mix(.55, 1.25, smoothstep(.3, .7, t.a))), vSheen, vInner, N, away, light);
  float spot = max(1. - (1. - dot(N, normalize(uSun + V))) * 15., 0.);
  spot *= spot;
  c += uSunCol * (spot * spot * .16 * max(dot(N, uSun), 0.) * (.4 + .8 * t.a));
  c += vInner * (edgeLine(vEdges.xyz) * .55 + smoothstep(.82, .95, veins) * .30 * (1. - light * .6));
  o = vec4(tone(vPaint.a > .5 ? organ(vInner, veins, away) : c), 1.);
}
#endif
