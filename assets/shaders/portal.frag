// swirl of the jump gate (uSoft 0) and of the wormhole (uSoft 1); uP = twist, falloff, core, time
precision highp float;
precision highp int;
in vec2 vU;
uniform vec3 uA,uB;
uniform vec4 uP;
uniform float uSoft;
out vec4 o;
// #noise
void main(){
  float r=length(vU);
  if(r>1.) discard;
  float a=atan(vU.y,vU.x)+uP.x/(r+.18)+uP.w;
  vec3 q=vec3(cos(a)*2.2,sin(a)*2.2,log(r+.04)*2.2-uP.w);
  float n=ridge(q*1.1,5), m=fbm(q*2.3+9.,4);
  float edge=mix(smoothstep(1.,.965,r),smoothstep(1.,.45,r+.42*(1.-n*m*2.2)),uSoft);
  float body=pow(r,uP.y)*(.25+1.3*n*n*m*2.);
  float core=exp(-r*r*uP.z);
  vec3 c=mix(uA,uB,smoothstep(.35,.75,m+.3*(1.-r)))*body+vec3(1.)*core*.9+uB*core;
  c+=uA*1.2*smoothstep(.80,1.,r)*(.5+n*.8)*(1.-uSoft);
  o=vec4(c*edge,1.);
}
