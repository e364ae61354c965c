// The corners of models as ModelMesh packs them: uv2 holds the distances to the three edges, in widths of the worn edge, and
// the baked light; color the paint slot, the share of lit windows and the size of the pattern.
#include "tone"
uniform vec3 uSun, uSunCol, uTop, uBottom, uRimDir, uRimCol, uEye;
uniform vec3 uFogCol;
uniform vec3 uFog; // = 1000000 1 0

#vertex
out vec3 vP, vN, vE, vO;
out vec2 vUV;
centroid out float vAO;
flat out float vM, vW;
in vec3 position, normal;
in vec2 uv;
in vec4 uv2, color;
#include "instance"
void main() {
  vec4 w = modelMatrix * vec4(position, 1.);
  vP = w.xyz;
  vO = position * color.b;
  vN = turned(normal);
  vE = uv2.xyz;
  vUV = uv;
  vM = floor(color.r * 255. + .5);
  vW = color.g;
  vAO = uv2.w;
  gl_Position = projectionMatrix * viewMatrix * w;
}
