// The vertex stage of all that the editor's canvas draws by itself. A fragment stage follows.
#blend premultiplied
#depth off
#cull none

#vertex
in vec3 position;
in vec2 uv;
in vec4 uv2, color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vSpot;
flat out vec4 vValues, vColor;
void main() {
  vSpot = uv;
  vValues = uv2;
  vColor = color;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vSpot;
flat in vec4 vValues, vColor;
out vec4 o;

float PixelSize() { return max(length(vec2(dFdx(vSpot.y), dFdy(vSpot.y))), 1e-5); }
// 1 where `inside` is positive, soft over one pixel.
float Cover(float inside, float pixel) { return clamp(inside / pixel + .5, 0., 1.); }
