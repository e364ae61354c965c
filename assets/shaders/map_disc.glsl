// A soft disc behind a sign of the map, so that it stands out from whatever lies under it.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 0.016 0.027 0.047 0.72

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main() {
  vU = uv * 2. - 1.;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vU;
out vec4 o;
void main() { o = vec4(_Color.rgb, 1.) * _Color.a * (1. - smoothstep(.72, 1., length(vU))); }
