// sprite: flash star and anamorphic line
precision highp float;
precision highp int;
in vec2 vUV;
uniform vec3 uCol;
out vec4 o;
void main(){
  float x=1.-abs(vUV.x);
  o=vec4(uCol*exp(-vUV.y*vUV.y*16.)*x*x*x*1.2,1.);
}
