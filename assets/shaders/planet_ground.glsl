// Second picture of a planet: the roots of its ground's colours, and the lights of its towns.
// uC: deep sea, shallow sea, low land, middle, high, cap. uGas: bands, turbulence, storm size, 1 = gas.
#cull none
#depth off
uniform sampler2D uRelief; // = black
uniform vec3 uC[6]; // = 0.0001 0.0033 0.0231 0.0017 0.0759 0.1905 0.1573 0.259 0.0658 0.0697 0.148 0.0303 0.259 0.2011 0.1012 0.82 0.8913 0.9574
uniform vec4 uLand; // = 1.5 0.535 0.22 1.5
uniform vec4 uCap; // = 0.86 0 0.1 1
uniform vec4 uCloud; // = 0.5 3.1 1.7 2.6
uniform vec4 uGas; // = 0 0 0 0
#include "planet_ball"

#fragment
#include "noise"
out vec4 o;
vec3 gas(vec3 p) {
  vec3 q = p;
  float st = 0.;
  if (uGas.z > 0.) {
    vec3 c = normalize(vec3(.30, -.36, .88));
    vec3 d = (p - c) * vec3(1., 1.9, 1.);
    float r = length(d) / uGas.z;
    st = exp(-r * r * 1.7);
    float a = st * 3.4;
    vec2 e = q.xy - c.xy;
    q.xy = c.xy + vec2(e.x * cos(a) - e.y * sin(a), e.x * sin(a) + e.y * cos(a));
  }
  float t = fbm(vec3(q.x * 2.6, q.y * 11., q.z * 2.6) + uCloud.w, 5) - .5;
  float t2 = fbm(vec3(q.x * 7., q.y * 22., q.z * 7.) + t * 2.5, 5) - .5;
  float y = q.y + (t * .9 + t2 * .45) * uGas.y;
  float b = vn(vec3(y * uGas.x, 2., uCloud.w)), c2 = vn(vec3(y * uGas.x * 2.7, 9., uCloud.w)),
        f = vn(vec3(y * uGas.x * 7., 5., 1.));
  vec3 c = mix(uC[0], uC[1], smoothstep(.25, .6, b));
  c = mix(c, uC[2], smoothstep(.5, .85, c2) * .8);
  c = mix(c, uC[3], smoothstep(.62, .9, b) * .9);
  c *= .82 + .36 * f + .5 * t2;
  c = mix(c, uC[4] * (.7 + 1.2 * f * (.5 + t2)), smoothstep(.35, .95, st) * .75);
  return mix(c, uC[5], smoothstep(.72, 1., abs(p.y)) * .7);
}
void main() {
  if (length(vU) > 1.02) discard;
  vec3 P = rot(ball());
  if (uGas.w > .5) {
    o = vec4(sqrt(gas(P)), 0.);
    return;
  }
  vec2 code = texelFetch(uRelief, ivec2(gl_FragCoord.xy), 0).rg;
  float h = (code.x + code.y / 255.) * 2. - .5, sea = uLand.y, k = (h - sea) / (1. - sea), lights = 0.;
  float lat = abs(P.y) + (fbm(P * 5., 4) - .5) * .22;
  vec3 b = mix(uC[1], uC[0], sqrt(clamp((sea - h) * 7., 0., 1.)));
  float pixel = fwidth(h) * .7 + 1e-4, shore = smoothstep(-pixel, pixel, h - sea);
  if (shore > 0.) {
    float m = fbm(P * uLand.x * 2.3 + 21., 5), green = smoothstep(.04, .26, k + (m - .5) * .3);
    if (sea > 0.) {  // rain falls where there is a sea, least of all halfway to the poles
      float dry = exp(-pow((lat - .36) / .13, 2.));
      green = smoothstep(-.16, .22, (m - .5) * 2.4 + k * .4 - dry * .28);
    }
    vec3 land = mix(mix(uC[2], uC[3], green), uC[4], smoothstep(.2, .46, k + (m - .5) * .4));
    b = mix(b, land * (.62 + .76 * fbm(P * uLand.x * 9., 5)), shore);
    lights = smoothstep(.42, .8, fbm(P * 9. + 2., 5)) * smoothstep(.66, .95, vn(P * 300.)) * shore * step(k, .3);
  }
  float cap = smoothstep(uCap.x, uCap.x + .05, lat + max(k, 0.) * .25);
  o = vec4(sqrt(mix(b, uC[5], cap)), lights * uCap.w * (1. - cap));
}
