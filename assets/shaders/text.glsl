// Letters from the pages of distances to their outlines: sharp at any size, and as much wider as a corner asks for.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 1 1 1 1
// As in GlyphPage: the value at a letter's edge, how many ems the values reach, how many ems a page is wide.
const float EDGE = .78, REACH = .28, PAGE = 2048. / 48.;

#vertex
in vec3 position;
in vec2 uv;
in vec4 uv2, color; // uv2: page, how much wider the letter is, in ems
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vPlace, vUV;
out vec4 vColor;
flat out vec2 vPage;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.);
  vPlace = world.xy;
  vUV = uv;
  vPage = uv2.xy;
  vColor = color * _Color;
  gl_Position = projectionMatrix * viewMatrix * world;
}

#fragment
#include "clip"
uniform float _Opacity;
precision highp sampler2DArray;
uniform sampler2DArray _Glyphs;
in vec2 vPlace, vUV;
in vec4 vColor;
flat in vec2 vPage;
out vec4 o;
void main() {
  if (Clipped(vPlace)) discard;
  float inside = (texture(_Glyphs, vec3(vUV, vPage.x)).r - EDGE) * REACH + vPage.y; // in ems
  float pixel = max((length(dFdx(vUV)) + length(dFdy(vUV))) * .5 * PAGE, 1e-5);
  float alpha = clamp(inside / pixel + .5, 0., 1.) * vColor.a * _Opacity;
  o = vec4(vColor.rgb * alpha, alpha);
}
