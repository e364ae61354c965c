in vec3 position;
uniform mat4 viewMatrix, projectionMatrix;
out vec3 vD;
void main(){
  vD=position;
  vec4 p=projectionMatrix*vec4(mat3(viewMatrix)*position,1.);
  gl_Position=p.xyww;
}
