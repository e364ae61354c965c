// Human ships, stations and houses: three paints, and metal, glass and lights that are the same for all.
// uWear: how much plates, grooves and dirt show. _Damage: 0..1, how much of the hull is scorched.
uniform sampler2D uPanel; // = white
uniform vec3 uLights; // = 1 0.82 0.5
uniform float uWear; // = 1
uniform float _Damage;
#include "model_light"
#include "model"

#vertex
#include "paint"
uniform samplerCube _SkyCube; // = black
uniform float uChar;  // 1 on wrecks, which the alpha of _Color1 blackens
out vec2 vUV;
#ifdef SIMPLE
out vec4 vColor;  // and how much the plates show
flat out float vWindows;
#else
out vec3 vToEye, vN;
centroid out vec4 vEdges;
flat out vec4 vPaint;    // and the share of lit windows
flat out vec4 vSurface;  // glass, metal, lamp, engine
flat out float vFinish;
#endif
void main() {
  vec3 toEye = place(), N = normalize(turned(normal));
  int m = slot();
  vec3 base = paint(m) * (1. - uChar * _Color1.a);
  float glass = float(m == 5), metal = float(m == 3 || m == 4 || m == 10), engine = float(m == 6);
  float lamp = m == 6 ? 1.1 : m >= 7 && m <= 9 ? 3. : m == 12 ? 1.6 : 0.;
  float windows = color.g * step(abs(N.y), .75);
  vUV = uv;
#ifdef SIMPLE
  float distance = length(toEye), away = 1. - max(dot(N, toEye / distance), 0.), light = uv2.w, fog = fogAt(distance);
  vec3 c = base * (uSunCol * max(dot(N, uSun), 0.) * mix(.5, 1., light) + ambient(N) * mix(.18, 1., light)) * (.92 - .5 * _Damage);
  c += ambient(N) * (.05 + .2 * glass + .3 * away * away * away) * light + rim(N, away) * mix(.3, 1., light);
  if (lamp > 0.) c = mix(base * lamp, vec3(3.), engine * light) * _ColorL.rgb;
  vColor = vec4(mix(tone(c), uFogCol, fog), lamp > 0. ? 0. : (1. - glass) * uWear * (1. - fog));
  vWindows = min(windows * 1.6, 1.) * _ColorL.g * (1. - fog);
#else
  if (m == 5) {  // glass mirrors the place
    vec3 sky = textureLod(_SkyCube, reflect(-toEye, N), 0.).rgb;
    base += sky * sky * .16;
  }
  vToEye = toEye;
  vN = N;
  vEdges = uv2;
  vFinish = finish(m);
  vPaint = vec4(base, windows * 2.4);
  vSurface = vec4(glass, metal, lamp, engine);
#endif
}

#fragment
in vec2 vUV;
out vec4 o;
#ifdef SIMPLE
in vec4 vColor;
flat in float vWindows;
void main() {
  vec3 t = texture(uPanel, vUV).rgb;
  o = vec4(vColor.rgb * (1. + vColor.a * (t.r * .36 + t.g * .45 - .63)) + uLights * (t.b * vWindows), 1.);
}
#else
in vec3 vToEye, vN;
centroid in vec4 vEdges;
flat in vec4 vPaint, vSurface;
flat in float vFinish;
void main() {
  float distance = length(vToEye), glass = vSurface.x, metal = vSurface.y, light = vEdges.w;
  vec3 N = normalize(vN), V = vToEye / distance;
  vec4 t = texture(uPanel, vUV);
#ifdef EVEN
  const float stain = .5;
#else
  float stain = texture(uPanel, vUV * .23 + .37).r;
#endif
  float wear = (1. - glass) * uWear;
  float shade = (1. + wear * ((t.r - .5) * .62 + (stain - .5) * .5))       // plates differ in tone
                * (1. - wear * .7 * (1. - t.g))                            // grooves
                * (1. - wear * .38 * smoothstep(.75, .2, light + (stain - .5) * .5));  // dirt
  if (_Damage > 0.) shade *= 1. - .88 * smoothstep(0., .2, _Damage * .62 + .14 - mix(stain, t.r, .3) * 1.1) * min(_Damage * 4., 1.);
  float edge = edgeLine(vEdges.xyz) * .75 * (1. - glass);
  vec3 base = vPaint.rgb * (shade * (1. + .5 * edge)) + .03 * edge;  // worn edges catch light
  float ndl = max(dot(N, uSun), 0.), facing = dot(N, V), away = 1. - max(facing, 0.), open = mix(.18, 1., light);
  vec3 c = base * (uSunCol * (ndl * mix(.5, 1., light)) + ambient(N) * open);

  float gloss = max(mix(.25, 1., t.a) * mix(1., .5, stain) * vFinish, glass), sharp = mix(mix(18., 46., t.a), 220., glass);
  float spot = max(1. - (1. - dot(N, normalize(uSun + V))) * sharp * .25, 0.);  // to the 4th: the cosine to the `sharp`th
  spot *= spot;
  c += uSunCol * (spot * spot * (sharp + 8.) * .02 * ndl * gloss) * mix(vec3(.22 + 1.08 * glass), base * 1.6 + .08, metal);
  float up = 2. * facing * N.y - V.y, fresnel = away * away * away * away;  // a made-up horizon, mirrored
  float band = clamp(up * 12.5 + .5, 0., 1.) * (1. - smoothstep(.04, .42, up));
  vec3 mirrored = mix(uBottom, uTop * .8, smoothstep(-.3, .4, up)) + uTop * (band * 1.5);
  c += mirrored * ((.07 + .5 * fresnel) * (1. + 1.35 * glass) * open * gloss) * mix(vec3(1.), base * 2.5 + .2, metal * .7);
  c += rim(N, away) * mix(.3, 1., light);

  vec3 shine = uLights * (t.b * vPaint.a);
  if (vSurface.z > 0.) {
    c = vec3(.01);
    float pattern = vSurface.z == 1.6 ? .4 + 2. * t.r * stain : 1.;  // of the light from within
    shine = mix(vPaint.rgb * (vSurface.z * pattern), vec3(3., 2.94, 2.85), vSurface.w * smoothstep(.1, .95, light));
  }
  o = vec4(mix(tone(c + shine * _ColorL.rgb), uFogCol, fogAt(distance)), 1.);
}
#endif
