in vec3 position;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec3 vP,vN;
void main(){
  vN=normalize(position);
  vec4 w=modelMatrix*vec4(position,1.);
  vP=w.xyz;
  gl_Position=projectionMatrix*viewMatrix*w;
}
