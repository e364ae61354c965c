// soft sprite for lamps, engines, flashes; uPull moves it toward the eye
precision highp float;
precision highp int;
in vec2 vUV;
uniform vec3 uCol;
uniform float uPow,uCore;
out vec4 o;
void main(){
  float r=length(vUV);
  float g=pow(max(1.-r,0.),uPow);
  vec3 c=uCol*g+vec3(1.)*pow(max(1.-r*2.4,0.),2.)*uCore;
  o=vec4(c,1.);
}
