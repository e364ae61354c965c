// A decal on a button: the shape in its picture's alpha.
#include "control"
uniform sampler2D _MainTex; // = clear

void main() {
  if (Clipped(vPlace)) discard;
  o = Shown(_Color, texture(_MainTex, vSpot / vHalf * .5 + .5).a);
}
