// Flames and glow of engines and the position lights of a model, in one mesh: see ModelLamps.
// _Color: of the engines. _Thrust: length of the flames, 1 = full speed. _Lamps: 1 = on, 0 = out.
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
each float _Thrust; // = 1
each float _Lamps; // = 1
out vec2 vUV;
out vec3 vLight;
out float vFacing;
flat out float vKind, vOn, vFlame;
void main() {
  vKind = uv2.x;
  vUV = uv;
  vOn = vKind < .5 ? _Lamps : _Color.a;
  vFlame = min(_Thrust * 4., 1.);
  vLight = vKind < .5 ? linear(color.rgb) * _Lamps : linear(_Color.rgb) * _Color.a;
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
in vec3 vLight;
in float vFacing;
flat in float vKind, vOn, vFlame;
out vec4 o;
void main() {
  if (vKind > 1.5) {
    float t = vUV.x, rest = max(1. - t, 0.), rings = .75 + .25 * cos(t * 22.);
    vec3 flame = vLight * pow(rest, 1.6) * pow(vFacing, 1.5) * 1.5;
    float core = pow(max(1. - t * 1.9, 0.), 2.) * vFacing * vFacing * .9;
    o = vec4((flame + vec3(.9, .97, 1.) * core * vOn) * rings * vFlame, 1.);
    return;
  }
  float r = length(vUV);
  o = vec4(vLight * pow(max(1. - r, 0.), 2.5) + pow(max(1. - r * 2.4, 0.), 2.) * .6 * vOn, 1.);
}
