in vec3 position;
in vec3 normal;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
out vec3 vP,vN,vO;
void main(){
  vec4 w=modelMatrix*vec4(position,1.);
  vP=w.xyz;
  vO=position;
  vN=uNorm*normal;
  gl_Position=projectionMatrix*viewMatrix*w;
}
