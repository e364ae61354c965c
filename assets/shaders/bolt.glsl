// Four bolts, by uK: kind (0 plasma, 1 red plasma, 2 ion, 3 tachyon), phase, height of the pattern.
#blend add
#cull none
uniform vec4 uK; // = 0 3.1 1 0
#include "sprite"

#fragment
#include "noise"
in vec2 vUV;
out vec4 o;
void main() {
  vec3 light = linear(_Color.rgb) * _Color.a;
  float x = vUV.x, y = vUV.y * uK.z;
  float kind = uK.x;
  vec3 c = vec3(0.);
  if (kind < .5) {
    float d = length(vec2(max(abs(x) - .62, 0.) * 2.4, y));
    c = light * exp(-d * d * 13.) * 1.3 + vec3(1.) * exp(-d * d * 90.) * 1.2;
  } else if (kind < 1.5) {
    float h = x - .55;
    float d = length(vec2(h * 2.2, y));
    float t = smoothstep(-1., .6, x) * step(x, .62);
    float n = .55 + .7 * fbm(vec3(x * 5., y * 4., uK.y), 3);
    float w = .10 + .16 * t;
    c = light * (exp(-d * d * 16.) * 1.5 + t * t * exp(-y * y / (w * w)) * n * 1.1) +
        vec3(1., .9, .8) * exp(-d * d * 70.) * 1.3;
  } else if (kind < 2.5) {
    float d = length(vec2((x - .25) * 1.9, y));
    float a = atan(y, (x - .25) * 1.9);
    float n = ridge(vec3(cos(a) * 2., sin(a) * 2., d * 3. - uK.y), 3);
    c = light * (exp(-d * d * 9.) * 1.5 + exp(-pow((d - .36) * 9., 2.)) * n * 3.4) +
        vec3(.85, .9, 1.) * exp(-d * d * 38.) * 1.2 + vec3(.6, .7, 1.) * exp(-pow((d - .36) * 16., 2.)) * n * n * 2.;
    float t = smoothstep(-1., .2, x) * step(x, .25);
    float z = y - .10 * sin(x * 19. + uK.y) * (1. - t) - .05 * sin(x * 41.);
    c += light * t * exp(-z * z * 520.) * 1.2 + vec3(.8, .85, 1.) * t * exp(-z * z * 2600.) * .8;
  } else {
    float e = smoothstep(1., .9, abs(x));
    c = light * exp(-y * y * 190.) * e * 1.1 + vec3(1.) * exp(-y * y * 1500.) * e;
    for (int i = 0; i < 4; i++) {
      float q = .72 - float(i) * .40;
      float d = length(vec2((x - q) * 5.2, y * 1.15));
      c += light * exp(-pow((d - .34 + float(i) * .045) * 15., 2.)) * (1.1 - float(i) * .22);
    }
  }
  o = vec4(c, 1.);
}
