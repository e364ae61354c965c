in vec3 position;
uniform vec3 uP,uS,uRight;
uniform mat4 viewMatrix,projectionMatrix;
out vec2 vU;
out vec3 vP;
void main(){
  vU=position.xy;
  vP=uP+normalize(vec3(uRight.x,0.,uRight.z))*position.x*uS.x*.5+vec3(0.,position.y*uS.y*.5,0.);
  gl_Position=projectionMatrix*viewMatrix*vec4(vP,1.);
}
