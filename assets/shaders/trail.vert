in vec3 position;
in vec2 uv;
uniform mat4 viewMatrix,projectionMatrix;
out vec2 vU;
void main(){
  vU=uv;
  gl_Position=projectionMatrix*viewMatrix*vec4(position,1.);
}
