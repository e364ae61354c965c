// engine ribbon; uv.x = 0 at the engine, 1 at the end; uv.y = -1..1 across
precision highp float;
precision highp int;
in vec2 vU;
uniform vec3 uCol;
out vec4 o;
void main(){
  float k=pow(1.-vU.x,1.7);
  o=vec4(uCol*exp(-vU.y*vU.y*3.4)*k*.95+vec3(.8,.95,1.)*exp(-vU.y*vU.y*26.)*k*k*.8,1.);
}
