// Alien ships: chitin, bone and the colour that they turn to at the rim, with light from within.
uniform vec4 _Color1; // = 0.251 0.176 0.31 1
uniform vec4 _Color2; // = 0.678 0.596 0.502 1
uniform vec4 _Color3; // = 0.153 0.651 0.627 1
uniform vec4 _Glow; // = 0.122 0.843 0.604 1
#include "model"

#fragment
in vec3 vP, vN, vE, vO;
in vec2 vUV;
centroid in float vAO;
flat in float vM, vW;
#include "noise"
vec3 paint(int slot) { return linear(slot == 1 ? _Color2.rgb : slot == 2 ? _Color3.rgb : _Color1.rgb); }
out vec4 o;
void main() {
  vec3 N = normalize(vN), V = normalize(uEye - vP);
  int m = int(vM + .5);
  float ndv = max(dot(N, V), 0.), ndl = max(dot(N, uSun), 0.);
  vec3 gl = linear(_Glow.rgb), q = vO;
  if (m == 12) {
    float n = ridge(q * vec3(1.2, 1.2, .7), 4);
    vec3 c = gl * (.22 + 1.9 * n * n * n) * (.35 + .9 * ndv * ndv) + (gl + .25) * pow(ndv, 5.) * n * n * n * 1.1 +
             gl * .6 * pow(1. - ndv, 3.);
    o = vec4(tone(c), 1.);
    return;
  }
  float grain = fbm(q * vec3(1.1, 1.1, 5.), 4),
        ring = fbm(vec3(length(q.xy) * .6, q.z * 7., 2.) + fbm(q * 1.5, 2) * 1.4, 2),
        vein = smoothstep(.82, .95, ridge(q * vec3(1.6, 1.6, .6) + 3., 3));
  vec3 base = paint(m) * (.35 + 1.1 * grain) * mix(.55, 1.25, smoothstep(.3, .7, ring));
  float fr = pow(1. - ndv, 2.4);
  base = mix(base, linear(_Color3.rgb), fr * .7);  // colour turns toward the rim
  float ao = mix(.2, 1., vAO);
  vec3 H = normalize(uSun + V), R = reflect(-V, N);
  vec3 c = base * (uSunCol * (ndl * .85 + .06) * mix(.45, 1., vAO) + mix(uBottom, uTop, N.y * .5 + .5) * ao);
  c += uSunCol * pow(max(dot(N, H), 0.), 60.) * .16 * ndl * (.4 + .8 * ring);
  c += mix(uBottom, uTop, smoothstep(-.2, .5, R.y)) * (.04 + .30 * fr) * ao;
  float d = min(vE.x, min(vE.y, vE.z)), fw = fwidth(d) + 1e-5, ew = max(1., fw * .6),
        line = (1. - smoothstep(ew - fw * .5, ew + fw * .8, d)) * min(1., 1. / fw * 1.5);
  c += gl * (line * .55 + vein * .30 * (1. - vAO * .6));
  c += gl * pow(max(1. - vAO, 0.), 1.6) * .42;  // light leaks from within
  c += uRimCol * pow(1. - ndv, 2.6) * smoothstep(-.1, .75, dot(N, uRimDir));
  o = vec4(tone(c), 1.);
}
