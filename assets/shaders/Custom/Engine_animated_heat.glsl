// The hot air round an engine: its mesh at twice the size, as a faint shimmer in the engine's colour.
#blend add
#queue 3100
#include "tone"
uniform vec4 _Color; // = 0.216 0.784 1 1
uniform vec3 uEye;
uniform float uTime;

#vertex
in vec3 position, normal;
#include "instance"
out vec3 vLight;
void main() {
  vec4 w = modelMatrix * vec4(position, 1.);
  float facing = abs(dot(normalize(turned(normal)), normalize(uEye - w.xyz)));
  float shimmer = .75 + .25 * sin(uTime * 40. + position.z * 9.);
  vLight = linear(_Color.rgb) * _Color.a * facing * facing * shimmer * .18;
  gl_Position = projectionMatrix * viewMatrix * w;
}

#fragment
in vec3 vLight;
out vec4 o;
void main() { o = vec4(vLight, 1.); }
