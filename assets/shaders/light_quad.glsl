// Bolts, sparks, flashes, flares and trails, all in one call. uv2.y: the picture of light_sheet; uv2.z: how much it
// covers what is behind it, so that it keeps its colour before a bright sky; 0 only adds light.
#blend premultiplied
#cull none
#queue 3200
uniform sampler2D _MainTex; // = black
const float kSide = 4.;

#vertex
#include "sheet"
#include "tone"
in vec3 position;
in vec2 uv;
in vec4 uv2, color;
uniform mat4 viewMatrix, projectionMatrix;
out vec3 vUV;
flat out vec4 vLight;
void main() {
  vUV = vec3(onSheet(uv2.y, uv), uv2.z);
  vLight = vec4(linear(color.rgb), 1.) * color.a * 3.;
  gl_Position = projectionMatrix * (viewMatrix * vec4(position, 1.));
}

#fragment
in vec3 vUV;
flat in vec4 vLight;
out vec4 o;
void main() {
  vec2 t = texture(_MainTex, vUV.xy).rg;
  t *= t;
  vec3 c = vLight.rgb * t.x + vLight.a * t.y;
  o = vec4(c, min(max(c.r, max(c.g, c.b)) * 2.5, .9) * vUV.z);
}
