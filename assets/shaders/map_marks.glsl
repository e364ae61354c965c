// Round dots and lines with smooth edges, in the colours of their corners. A line keeps to the middle of uv along its way.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 1 1 1 1

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
out vec4 vColor;
void main() {
  vU = uv * 2. - 1.;
  vColor = color * _Color;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vU;
in vec4 vColor;
out vec4 o;
void main() {
  float edge = max(length(dFdx(vU)), length(dFdy(vU)));
  o = vec4(vColor.rgb, 1.) * vColor.a * clamp((1. - length(vU)) / edge, 0., 1.);
}
