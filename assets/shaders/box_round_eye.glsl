// The vertex stage of a box that moves with the eye and lies behind everything: vD is the direction of sight.
#vertex
in vec3 position;
uniform mat4 viewMatrix, projectionMatrix;
out vec3 vD;
void main() {
  vD = position;
  gl_Position = (projectionMatrix * vec4(mat3(viewMatrix) * position, 1.)).xyww;
}
