// What the shaders of models share. Corners are as ModelMesh packs them: uv2 holds the distances to the three edges, in
// widths of the worn edge, and the baked light; color the paint slot, the share of lit windows and the size of the
// pattern. _ColorL multiplies all that shines: black on a wreck.
// With SIMPLE, for simple devices and for the distance, light is worked out at the corners only.
#if DETAIL < 300
#define SIMPLE
#endif
#include "tone"
uniform vec3 uSun, uSunCol, uTop, uBottom, uRimDir, uRimCol, uEye;
uniform vec4 _ColorL; // = 1 1 1 1
uniform vec3 uFogCol;
uniform vec3 uFog; // = 1000000 1 0
vec3 ambient(vec3 N) { return mix(uBottom, uTop, N.y * .5 + .5); }
// `away` is 1 where a surface is seen edge on.
vec3 rim(vec3 N, float away) { return uRimCol * (away * away * (.45 + .55 * away) * smoothstep(-.1, .75, dot(N, uRimDir))); }
float fogAt(float distance) { return clamp((distance - uFog.x) / uFog.y, 0., 1.) * uFog.z; }

#vertex
in vec3 position, normal;
in vec2 uv;
in vec4 uv2, color;
#include "instance"
int slot() { return int(color.r * 255. + .5); }
// Puts the corner on the screen, and returns its way to the eye.
vec3 place() {
  vec4 world = modelMatrix * vec4(position, 1.);
  gl_Position = projectionMatrix * (viewMatrix * world);
  return uEye - world.xyz;
}

#fragment
// 1 on the worn edges, however far away they are.
float edgeLine(vec3 edges) {
  float d = min(edges.x, min(edges.y, edges.z)), pixel = fwidth(d) + 1e-5, width = max(1., pixel * .6);
  return clamp((width + pixel * .6 - d) / (pixel * 1.1), 0., 1.) * min(1., 1.5 / pixel);
}
