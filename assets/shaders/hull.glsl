// Human ships, stations and houses: three paints, and metal, glass and lights that are the same for all.
// uWear: how much plates, grooves and dirt show.
uniform sampler2D uPanel; // = white
uniform vec3 uLights; // = 1 0.82 0.5
uniform float uWear; // = 1
#include "model"

#fragment
#include "paint"
in vec3 vP, vN, vE, vO;
in vec2 vUV;
centroid in float vAO;
flat in float vM, vW;
out vec4 o;
void main() {
  vec3 N = normalize(vN), V = normalize(uEye - vP), L = uSun;
  int m = int(vM + .5);
  vec4 t = texture(uPanel, vUV), t2 = texture(uPanel, vUV * .23 + .37);
  vec3 base = paint(m);
  if (m == 6) {
    o = vec4(tone(mix(base * 1.1, vec3(1., .98, .95) * 3., smoothstep(.1, .95, vAO))), 1.);
    return;
  }
  if (m >= 7 && m <= 9) {
    o = vec4(tone(base * 3.), 1.);
    return;
  }
  if (m == 12) {
    float e = pow(1. - max(dot(N, V), 0.), 3.);
    o = vec4(tone(base * (.55 + 1.1 * t.r * t2.r * 2.) * (.5 + .7 * max(dot(N, L), 0.) + .6) + uTop * e * 1.6), 1.);
    return;
  }
  float glass = m == 5 ? 1. : 0., metal = (m == 3 || m == 4 || m == 10) ? 1. : 0., det = (1. - glass) * uWear;
  base *= 1. + det * ((t.r - .5) * .62 + (t2.r - .5) * .5);  // plates differ in tone
  base *= mix(1., mix(.3, 1., t.g), det);                    // grooves
  float d = min(vE.x, min(vE.y, vE.z)), fw = fwidth(d) + 1e-5, ew = max(1., fw * .6),
        line = (1. - smoothstep(ew - fw * .5, ew + fw * .6, d)) * min(1., 1. / fw * 1.5);
  float ao = mix(.18, 1., vAO), dirt = smoothstep(.75, .2, vAO + (t2.r - .5) * .5);
  base *= mix(1., .62, dirt * det);
  base = mix(base, base * 1.5 + .03, line * .75 * (1. - glass));  // worn edges catch light
  float ndl = max(dot(N, L), 0.), ndv = max(dot(N, V), 0.);
  vec3 H = normalize(L + V), R = reflect(-V, N);
  float gl = mix(.25, 1., t.a) * mix(1., .5, t2.r), pw = mix(mix(18., 46., t.a), 220., glass), fr = pow(1. - ndv, 4.);
  vec3 c = base * (uSunCol * ndl * mix(.5, 1., vAO) + mix(uBottom, uTop, N.y * .5 + .5) * ao);
  float spec = pow(max(dot(N, H), 0.), pw) * (pw + 8.) * .02 * ndl;
  c += uSunCol * spec * mix(mix(vec3(.22), base * 1.6 + .08, metal), vec3(1.3), glass) * mix(gl, 1., glass);
  float band = smoothstep(-.04, .04, R.y) * (1. - smoothstep(.04, .42, R.y));
  vec3 env = mix(uBottom, uTop * .8, smoothstep(-.3, .4, R.y)) + uTop * band * 1.5;  // a made-up horizon, mirrored
  c += env * mix(.07 + .5 * fr, .16 + 1.2 * fr, glass) * ao * mix(gl, 1., glass) *
       mix(vec3(1.), base * 2.5 + .2, metal * .7);
  c += uRimCol * pow(1. - ndv, 2.6) * smoothstep(-.1, .75, dot(N, uRimDir)) * mix(.3, 1., vAO);
  if (vW > 0.) c += uLights * t.b * vW * 2.4 * step(abs(N.y), .75);
  float f = clamp((length(uEye - vP) - uFog.x) / uFog.y, 0., 1.) * uFog.z;
  o = vec4(mix(tone(c), uFogCol, f), 1.);
}
