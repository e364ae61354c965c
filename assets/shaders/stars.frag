// star quads; aStar = colour, size; aC = corner
precision highp float;
precision highp int;
in vec2 vC;
in vec4 vS;
out vec4 o;
void main(){
  float r=length(vC);
  float c=exp(-r*r*26.)+.11*exp(-r*r*5.);
  if(vS.w>5.5){
    float k=max(0.,1.-r);
    c+=(exp(-abs(vC.x)*42.)*k*k*k+exp(-abs(vC.y)*42.)*k*k*k)*.42;
  }
  o=vec4(vS.rgb*c,1.);
}
