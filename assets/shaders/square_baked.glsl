// The vertex stage of a picture that is drawn once into a texture: vUV goes from 0 to 1.
#vertex
in vec3 position;
in vec2 uv;
uniform mat4 projectionMatrix;
out vec2 vUV;
void main() {
  vUV = uv;
  gl_Position = projectionMatrix * vec4(position, 1.);
}
