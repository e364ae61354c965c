// The vertex stage of all that draws controls by itself: vSpot is the place in the control and vHalf half its size,
// both in units from its middle (see SlicedMesh). A fragment stage follows.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 1 1 1 1
uniform float _Cut; // = 0.22

#vertex
in vec3 position;
in vec4 uv2;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vPlace, vSpot;
flat out vec2 vHalf;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.);
  vPlace = world.xy;
  vSpot = uv2.xy * 5.;
  vHalf = uv2.zw;
  gl_Position = projectionMatrix * viewMatrix * world;
}

#fragment
#include "clip"
uniform float _Opacity;
in vec2 vPlace, vSpot;
flat in vec2 vHalf;
out vec4 o;

// How far a place lies inside a box whose upper left and lower right corners are cut off.
float InCutBox(vec2 p, vec2 halfSize, float cut) {
  vec2 side = halfSize - abs(p);
  return min(min(side.x, side.y), (halfSize.x + halfSize.y - cut - abs(p.x - p.y)) * .70711);
}
float PixelSize() { return max(length(vec2(dFdx(vSpot.x), dFdy(vSpot.x))), 1e-5); }
// 1 where `inside` is positive, soft over one pixel.
float Cover(float inside, float pixel) { return clamp(inside / pixel + .5, 0., 1.); }
// What to draw of a control that covers a place in part.
vec4 Shown(vec4 colour, float cover) { return colour * cover * _Opacity; }
// Lays a colour over another one that is weighted by alpha already.
vec4 Over(vec4 under, vec4 colour, float part) {
  float alpha = colour.a * part;
  return under * (1. - alpha) + vec4(colour.rgb * alpha, alpha);
}
