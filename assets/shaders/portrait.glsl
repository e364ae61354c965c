// A face: seven pictures over each other, cut along the corners of their frame. Their colours are weighted by alpha.
#include "control"
uniform sampler2D _MainTex; // = clear
uniform sampler2D _MainTex2; // = clear
uniform sampler2D _MainTex3; // = clear
uniform sampler2D _MainTex4; // = clear
uniform sampler2D _MainTex5; // = clear
uniform sampler2D _MainTex6; // = clear
uniform sampler2D _MainTex7; // = clear
uniform vec4 _Line; // = 0 0 0 0
uniform vec4 _Bright; // = 0 0 0 0
uniform float _BrightArm; // = 0.71

vec4 Below(vec4 under, vec4 layer) { return layer + under * (1. - layer.a); }

void main() {
  if (Clipped(vPlace)) discard;
  vec2 uv = vSpot / vHalf * .5 + .5;
  vec4 c = texture(_MainTex, uv);
  c = Below(c, texture(_MainTex2, uv));
  c = Below(c, texture(_MainTex3, uv));
  c = Below(c, texture(_MainTex4, uv));
  c = Below(c, texture(_MainTex5, uv));
  c = Below(c, texture(_MainTex6, uv));
  c = Below(c, texture(_MainTex7, uv));
  float pixel = PixelSize();
  float inside = InCutBox(vSpot, vHalf, _Cut);
  c = Over(c, _Line, 1. - Cover(inside - max(.022, pixel), pixel));
  vec2 fromCorner = vHalf - abs(vSpot);
  float onArm = vSpot.x * vSpot.y < 0. && max(fromCorner.x, fromCorner.y) < _BrightArm ? 1. : 0.;
  c = Over(c, _Bright, onArm * (1. - Cover(inside - max(.034, pixel * 1.4), pixel)));
  o = Shown(c, Cover(inside, pixel) * _Color.a);
}
