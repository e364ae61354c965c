in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main(){
  vU=uv*2.-1.;
  gl_Position=projectionMatrix*viewMatrix*modelMatrix*vec4(position,1.);
}
