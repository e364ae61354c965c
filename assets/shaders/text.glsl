// Letters from the pages of distances to their outlines: sharp at any size, with an outline where a material asks for it.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 1 1 1 1
uniform vec4 _OutlineColor; // = 0 0 0 0
uniform float _Outline; // = 0
// As in GlyphPage: the value at a letter's edge, how many ems the values reach, how many ems a page is wide.
const float EDGE = .78, REACH = .28, PAGE = 2048. / 48.;

#vertex
in vec3 position;
in vec2 uv;
in vec4 uv2, color; // uv2: page, height of the em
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
precision highp sampler2DArray;
uniform sampler2DArray _Glyphs;
in vec2 vPlace, vUV;
in vec4 vColor;
flat in vec2 vPage;
out vec4 o;
void main() {
  if (Clipped(vPlace)) discard;
  float inside = (texture(_Glyphs, vec3(vUV, vPage.x)).r - EDGE) * REACH; // in ems
  float pixel = max((length(dFdx(vUV)) + length(dFdy(vUV))) * .5 * PAGE, 1e-5);
  float letter = clamp(inside / pixel + .5, 0., 1.);
  float outline = _Outline > 0. ? clamp((inside + _Outline / vPage.y) / pixel + .5, 0., 1.) * _OutlineColor.a : 0.;
  float alpha = letter + outline * (1. - letter);
  o = vec4(vColor.rgb * letter + _OutlineColor.rgb * outline * (1. - letter), alpha) * vColor.a;
}
