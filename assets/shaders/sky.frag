// background of space, a box round the eye; bake it into a cube map once
precision highp float;
precision highp int;
in vec3 vD;
uniform vec3 uBase,uA,uB,uAxis;
uniform vec4 uP;
out vec4 o;
vec3 tone(vec3 c){
  c=c*(2.51*c+.03)/(c*(2.43*c+.59)+.14);
  return pow(clamp(c,0.,1.),vec3(1./2.2));
}
// #noise
void main(){
  vec3 d=normalize(vD);
  float lat=dot(d,uAxis); // uP: band width, strength, scale, seed
  vec3 q=d*uP.z+uP.w;
  float w=fbm(q*1.3,4)-.5;
  float la=lat+w*.42;
  float band=exp(-la*la/(uP.x*uP.x));
  float n=fbm(q*2.1+w*2.2,6), m=fbm(q*1.1+31.,3), dust=smoothstep(.48,.72,fbm(q*2.7+vec3(w*1.6,7.,3.),6));
  float cl=smoothstep(.36,.80,n)*band;
  vec3 col=mix(uA,uB,smoothstep(.38,.62,m));
  vec3 c=uBase*(.75+.5*m)+col*cl*uP.y*(1.-.82*dust*band);
  c+=(col*2.+.02)*pow(cl,3.)*uP.y*(1.-dust);
  float far=smoothstep(.62,.9,fbm(q*.9+63.,4));
  c+=uB*far*uP.y*.25;
  o=vec4(tone(c),1.);
}
