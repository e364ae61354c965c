// Pictures of the interface: a tinted texture. Its colours are weighted by alpha already.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 1 1 1 1
uniform sampler2D _MainTex; // = white

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform vec4 _MainTex_ST;
out vec2 vPlace, vUV;
out vec4 vColor;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.);
  vPlace = world.xy;
  vUV = uv * _MainTex_ST.xy + _MainTex_ST.zw;
  vColor = color * _Color;
  gl_Position = projectionMatrix * viewMatrix * world;
}

#fragment
#include "clip"
uniform float _Opacity;
in vec2 vPlace, vUV;
in vec4 vColor;
out vec4 o;
void main() {
  if (Clipped(vPlace)) discard;
#ifdef ICONS
  vec4 picture = vUV.x < 1. ? texture(_MainTex, vUV) : texture(_Coloured, vUV - vec2(1., 0.));
#else
  vec4 picture = texture(_MainTex, vUV);
#endif
  o = picture * vec4(vColor.rgb, 1.) * vColor.a * _Opacity;
}
