// The vertex stage of sprites: a square (uv 0..1) that always faces the camera, at the place of its object.
// uSize: width and height; uRot: turn in radians; uPull: how far it is drawn toward the eye, out of what it lights.
#include "tone"
uniform vec4 _Color; // = 1 1 1 1
uniform vec2 uSize; // = 1 1
uniform float uPull, uRot; // = 0

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vUV;
void main() {
  vUV = uv * 2. - 1.;
  vec4 c = viewMatrix * modelMatrix * vec4(0., 0., 0., 1.);
  c.xyz *= 1. - uPull / max(length(c.xyz), 1e-4);
  float a = cos(uRot), b = sin(uRot);
  vec2 q = vUV * uSize * .5;
  c.xy += vec2(q.x * a - q.y * b, q.x * b + q.y * a);
  gl_Position = projectionMatrix * c;
}
