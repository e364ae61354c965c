// flare piece: ring
precision highp float;
precision highp int;
in vec2 vUV;
uniform vec3 uCol;
out vec4 o;
void main(){
  float r=length(vUV);
  o=vec4(uCol*(smoothstep(1.,.93,r)*smoothstep(.62,.98,r)*.8+smoothstep(1.,.9,r)*.12),1.);
}
