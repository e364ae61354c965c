// engine flame: open cone, radius 1, length 1 along y; scaled by the engine
precision highp float;
precision highp int;
in float vT,vF;
uniform vec3 uCol;
out vec4 o;
void main(){
  float f=pow(1.-vT,1.6)*pow(vF,1.5);
  float dia=.75+.25*cos(vT*22.);
  o=vec4((uCol*f*1.5+vec3(.9,.97,1.)*pow(max(1.-vT*1.9,0.),2.)*vF*vF*.9)*dia,1.);
}
