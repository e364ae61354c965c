// terrain; uC = wet sand, sand, meadow, forest floor, rock, high rock, road; uShadow red = light, green = road; aT = random 0..1 per triangle
precision highp float;
precision highp int;
in vec3 vP;
flat in vec3 vN;
flat in float vT;
uniform vec3 uC[7];
uniform sampler2D uShadow;
uniform vec4 uMap;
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
void main(){
  float h=vP.y, n=fbm(vec3(vP.xz*.012,1.),4), g=fbm(vec3(vP.xz*.11,4.),3);
  float wet=smoothstep(2.2,.2,h+g*1.4), sand=1.-smoothstep(5.,9.,h+(n-.5)*9.); // uC: wet sand, sand, meadow, forest floor, rock, high rock, road
  vec3 c=mix(uC[2],uC[3],smoothstep(.42,.58,n+(vT-.5)*.12));
  float st=smoothstep(.86,.70,vN.y+(g-.5)*.14);
  c=mix(c,uC[4],st);
  c=mix(c,uC[5],smoothstep(170.,260.,h+n*90.)*.8);
  c=mix(c,mix(uC[1],uC[0],wet),sand*(1.-st*.5));
  c*=.70+.46*vT+.34*(g-.5);
  vec4 s=texture(uShadow,(vP.xz-uMap.xy)/uMap.zw);
  float in_=step(0.,(vP.x-uMap.x)/uMap.z)*step((vP.x-uMap.x)/uMap.z,1.);
  float sh=mix(1.,s.r,in_);
  c=mix(c,uC[6],s.g*in_*.85);
  float d=max(dot(vN,uSun),0.);
  vec3 l=c*(uSunCol*(d*1.7+.02)*mix(.22,1.,sh)+mix(uBottom,uTop,vN.y*.5+.5)*1.15*mix(.7,1.,sh));
  o=vec4(tone(haze(l,vP)),1.);
}
