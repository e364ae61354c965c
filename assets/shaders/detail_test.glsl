// White where the device does what the better shaders need: slopes from pixel to pixel, and whole numbers of 32 bits.
#cull none
#depth off

#vertex
in vec3 position;
out vec2 vU;
void main() {
  vU = position.xy;
  gl_Position = vec4(position.xy, 0., 1.);
}

#fragment
in vec2 vU;
out vec4 o;
void main() {
  uint large = uint(gl_FragCoord.x + 1.) * 100000u;
  o = vec4(vec3(dFdx(vU.x) > 0. && large >> 16 > 0u ? 1. : 0.), 1.);
}
