// Rocks that are too small in the picture for a pattern: lit at their corners, and toned by their cell in an atlas of
// 4 by 4. Between the two distances of uFade they sink into the dark.
uniform sampler2D _MainTex; // = white
uniform vec3 uSun, uSunCol, uTop, uBottom, uEye;
uniform vec2 uFade; // = 2000 16000
#include "tone"

#vertex
in vec3 position, normal;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
flat out vec3 vColor;
void main() {
  vec3 p = (modelMatrix * vec4(position, 1.)).xyz, N = normalize(uNorm * normal);
  vec3 stone = mix(vec3(.08, .066, .055), vec3(.24, .19, .14), fract(dot(floor(uv * 4.), vec2(.37, .61))));
  vec3 c = stone * (uSunCol * max(dot(N, uSun), 0.) + mix(uBottom, uTop, N.y * .5 + .5));
  vColor = tone(mix(c, vec3(.008, .01, .016), smoothstep(uFade.x, uFade.y, distance(p, uEye))));
  gl_Position = projectionMatrix * viewMatrix * vec4(p, 1.);
}

#fragment
flat in vec3 vColor;
out vec4 o;
void main() { o = vec4(vColor, 1.); }
