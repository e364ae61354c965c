// One of the four pictures of a sheet, chosen by the offset of its texture.
#include "control"
uniform sampler2D _AlphaTex; // = white
uniform vec4 _AlphaTex_ST;

void main() {
  float alpha = texture(_AlphaTex, (vSpot / vHalf * .5 + .5) * .5 + _AlphaTex_ST.zw).a;
  o = Shown(vec4(_Color.rgb, 1.) * _Color.a, alpha);
}
