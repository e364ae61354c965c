// The vertex stage of a picture that is worked out round the middle of a square: vU goes from -1 to 1.
#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main() {
  vU = uv * 2. - 1.;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}
