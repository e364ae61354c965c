// Ribbon behind an engine. uv: x 0 at the engine, 1 at the end; y -1..1 across.
#blend add
#cull none
#batch
#include "tone"
uniform vec4 _Color; // = 0.184 0.706 1 1

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix,viewMatrix,projectionMatrix;
out vec2 vU;
void main() {
  vU = uv;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vU;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float k = pow(1. - vU.x, 1.7);
  o = vec4(light * exp(-vU.y * vU.y * 3.4) * k * .95 + vec3(.8, .95, 1.) * exp(-vU.y * vU.y * 26.) * k * k * .8, 1.);
}
