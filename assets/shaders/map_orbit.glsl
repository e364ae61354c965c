// A line along the middle of a flat ring, equally thin at every zoom. uWidth: in pixels.
#blend premultiplied
#depth off
#cull none
uniform vec4 _Color; // = 0.18 0.29 0.4 1
uniform float uWidth; // = 1.3

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out float vAcross;
void main() {
  vAcross = uv.y - .5;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in float vAcross;
out vec4 o;
void main() {
  float pixels = abs(vAcross) / max(fwidth(vAcross), 1e-5);
  o = vec4(_Color.rgb, 1.) * _Color.a * clamp(uWidth * .5 + .5 - pixels, 0., 1.);
}
