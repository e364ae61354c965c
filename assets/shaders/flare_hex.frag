// flare piece: hexagon
precision highp float;
precision highp int;
in vec2 vUV;
uniform vec3 uCol;
out vec4 o;
void main(){
  vec2 q=abs(vUV);
  float r=max(q.x*.866+q.y*.5,q.y);
  o=vec4(uCol*smoothstep(.92,.86,r)*(.5+.5*smoothstep(.2,.9,r)),1.);
}
