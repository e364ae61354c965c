// Planet, its air and its rings on one square that faces the eye; the still parts are baked into a picture.
// _SunDir: toward the sun. uC: deep sea, shallow sea, low land, middle, high, cap.
// uLand: scale, sea level, ridge share, warp. uCap: cap latitude, crater depth, relief, night lights.
// uCloud: cover, scale, band stretch, seed. uGas: bands, turbulence, storm size, 1 = gas.
// uRing: inner, outer (0 = none), tilt, turn. uSize: half the square in radii. uPx: a pixel in radii.
#blend premultiplied
#cull none
uniform vec3 uSunCol;
uniform vec4 _SunDir; // = -0.743 0.442 -0.502 0
uniform vec3 uC[6]; // = 0.0001 0.0033 0.0231 0.0017 0.0759 0.1905 0.1573 0.259 0.0658 0.0697 0.148 0.0303 0.259 0.2011 0.1012 0.82 0.8913 0.9574
uniform vec4 uLand; // = 1.5 0.535 0.22 1.5
uniform vec4 uCap; // = 0.86 0 0.1 1
uniform vec4 uCloud; // = 0.5 3.1 1.7 2.6
uniform vec4 uGas; // = 0 0 0 0
uniform vec4 uRing; // = 0 0 0 0
uniform vec2 uTilt; // = -0.35 2.2
uniform vec2 uSize; // = 1.144 1.144
uniform vec3 uAir; // = 0.0759 0.3736 1
uniform vec3 uRingCol; // = 0 0 0
uniform float uAirW; // = 0.045
uniform float uPx; // = 0.004

#vertex
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
out vec3 vSun;
void main() {
  vU = (uv * 2. - 1.) * uSize;
  mat3 turn = mat3(normalize(modelMatrix[0].xyz), normalize(modelMatrix[1].xyz), normalize(modelMatrix[2].xyz));
  vSun = normalize(_SunDir.xyz * turn) * vec3(1., 1., -1.);
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(vU, 0., 1.);
}

#fragment
#include "tone"
#include "noise"
in vec2 vU;
in vec3 vSun;
out vec4 o;
vec3 rot(vec3 p) {
  float a = cos(uTilt.x), b = sin(uTilt.x);
  p = vec3(p.x * a - p.y * b, p.x * b + p.y * a, p.z);
  a = cos(uTilt.y);
  b = sin(uTilt.y);
  return vec3(p.x * a + p.z * b, p.y, -p.x * b + p.z * a);
}
float pit(vec3 p, float k) {
  vec3 q = p * k;
  ivec3 c = ivec3(floor(q));
  float s = 0.;
  for (int x = -1; x < 2; x++)
    for (int y = -1; y < 2; y++)
      for (int z = -1; z < 2; z++) {
        ivec3 n = c + ivec3(x, y, z);
        float a = h3(n), b = h3(n + 91), e = h3(n + 37), w = h3(n + 53);
        vec3 f = vec3(n) + vec3(a, b, e);
        float R = .18 + .34 * w * w, d = length(q - f) / R;
        if (d < 1.5) {
          float bowl = d < 1. ? (d * d - 1.) * .9 : 0.;
          float rim = exp(-(d - 1.) * (d - 1.) * 30.) * .30;
          s += (bowl + rim) * R * step(.45, fract(a * 7. + b * 3.)) * (.5 + .5 * e);
        }
      }
  return s;
}
float land(vec3 p) {
  float w = fbm(p * uLand.x * .8 + 11., 3) - .5;
  vec3 q = p * uLand.x + w * uLand.w;
  float h = mix(fbm(q, 7), ridge(q * .9 + 5., 6), uLand.z);
  if (uCap.y > 0.) {
    h += uCap.y * (pit(p, 2.6) * 1.1 + pit(p + 3., 6.) * .8 + pit(p + 7., 14.) * .55);
  }
  return h;
}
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
float ringD(float r) {
  float u = (r - uRing.x) / (uRing.y - uRing.x);
  if (u < 0. || u > 1.) return 0.;
  float d = .35 + .9 * vn(vec3(u * 9., 1., 3.)) * vn(vec3(u * 46., 2., 7.)) + .25 * vn(vec3(u * 140., 4., 1.));
  d *= smoothstep(0., .05, u) * (1. - smoothstep(.93, 1., u));
  d *= 1. - .94 * exp(-pow((u - .62) / .022, 2.));
  d *= mix(.35, 1., smoothstep(.20, .27, u));
  return clamp(d, 0., 1.);
}
void main() {
  float r = length(vU);
  vec3 L = vSun;
  vec3 c = vec3(0.);
  float al = 0.;
  vec3 rn = normalize(vec3(sin(uRing.w) * cos(uRing.z), cos(uRing.w) * cos(uRing.z), sin(uRing.z)));
  if (r < 1.) {
    vec3 N = vec3(vU, sqrt(1. - r * r)), P = rot(N), n = N;
    float ndl0 = dot(N, L);
    vec3 b;
    float spec = 0., nightL = 0.;
    if (uGas.w > .5) {
      b = gas(P);
    } else {
      float h = land(P);
      float e = .006;
      vec3 T = normalize(cross(vec3(0., 1., 0.), N) + 1e-4), B = cross(N, T);
      float hx = land(rot(normalize(N + T * e))), hy = land(rot(normalize(N + B * e)));
      float sea = uLand.y;
      float hh = max(h, sea);
      n = normalize(N - (T * (max(hx, sea) - hh) + B * (max(hy, sea) - hh)) / e * uCap.z);
      float lat = abs(P.y) + (fbm(P * 5., 4) - .5) * .22;
      float k = (h - sea) / (1. - sea);
      if (h < sea) {
        float d = clamp((sea - h) * 7., 0., 1.);
        b = mix(uC[1], uC[0], sqrt(d));
        spec = 1.;
      } else {
        float m = fbm(P * uLand.x * 2.3 + 21., 5);
        b = mix(uC[2], uC[3], smoothstep(.04, .26, k + (m - .5) * .3));
        b = mix(b, uC[4], smoothstep(.24, .5, k + (m - .5) * .14));
        b *= .8 + .4 * fbm(P * uLand.x * 9., 3);
        nightL = smoothstep(.62, .8, fbm(P * 9. + 2., 3)) * smoothstep(.55, .85, vn(P * 70.)) * step(k, .3);
      }
      float cap = smoothstep(uCap.x, uCap.x + .05, lat + max(k, 0.) * .25);
      b = mix(b, uC[5], cap);
      spec *= 1. - cap;
      nightL *= 1. - cap;
    }
    float ndl = dot(n, L), day = smoothstep(-.10, .32, ndl0), dl = smoothstep(-.02, 1., ndl * .9 + .1) * day;
    vec3 lit = uSunCol * dl;
    lit *= mix(vec3(1.), vec3(1.35, .72, .42),
               (1. - smoothstep(.02, .34, ndl0)) * uAirW * 8.);  // warm terminator where there is air
    if (uRing.y > 0.) {
      float t = -dot(N, rn) / dot(L, rn);
      if (t > 0.) {
        vec3 q = N + L * t;
        lit *= 1. - .72 * ringD(length(q));
      }
    }
    vec3 H = normalize(L + vec3(0., 0., 1.));
    if (uCloud.x > 0.) {
      vec3 q = P * uCloud.y;
      q.y *= uCloud.z;
      float w = fbm(q * .7 + uCloud.w, 4);
      vec3 qs = q + (w - .5) * 2.2;
      float cl = smoothstep(1. - uCloud.x, 1. - uCloud.x + .24, fbm(qs + uCloud.w, 6));
      vec3 P2 = rot(normalize(N + L * .018));
      vec3 s = P2 * uCloud.y;
      s.y *= uCloud.z;
      float sh = smoothstep(1. - uCloud.x, 1. - uCloud.x + .24, fbm(s + (w - .5) * 2.2 + uCloud.w, 5));
      b *= 1. - .55 * sh;
      c = b * lit +
          spec * uSunCol * (pow(max(dot(N, H), 0.), 120.) * .55 + pow(max(dot(N, H), 0.), 20.) * .05) * (1. - cl) * day;
      c = mix(c, vec3(.92, .95, 1.) * lit * (.75 + .35 * w), cl * .95);
      nightL *= 1. - cl;
    } else
      c = b * lit + spec * uSunCol * pow(max(dot(N, H), 0.), 60.) * .6 * day;
    c += vec3(1., .62, .25) * nightL * uCap.w * (1. - smoothstep(-.12, .06, ndl0)) * 1.4;
    c += b * vec3(.006, .009, .016);
    float f = pow(1. - N.z, 2.6);
    c = mix(c, uAir * uSunCol * day, min(.92, f * (1. + uAirW * 6.)) * min(1., uAirW * 22.));
    c += uAir * f * day * uAirW * 7.;
    al = 1.;
    al = 1. - smoothstep(1. - 1.6 * uPx, 1., r);
  }
  vec3 add = vec3(0.);
  if (uAirW > 0.) {
    float q = max(r - 1., 0.) / uAirW;
    vec2 dr = vU / max(r, 1e-3);
    float day = smoothstep(-.45, .65, dot(dr, L.xy) + L.z * .25);
    add = uAir * uSunCol * exp(-q * 2.6) * day * .55;
    c = c * al + add * (1. - al);
  } else
    c *= al;
  float A = max(al, 0.);
  if (uRing.y > 0.) {
    float z = -(rn.x * vU.x + rn.y * vU.y) / rn.z;
    vec3 q = vec3(vU, z);
    float rr = length(q), d = ringD(rr);
    if (d > 0.) {
      bool front = r >= 1. || z > sqrt(max(0., 1. - r * r));
      if (front) {
        float b = dot(q, L), pd = length(q - L * b);
        float sh = b < 0. ? smoothstep(.96, 1.03, pd) : 1.;
        float u = (rr - uRing.x) / (uRing.y - uRing.x);
        vec3 rc = uRingCol * (.65 + .7 * vn(vec3(u * 17., 3., 3.))) * uSunCol * (.08 + .62 * sh) * .62;
        float k = d * .92;
        c = c * (1. - k) + rc * k;
        A = A * (1. - k) + k;
      }
    }
  }
  o = vec4(tone(c), A);
  if (A < .999) {
    o.rgb = tone(c);
  }
}
