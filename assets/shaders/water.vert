in vec3 position;
in float aD;
uniform mat4 viewMatrix,projectionMatrix;
out vec3 vP;
out float vD;
void main(){
  vP=position;
  vD=aD;
  gl_Position=projectionMatrix*viewMatrix*vec4(position,1.);
}
