// The vertex stage of a square that shows a planet: vU is the place on its disc in radii, as far as its air reaches; with
// SUNLIT, vToSun leads to its sun.
// uTilt: how the body is turned, so that its best side faces the eye.
uniform vec2 uTilt; // = -0.35 2.2
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;

#vertex
in vec3 position;
in vec2 uv;
out vec2 vU, vUV;
#ifdef SUNLIT
flat out vec3 vToSun;
#endif
void main() {
#ifdef SUNLIT
  mat3 turn = mat3(normalize(modelMatrix[0].xyz), normalize(modelMatrix[1].xyz), normalize(modelMatrix[2].xyz));
  vToSun = normalize(_SunDir.xyz * turn) * vec3(1., 1., -1.);
#endif
  vU = position.xy;
  vUV = uv;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vU, vUV;
// The ball's surface there; beyond its edge, that at the edge.
vec3 ball() {
  float r = length(vU);
  return r < 1. ? vec3(vU, sqrt(1. - r * r)) : vec3(vU / r, 0.);
}
// From the eye's axes to those of the body.
vec3 rot(vec3 p) {
  float a = cos(uTilt.x), b = sin(uTilt.x);
  p = vec3(p.x * a - p.y * b, p.x * b + p.y * a, p.z);
  a = cos(uTilt.y);
  b = sin(uTilt.y);
  return vec3(p.x * a + p.z * b, p.y, -p.x * b + p.z * a);
}
