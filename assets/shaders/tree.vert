in vec3 position,aA;
in vec2 aC;
uniform mat4 viewMatrix,projectionMatrix;
uniform vec3 uRight;
uniform float uN;
out vec3 vP;
out vec2 vU,vC;
out float vT;
void main(){
  vC=aC;
  vT=aA.z;
  vU=vec2((aA.y+aC.x*.992+.004)/uN,aC.y);
  vec3 r=normalize(vec3(uRight.x,0.,uRight.z));
  vP=position+r*(aC.x-.5)*aA.x+vec3(0.,aC.y*aA.x,0.);
  gl_Position=projectionMatrix*viewMatrix*vec4(vP,1.);
}
