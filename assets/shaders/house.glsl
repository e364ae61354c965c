// Rows of houses: their picture times the corners' colour, of which uTint counts. Where the picture's alpha is below 1
// there are windows, which mirror the place and shine with uNight.
uniform sampler2D uHouses; // = white
uniform samplerCube _Reflection; // = black
uniform float uTint; // = 0.45
uniform float uNight; // = 0
uniform vec3 uSunCol, uTop, uBottom, uLights;
#include "haze"

#vertex
in vec3 position, normal;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
out vec2 vU;
out vec3 vLight, vMirrored;
out vec4 vHaze;
void main() {
  vec3 p = (modelMatrix * vec4(position, 1.)).xyz, N = normalize(uNorm * normal);
  vU = uv;
  vLight = linear(mix(vec3(1.), color.rgb, uTint)) * (uSunCol * max(dot(N, uSun), 0.) + mix(uBottom, uTop, N.y * .5 + .5));
  vMirrored = reflect(p - uEye, N);
  vHaze = haze(p);
  gl_Position = projectionMatrix * viewMatrix * vec4(p, 1.);
}

#fragment
in vec2 vU;
in vec3 vLight, vMirrored;
in vec4 vHaze;
out vec4 o;
void main() {
  vec4 t = texture(uHouses, vU);
  vec3 c = t.rgb * t.rgb * vLight * .8, window = uLights * uNight;
#if DETAIL > 200
  vec3 mirrored = texture(_Reflection, vMirrored).rgb;
  window += mirrored * mirrored * .2;
#endif
  o = vec4(tone(mix(c + window * (1. - t.a), vHaze.rgb, vHaze.a)), 1.);
}
