// Flames and glow of engines and the position lights of a model, in one mesh: see ModelLamps.
// _Color: of the engines. _Thrust: length of the flames, 1 = full speed. _Lamps: 1 = on, 0 = out. _ColorL: see model_light.
#blend add
#cull none
#queue 3100
#include "tone"
uniform vec3 uEye;

#vertex
in vec3 position, normal;
in vec2 uv;
in vec4 uv2, color;
#include "instance"
each vec4 _Color; // = 0.216 0.784 1 1
each vec4 _ColorL; // = 1 1 1 1
each float _Thrust; // = 1
each float _Lamps; // = 1
out vec2 vUV;
flat out vec3 vLight;
out float vFacing;
flat out float vKind, vOn, vFlame;
void main() {
  vKind = uv2.x;
  vUV = uv;
  vOn = vKind < .5 ? _Lamps : _Color.a;
  vOn *= _ColorL.g;
  vFlame = min(_Thrust * 4., 1.);
  vLight = vKind < .5 ? linear(color.rgb) * _Lamps : linear(_Color.rgb) * _Color.a;
  vLight *= _ColorL.rgb;
  if (vKind > 1.5) {
    vec4 w = modelMatrix * vec4(position.xy, position.z - uv.x * uv2.z * _Thrust, 1.);
    vFacing = abs(dot(normalize(turned(normal)), normalize(uEye - w.xyz)));
    gl_Position = projectionMatrix * viewMatrix * w;
  } else {
    float size = uv2.y * length(modelMatrix[0].xyz) * .5;
    if (vKind > .5) size *= min(_Thrust, 1.) * .5 + .5;
    vec4 eye = viewMatrix * modelMatrix * vec4(position, 1.);
    eye.xyz *= 1. - size * .6 / max(length(eye.xyz), size);  // out of the hull that carries it
    eye.xy += uv * size;
    vFacing = 1.;
    gl_Position = projectionMatrix * eye;
  }
}

#fragment
in vec2 vUV;
flat in vec3 vLight;
in float vFacing;
flat in float vKind, vOn, vFlame;
out vec4 o;
void main() {
  if (vKind > 1.5) {
    float t = vUV.x, rest = max(1. - t, 0.), wave = abs(fract(t * 3.5) * 2. - 1.), rings = .5 + .5 * smoothstep(0., 1., wave);
    vec3 flame = vLight * rest * vFacing * sqrt(rest * vFacing) * 1.45;
    float core = max(1. - t * 1.9, 0.) * vFacing;
    o = vec4((flame + vec3(.81, .87, .9) * core * core * vOn) * rings * vFlame, 1.);
    return;
  }
  float r = length(vUV), rest = max(1. - r, 0.), core = max(1. - r * 2.4, 0.);
  o = vec4(vLight * rest * rest * sqrt(rest) + core * core * .6 * vOn, 1.);
}
