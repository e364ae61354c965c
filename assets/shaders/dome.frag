// sky over a planet, a box round the eye
precision highp float;
precision highp int;
in vec3 vD;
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
  vec3 d=normalize(vD);
  vec3 c=skyAt(d);
  if(d.y>.0){
    vec2 q=d.xz/(d.y+.09);
    float w=fbm(vec3(q*.5,3.),3);
    float n=fbm(vec3(q.x*.55+w,q.y*1.5+w*1.4,7.),5);
    float a=smoothstep(.47,.74,n)*smoothstep(.0,.10,d.y)*.75;
    float s=max(dot(d,uSun),0.);
    vec3 cc=mix(uHor*1.05,uHorSun*1.15,pow(s,2.));
    c=mix(c,cc,a);
  }
  o=vec4(tone(c),1.);
}
