// The sun or moon in the sky of a place, behind everything that can be reached. _MainTex, from sun_picture: red is the
// rays, which take _Color, and green the white disc. uSize: its width in units.
#blend add
#cull none
#queue 2460
uniform sampler2D _MainTex; // = black
uniform vec4 _Color; // = 1 1 1 1
uniform float uSize; // = 800

#vertex
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main() {
  vU = uv;
  vec4 middle = viewMatrix * modelMatrix[3];
  gl_Position = projectionMatrix * vec4(middle.xy + (uv - .5) * uSize, middle.zw);
  gl_Position.z = gl_Position.w * .999999;
}

#fragment
in vec2 vU;
out vec4 o;
void main() {
  vec2 t = texture(_MainTex, vU).rg;
  o = vec4(_Color.rgb * t.r * t.r * 1.5 + vec3(1., .98, .94) * t.g, 1.);
}
