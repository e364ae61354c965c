// A box round the eye that shows _SkyCubeBlur, blurred by looking at it six times a little turned.
#cull none
#depth off
uniform samplerCube _SkyCubeBlur; // = black
uniform mat4 _CubeRotationX1, _CubeRotationX2, _CubeRotationY1, _CubeRotationY2, _CubeRotationZ1, _CubeRotationZ2;
#include "box_round_eye"

#fragment
in vec3 vD;
out vec4 o;
vec3 look(mat4 turn) { return texture(_SkyCubeBlur, mat3(turn) * vD).rgb; }
void main() {
  vec3 sum = look(_CubeRotationX1) + look(_CubeRotationX2) + look(_CubeRotationY1) + look(_CubeRotationY2);
  o = vec4((sum + look(_CubeRotationZ1) + look(_CubeRotationZ2)) / 6., 1.);
}
