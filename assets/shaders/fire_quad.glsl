// Fireballs and smoke, all in one call. uv2.x: the share of its life that it has lived; in that time it passes through
// the pictures of fire_sheet from uv2.y to uv2.z.
#blend premultiplied
#cull none
#queue 3150
uniform sampler2D _MainTex; // = clear
const float kSide = 6.;

#vertex
#include "sheet"
in vec3 position;
in vec2 uv;
in vec4 uv2, color;
uniform mat4 viewMatrix, projectionMatrix;
out vec4 vUV;
flat out vec4 vTint;
flat out float vNext;
void main() {
  float picture = mix(uv2.y, uv2.z, min(uv2.x, .999));
#if DETAIL < 300
  picture += .5;
#endif
  vUV = vec4(onSheet(floor(picture), uv), onSheet(floor(picture) + 1., uv));
  vNext = fract(picture);
  vTint = vec4(color.rgb, 1.) * color.a;
  gl_Position = projectionMatrix * (viewMatrix * vec4(position, 1.));
}

#fragment
in vec4 vUV;
flat in vec4 vTint;
flat in float vNext;
out vec4 o;
void main() {
  o = texture(_MainTex, vUV.xy);
#if DETAIL >= 300
  o = mix(o, texture(_MainTex, vUV.zw), vNext);
#endif
  o *= vTint;
}
