// one cloud on a quad; uS = width, height, seed
precision highp float;
precision highp int;
in vec2 vU;
in vec3 vP;
uniform vec3 uS,uRight;
uniform float uK;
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
// #noise
float den(vec2 u){
  float a=uS.x/uS.y;
  vec2 q=u*vec2(a,1.);
  float n=fbm(vec3(q*1.25,uS.z),5), b=fbm(vec3(q*.55,uS.z+8.),2);
  float e=1.-dot(u*vec2(1.,1.),u*vec2(1.,1.));
  float base=smoothstep(-.78,-.42,u.y+(b-.5)*.3);
  return (n*.95+b*.5+e*.55-.92)*base;
}
void main(){
  float d=den(vU);
  float a=smoothstep(.0,.16,d)*smoothstep(1.,.75,length(vU));
  if(a<.01) discard;
  vec2 L=normalize(vec2(dot(uRight,uSun),uSun.y+.35));
  float t=den(vU+L*.10)+den(vU+L*.22)*.7;
  float li=exp(-max(t,0.)*4.2);
  vec3 V=normalize(vP-uEye);
  float s=pow(max(dot(V,uSun),0.),5.);
  vec3 c=mix(uTop*1.25+uHor*.20,uSunCol*.34+uHor*.42,li*(.45+.55*smoothstep(-.6,.6,vU.y)))+uSunCol*s*.18*(1.-smoothstep(0.,.4,d));
  o=vec4(tone(haze(c,vP)),a*uK);
}
