// Plain surfaces under one sun, with light from above and below and a rim from behind.
uniform vec4 _Color; // = 1 1 1 1
uniform sampler2D _MainTex; // = white

#vertex
in vec3 position, normal;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
uniform mat3 uNorm;
uniform vec4 _MainTex_ST;
out vec3 vPlace, vNormal;
out vec2 vUV;
out vec4 vColor;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.);
  vPlace = world.xyz;
  vNormal = uNorm * normal;
  vUV = uv * _MainTex_ST.xy + _MainTex_ST.zw;
  vColor = color * _Color;
  gl_Position = projectionMatrix * viewMatrix * world;
}

#fragment
#include "tone"
uniform vec3 uEye, uSun, uSunCol, uTop, uBottom, uRimDir, uRimCol;
in vec3 vPlace, vNormal;
in vec2 vUV;
in vec4 vColor;
out vec4 o;
void main() {
  vec3 N = normalize(vNormal), V = normalize(uEye - vPlace);
  vec3 base = pow(texture(_MainTex, vUV).rgb * vColor.rgb, vec3(2.2));
  vec3 light = uSunCol * max(dot(N, uSun), 0.) + mix(uBottom, uTop, N.y * .5 + .5);
  float rim = pow(1. - max(dot(N, V), 0.), 2.6) * smoothstep(-.1, .75, dot(N, uRimDir));
  o = vec4(tone(base * light + uRimCol * rim), 1.);
}
