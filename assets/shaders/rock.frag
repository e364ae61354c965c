// asteroids; flat facets; uK = noise per unit of the model
precision highp float;
precision highp int;
in vec3 vP,vN,vO;
uniform vec3 uA,uB,uSun,uSunCol,uTop,uBottom,uRimDir,uRimCol,uEye,uFogCol;
uniform vec3 uFog;
uniform float uK;
out vec4 o;
vec3 tone(vec3 c){
  c=c*(2.51*c+.03)/(c*(2.43*c+.59)+.14);
  return pow(clamp(c,0.,1.),vec3(1./2.2));
}
// #noise
void main(){
  vec3 N=normalize(vN), V=normalize(uEye-vP);
  float n=fbm(vO*uK,5), g=fbm(vO*uK*9.+7.,3), cr=smoothstep(.78,.94,ridge(vO*uK*2.3,3));
  vec3 b=mix(uA,uB,smoothstep(.3,.7,n))*(.72+.56*g)*(1.-.4*cr);
  float d=max(dot(N,uSun),0.);
  vec3 c=b*(uSunCol*d*(.8+.4*g)+mix(uBottom,uTop,N.y*.5+.5));
  c+=b*uRimCol*4.*pow(1.-max(dot(N,V),0.),3.)*smoothstep(0.,.8,dot(N,uRimDir));
  float f=clamp((length(uEye-vP)-uFog.x)/uFog.y,0.,1.);
  f=f*f*(3.-2.*f)*uFog.z;
  o=vec4(tone(mix(c,uFogCol,f)),1.);
}
