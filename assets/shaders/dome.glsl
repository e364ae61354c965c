// The sky over a planet, a box round the eye.
#cull none
#depth read
#queue 1000

#vertex
in vec3 position;
uniform mat4 viewMatrix, projectionMatrix;
out vec3 vD;
void main() {
  vD = position;
  gl_Position = (projectionMatrix * vec4(mat3(viewMatrix) * position, 1.)).xyww;
}

#fragment
#include "haze"
#include "noise"
in vec3 vD;
out vec4 o;
void main() {
  vec3 d = normalize(vD);
  vec3 c = skyAt(d);
  if (d.y > .0) {
    vec2 q = d.xz / (d.y + .09);
    float w = fbm(vec3(q * .5, 3.), 3);
    float n = fbm(vec3(q.x * .55 + w, q.y * 1.5 + w * 1.4, 7.), 5);
    float a = smoothstep(.47, .74, n) * smoothstep(.0, .10, d.y) * .75;
    float s = max(dot(d, uSun), 0.);
    vec3 cc = mix(uHor * 1.05, uHorSun * 1.15, pow(s, 2.));
    c = mix(c, cc, a);
  }
  o = vec4(tone(c), 1.);
}
