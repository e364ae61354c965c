// The background of space, a box round the eye; baked into a cube map when a scene starts.
// uP: width of the band, strength, scale, seed. uAxis: the band stands square to it.
#cull none
#depth read
#queue 1000
uniform vec3 uBase; // = 0.0022 0.0036 0.0068
uniform vec3 uA; // = 0.03 0.075 0.135
uniform vec3 uB; // = 0.105 0.045 0.085
uniform vec3 uAxis; // = 0.2527 0.8694 -0.4246
uniform vec4 uP; // = 0.3 1 1.5 3.1
#include "box_round_eye"

#fragment
#include "tone"
#include "noise"
in vec3 vD;
out vec4 o;
void main() {
  vec3 d = normalize(vD);
  float lat = dot(d, uAxis);  // uP: band width, strength, scale, seed
  vec3 q = d * uP.z + uP.w;
  float w = fbm(q * 1.3, 4) - .5;
  float la = lat + w * .42;
  float band = exp(-la * la / (uP.x * uP.x));
  float n = fbm(q * 2.1 + w * 2.2, 6), m = fbm(q * 1.1 + 31., 3),
        dust = smoothstep(.48, .72, fbm(q * 2.7 + vec3(w * 1.6, 7., 3.), 6));
  float cl = smoothstep(.36, .80, n) * band;
  vec3 col = mix(uA, uB, smoothstep(.38, .62, m));
  vec3 c = uBase * (.75 + .5 * m) + col * cl * uP.y * (1. - .82 * dust * band);
  c += (col * 2. + .02) * pow(cl, 3.) * uP.y * (1. - dust);
  float far = smoothstep(.62, .9, fbm(q * .9 + 63., 4));
  c += uB * far * uP.y * .25;
  o = vec4(tone(c), 1.);
}
