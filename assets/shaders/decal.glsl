// The emblem of a nation on a hull, in one of its paints: color.r is the paint slot.
#blend alpha
#queue 2400
uniform sampler2D _MainTex; // = white
#include "tone"
uniform vec3 uSun, uSunCol, uTop, uBottom, uEye;

#vertex
in vec3 position, normal;
in vec2 uv;
in vec4 color;
#include "instance"
out vec3 vN;
out vec2 vUV;
flat out float vM;
void main() {
  vN = turned(normal);
  vUV = uv;
  vM = floor(color.r * 255. + .5);
  vec4 eye = viewMatrix * modelMatrix * vec4(position, 1.);
  eye.xyz *= .998;  // a little nearer than the hull below it
  gl_Position = projectionMatrix * eye;
}

#fragment
#include "paint"
in vec3 vN;
in vec2 vUV;
flat in float vM;
out vec4 o;
void main() {
  vec3 N = normalize(vN);
  vec3 c = paint(int(vM + .5)) * (uSunCol * max(dot(N, uSun), 0.) + mix(uBottom, uTop, N.y * .5 + .5));
  o = vec4(tone(c), texture(_MainTex, vUV).a);
}
