in vec3 position;
in vec4 aStar;
in vec2 aC;
uniform mat4 viewMatrix, projectionMatrix;
uniform float uScale;
out vec2 vC;
out vec4 vS;
void main(){
  vC=aC;
  vS=aStar;
  vec3 d=mat3(viewMatrix)*position;
  vec4 p=projectionMatrix*vec4(d*1000.+vec3(aC*aStar.w*uScale,0.),1.);
  gl_Position=vec4(p.xy,p.w*.99999,p.w);
}
