in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform float uSize,uRot,uPull;
out vec2 vU;
void main(){
  vU=uv*2.-1.;
  vec4 c=viewMatrix*modelMatrix*vec4(0.,0.,0.,1.);
  c.xyz*=1.-uPull/max(length(c.xyz),1e-4);
  float a=cos(uRot),b=sin(uRot);
  vec2 q=vU*uSize*.5;
  c.xy+=vec2(q.x*a-q.y*b,q.x*b+q.y*a);
  gl_Position=projectionMatrix*c;
}
