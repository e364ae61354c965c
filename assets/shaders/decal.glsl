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
#include "paint"
flat out vec3 vPaint;
out vec2 vUV;
void main() {
  vec3 N = normalize(turned(normal));
  vUV = uv;
  vPaint = tone(paint(int(color.r * 255. + .5)) * (uSunCol * max(dot(N, uSun), 0.) + mix(uBottom, uTop, N.y * .5 + .5)));
  vec4 eye = viewMatrix * modelMatrix * vec4(position, 1.);
  eye.xyz *= .998;  // a little nearer than the hull below it
  gl_Position = projectionMatrix * eye;
}

#fragment
flat in vec3 vPaint;
in vec2 vUV;
out vec4 o;
void main() { o = vec4(vPaint, texture(_MainTex, vUV).a); }
