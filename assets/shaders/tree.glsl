// The trees of a forest: four corners on the trunk's line each, spread here to a square 1.3 times the tree's height.
// color.a tells the sides apart; color.r times uWidth is half the width.
// uTrees: red is the light on the leaves, green the trunk. uL: two colours of leaves, and a rare third.
#blend alpha
#depth write
#cull none
uniform sampler2D uTrees; // = clear
uniform vec3 uL[3];
uniform float uWidth; // = 9.75
uniform vec4 _CameraRight; // = 1 0 0 0
uniform vec4 _CameraUp; // = 0 1 0 0
uniform vec4 _PalmLightL, _PalmLightR; // = 1 1 1 1
#include "haze"

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform sampler2D uHills; // = white
out vec2 vU;
out vec3 vLight;
flat out vec3 vLeaves;
flat out vec4 vHaze;
void main() {
  vec3 p = (modelMatrix * vec4(position, 1.)).xyz;
  float top = float(gl_VertexID >> 1 & 1), side = 1. - 2. * color.a, width = 2. * color.r * uWidth;
  float tint = fract(dot(position.xz, vec2(.731, .419)));
  vU = uv;
  vLeaves = mix(mix(uL[0], uL[1], tint), uL[2], smoothstep(.8, 1., tint) * .7);
  float sun = mix(.4, 1., textureLod(uHills, p.xz / 16000. + .5, 0.).r) * mix(.35, 1.3, top);
  vLight = mix(_PalmLightR.rgb, _PalmLightL.rgb, color.a) * sun * _SunPower;
  vHaze = haze(p);

  // Upright whatever the camera's roll; seen from above, the top leans back so that the crown is still there.
  vec3 ahead = cross(_CameraRight.xyz, _CameraUp.xyz), across = normalize(vec3(ahead.z, 0., -ahead.x) + 1e-4);
  vec3 up = normalize(cross(ahead, across) + vec3(0., 1., 0.));
  p += across * side * width * .5 + top * (up * width - vec3(0., width / 1.3, 0.));
  gl_Position = projectionMatrix * viewMatrix * vec4(p, 1.);
}

#fragment
in vec2 vU;
in vec3 vLight;
flat in vec3 vLeaves;
flat in vec4 vHaze;
out vec4 o;
void main() {
  vec4 t = texture(uTrees, vU);
  if (t.a < .3) discard;
  vec3 c = mix(vLeaves, vec3(.075, .05, .035), t.g / t.a) * vLight * (.25 + t.r / t.a);
  o = vec4(tone(mix(c, vHaze.rgb, vHaze.a)), smoothstep(.25, .5, t.a));
}
