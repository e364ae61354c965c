// sea; aD = ground height below
precision highp float;
precision highp int;
in vec3 vP;
in float vD;
uniform vec3 uA,uB;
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
float wv(vec2 p){
  return fbm(vec3(p*vec2(.030,.062),2.),3)*1.15+fbm(vec3(p*vec2(.17,.30),5.),2)*.30;
}
void main(){
  vec3 V=vP-uEye;
  float l=length(V);
  V/=l;
  float k=.72/(1.+l*.0012);
  vec2 p=vP.xz;
  float e=.8+l*.002;
  float a=wv(p);
  vec3 n=normalize(vec3((a-wv(p+vec2(e,0.)))*k/e*2.6,1.,(a-wv(p+vec2(0.,e)))*k/e*2.6));
  vec3 R=reflect(V,n);
  R.y=abs(R.y)+.01;
  R=normalize(R);
  float f=.03+.97*pow(1.-max(dot(-V,n),0.),5.);
  float dp=clamp(-vD/16.,0.,1.);
  vec3 c=mix(uB,uA,sqrt(dp))*(uSunCol*.16+uTop*1.2);
  c=mix(c,skyAt(R),clamp(f,0.,.92));
  c+=uSunCol*pow(max(dot(R,uSun),0.),160.)*.8;
  float fo=smoothstep(-2.6,-.2,vD+ (fbm(vec3(p*.09,1.),3)-.5)*3.4);
  c=mix(c,vec3(.85,.80,.78)*(uSunCol*.24+uTop*1.3),fo*.85);
  o=vec4(tone(haze(c,vP)),clamp(.35+dp*1.6+fo+f*.5,0.,1.)*smoothstep(.6,-.2,vD));
}
