// spark with a tail
precision highp float;
precision highp int;
in vec2 vUV;
uniform vec3 uCol;
out vec4 o;
void main(){
  float x=.5+.5*vUV.x;
  float k=pow(x,2.2)*smoothstep(1.,.94,x);
  float y=exp(-vUV.y*vUV.y*9.);
  o=vec4((uCol*1.4*y+vec3(1.)*exp(-vUV.y*vUV.y*60.)*x*x)*k,1.);
}
