// The corners of models as ModelMesh packs them: uv2 holds the distances to the three edges, in widths of the worn edge,
// and the baked light; color the paint slot, the share of lit windows and the size of the pattern. After "model_light".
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
