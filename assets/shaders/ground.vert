in vec3 position,normal;
in float aT;
uniform mat4 viewMatrix,projectionMatrix;
out vec3 vP;
flat out vec3 vN;
flat out float vT;
void main(){
  vP=position;
  vN=normal;
  vT=aT;
  gl_Position=projectionMatrix*viewMatrix*vec4(position,1.);
}
