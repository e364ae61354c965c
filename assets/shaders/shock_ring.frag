// shock ring of a big explosion
precision highp float;
precision highp int;
in vec2 vUV;
uniform vec3 uCol;
uniform float uPow;
out vec4 o;
void main(){
  float r=length(vUV);
  float e=smoothstep(1.,.97,r)*pow(r,uPow);
  o=vec4(uCol*(e*.55+smoothstep(.93,.975,r)*smoothstep(1.,.98,r)*.9),1.);
}
