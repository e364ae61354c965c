// Energy shield, a ball of radius 1 that lights up where it is hit. uHit: direction of the hit; uT: 0..1 of the 0.9 seconds.
#blend add
#cull none
#include "tone"
uniform vec4 _Color; // = 0.31 0.765 1 1
uniform vec3 uEye;
uniform vec3 uHit; // = 0 0 1
uniform float uT;

#vertex
in vec3 position;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec3 vP, vN;
void main() {
  vN = normalize(position);
  vec4 w = modelMatrix * vec4(position, 1.);
  vP = w.xyz;
  gl_Position = projectionMatrix * viewMatrix * w;
}

#fragment
#include "noise"
in vec3 vP, vN;
out vec4 o;
vec2 hexd(vec2 p) {
  const vec2 s = vec2(1., 1.7320508);
  vec2 a = mod(p, s) - s * .5, b = mod(p - s * .5, s) - s * .5;
  vec2 g = dot(a, a) < dot(b, b) ? a : b;
  vec2 q = abs(g);
  float e = .5 - max(dot(q, s * .5), q.x);
  vec2 id = p - g;
  return vec2(e, h3(ivec3(ivec2(floor(id * 3. + .5)), 7)));
}
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  vec3 N = normalize(vN), H = normalize(uHit);
  vec3 T = normalize(cross(H, vec3(0., 1., .01))), B = cross(T, H);
  float th = acos(clamp(dot(N, H), -1., 1.));
  vec2 dir = vec2(dot(N, T), dot(N, B));
  dir = dir / max(length(dir), 1e-4) * th;
  vec2 hx = hexd(dir * 7.5);
  float line = smoothstep(.075, .02, hx.x), cell = smoothstep(.02, .30, hx.x);
  float w = exp(-pow((th - uT * 1.5) * 7.5, 2.)) * (1. - uT * .6), w2 = exp(-pow((th - uT * .75) * 9., 2.)) * .45,
        in_ = exp(-th * th * 9.) * (1. - uT);
  float fr = pow(1. - abs(dot(N, normalize(uEye - vP))), 2.2);
  float near = exp(-th * 1.35);
  vec3 c = light * (line * (w * 1.9 + w2 + in_ * 1.2 + near * .025 + .006) +
                    (.10 + .90 * hx.y) * (w * .95 + in_ * .6) * (.35 + .65 * cell)) +
           vec3(1.) * in_ * line * .9 + vec3(1.) * exp(-th * th * 42.) * (1. - uT) * 1.3 +
           light * fr * (.10 + .55 * near);
  o = vec4(c, 1.);
}
