// Stars, a square each: uv its corner in -1..1, uv2 its colour and size, position its direction.
#blend add
#cull none
#queue 1001
uniform float uScale; // = 1

#vertex
in vec3 position;
in vec4 uv2;
in vec2 uv;
uniform mat4 viewMatrix, projectionMatrix;
out vec2 vC;
out vec4 vS;
void main() {
  vC = uv;
  vS = uv2;
  vec3 d = mat3(viewMatrix) * position;
  vec4 p = projectionMatrix * vec4(d * 1000. + vec3(uv * uv2.w * uScale, 0.), 1.);
  gl_Position = vec4(p.xy, p.w * .99999, p.w);
}

#fragment
in vec2 vC;
in vec4 vS;
out vec4 o;
void main() {
  float r = length(vC);
  float c = exp(-r * r * 26.) + .11 * exp(-r * r * 5.);
  if (vS.w > 5.5) {
    float k = max(0., 1. - r);
    c += (exp(-abs(vC.x) * 42.) * k * k * k + exp(-abs(vC.y) * 42.) * k * k * k) * .42;
  }
  o = vec4(vS.rgb * c, 1.);
}
