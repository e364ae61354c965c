// Flame of an engine: an open cone of radius 1 along y, from 0 to 1, scaled by its object.
#blend add
#cull none
#include "tone"
uniform vec4 _Color; // = 0.216 0.784 1 1
uniform vec3 uEye;

#vertex
in vec3 position;
in vec3 normal;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
out float vT, vF;
void main() {
  vec4 w = modelMatrix * vec4(position, 1.);
  vT = position.y;
  vF = abs(dot(normalize(uNorm * normal), normalize(uEye - w.xyz)));
  gl_Position = projectionMatrix * viewMatrix * w;
}

#fragment
in float vT, vF;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float f = pow(1. - vT, 1.6) * pow(vF, 1.5);
  float dia = .75 + .25 * cos(vT * 22.);
  o = vec4((light * f * 1.5 + vec3(.9, .97, 1.) * pow(max(1. - vT * 1.9, 0.), 2.) * vF * vF * .9) * dia, 1.);
}
