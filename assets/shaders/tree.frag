// tree billboards; aA = size, cell, tint; aC = corner
precision highp float;
precision highp int;
in vec3 vP;
in vec2 vU,vC;
in float vT;
uniform sampler2D uTex;
uniform vec3 uL[3],uRight;
out vec4 o;
vec3 tone(vec3 c){
  c=c*(2.51*c+.03)/(c*(2.43*c+.59)+.14);
  return pow(clamp(c,0.,1.),vec3(1./2.2));
}
uniform vec3 uSun,uSunCol,uTop,uBottom,uZen,uHor,uHorSun,uEye;
uniform vec2 uFog;
vec3 skyAt(vec3 d){
  float s=max(dot(normalize(vec3(d.x,max(d.y,0.),d.z)),uSun),0.), h=1.-max(d.y,0.);
  vec3 ho=mix(uHor,uHorSun,pow(s,3.)*.8+pow(s,24.)*.4);
  vec3 c=mix(uZen,ho,pow(h,5.5));
  c=mix(c,ho*vec3(.92,.78,1.0),pow(h,2.2)*.35);
  return c+uSunCol*(pow(s,60.)*.22+pow(s,700.)*.9);
}
vec3 haze(vec3 c,vec3 p){
  vec3 d=p-uEye;
  float l=length(d);
  float f=1.-exp(-pow(l/uFog.x,uFog.y));
  d/=l;
  return mix(c,skyAt(vec3(d.x,.015,d.z))*.96,f);
}
void main(){
  vec4 t=texture(uTex,vU);
  if(t.a<.5) discard;
  float l=t.r/max(t.a,.01);
  vec3 c=t.g/max(t.a,.01)>.5?vec3(.075,.05,.035):mix(uL[0],uL[1],vT);
  c=mix(c,uL[2],smoothstep(.8,1.,vT)*.7);
  float s=dot(uRight,uSun);
  float side=clamp(.5+(vC.x-.5)*s*2.4,0.,1.);
  vec3 k=uSunCol*(.05+.62*side*l*smoothstep(.05,.8,vC.y))+uTop*(.35+.9*vC.y*l);
  vec3 V=normalize(vP-uEye);
  k+=uSunCol*pow(max(dot(V,uSun),0.),8.)*.35*l;
  o=vec4(tone(haze(c*k*1.25,vP)),1.);
}
