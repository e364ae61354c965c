// The dots below swiped pages. The green of a corner says whether its dot is lit.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 1 1 1 1
uniform vec4 _Rest; // = 0.3 0.4 0.6 1

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vSpot;
out float vLit;
void main() {
  vSpot = uv * 2. - 1.;
  vLit = color.g;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
uniform float _Opacity;
in vec2 vSpot;
in float vLit;
out vec4 o;
void main() {
  float inside = (1. - abs(vSpot.x) - abs(vSpot.y)) / fwidth(vSpot.x);
  o = vec4(mix(_Rest.rgb, _Color.rgb, vLit), 1.) * clamp(inside + .5, 0., 1.) * _Opacity;
}
