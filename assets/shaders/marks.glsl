// The pattern of a ground, baked once: second ground colour, first mark, slope toward the sun, second mark.
// uKind: 0 rough, 1 craters, 2 cracks, 3 dunes, 4 fields, 5 vents, 6 grooves. uMuch: how much of the two marks.
#cull none
#depth off
uniform float uKind;
uniform vec2 uMuch;
uniform vec3 uSun;
#include "tiling"

#fragment
vec4 pattern(vec2 u) {  // its third number is a height
  float n = layers(u, 5., 6, 1), f = layers(u, 24., 4, 9), h = f * .005, a = 0., b = 0.;
  vec2 w = vec2(layers(u, 4., 3, 20), layers(u, 4., 3, 30)) - .5;
  if (uKind == 0.) {
    h = f * .008 + n * .02;
    a = smoothstep(.56, .66, layers(u + w * .1, 7., 5, 40));
    b = smoothstep(.56, .7, layers(u, 9., 5, 50));
  } else if (uKind == 1. || uKind == 5.) {
    float cells = 4.;
    for (int i = 0; i < 4; i++, cells = floor(cells * 2.3)) {
      vec4 c = nearest(u, cells, 40 + i);
      float r = .08 + .26 * c.z * c.z, d = length(c.xy) / r + (f - .5) * .25, own = smoothstep(0., .15, c.w);
      float fresh = step(.6 + .1 * float(i), fract(c.z * 37.)), ray = vn(vec3(normalize(c.xy) * 7., c.z * 90.));
      if (uKind == 1.) {
        h += (d < 1. ? smoothstep(.35, 1., d) * 1.3 - 1. : .3 * exp((1. - d) * 3.)) * r / cells * (.4 - .07 * float(i)) * own;
        a = max(a, smoothstep(1., .6, d) * (1. - fresh));
        b = max(b, fresh * own * smoothstep(1.4 + ray * ray * 4., .8, d) * (.45 + .55 * smoothstep(.5, 1., d)));
      } else if (i == 0) {
        d += (layers(u + w * .1, 16., 4, 60) - .5) * 2.6;
        a = max(smoothstep(0., .3, c.w) * smoothstep(2.4 + ray, .7, d), smoothstep(.55, .7, layers(u + w * .2, 8., 5, 70)));
        b = smoothstep(.56, .5, d) * step(.3, c.z);
        h += smoothstep(.4, .7, d) * .003 + smoothstep(.47, .53, n) * .002;
      }
    }
  } else if (uKind == 2.) {
    vec4 plate = nearest(u + w * .03, 22., 40);
    h = f * .002 + smoothstep(0., .1, plate.w) * .0007;
    b = smoothstep(.5, .62, layers(u, 4., 3, 50)) * (.35 + .65 * plate.z) * smoothstep(0., .1, plate.w);
    for (int i = 0; i < 16; i++) {  // long double ridges
      vec3 r = dice3(vec2(i, 0.), vec2(99.), 7);
      vec2 across = vec2(i % 5 - 2, 1 + i % 3 - i / 12 * 3);
      across.x += step(length(across), .5);
      float d = abs(fract(dot(u + w * (r.xy - .5) * .3, across) + r.z) - .5) / length(across);
      d /= .0009 + .005 * r.x * r.x * r.x + .001 * f;
      h += exp(-(d - 1.) * (d - 1.) * 2.) * (.0005 + .002 * r.x * r.x);
      a = max(a, smoothstep(2.4, .8, d + (f - .5) * 2.) * (.45 + .55 * r.x) + .3 * r.x * exp(-d * .2));
    }
  } else if (uKind == 3.) {
    float s = fract(dot(u, vec2(16., 9.)) + w.x * 3. + layers(u, 14., 2, 40) * 1.3);
    float crest = s < .7 ? s / .7 : (1. - s) / .3, tall = smoothstep(.25, .6, layers(u, 7., 2, 60));
    h = crest * crest * .0075 * tall + f * .0008;
    a = smoothstep(.5, .68, layers(u + w * .1, 5., 5, 50)) * smoothstep(.9, .2, crest * tall);
    b = crest * crest * tall;
  } else if (uKind == 4.) {
    vec2 q = u + w * .07;
    q = vec2(q.x * 2. + q.y, q.y * 2. - q.x) * vec2(10., 8.);
    q.x += dice(vec2(0., floor(q.y)), vec2(8.), 3);
    vec3 r = dice3(floor(q), vec2(10., 8.), 5);
    vec2 e = .5 - abs(fract(q) - .5);
    float hedge = smoothstep(.07, .03, min(e.x, e.y) + (f - .5) * .12);
    n = mix(mix(r.x, n, .3) - .1, 1., hedge);
    a = step(.72, r.y) * (1. - hedge);
    b = step(r.y, .12) * (1. - hedge);
    h = hedge * .0006 + f * .001;
  } else {
    vec4 c = nearest(u + w * .14, 4., 40);
    float turn = c.z * 6., s = dot(c.xy, vec2(cos(turn), sin(turn))), lane = step(.3, c.z) * smoothstep(.02, .1, c.w);
    float groove = vn(vec3(s * 34., c.z * 50., 0.));
    vec4 pit = nearest(u, 11., 50);
    float d = length(pit.xy) / (.03 + .16 * pit.z * pit.z);
    h = f * .004 * (1. - lane * .6) + groove * lane * .004 - smoothstep(1., .5, d) * .002;
    a = 1. - lane;
    b = max(lane * smoothstep(.55, .9, groove) * .7, smoothstep(2.6, .9, d + (f - .5) * 3.) * step(.5, pit.z));
  }
  return vec4(smoothstep(.3, .7, n), min(a, 1.) * uMuch.x, h, b * uMuch.y);
}
void main() {
  o = pattern(vU);
  o.b = .5 + (o.b - pattern(vU + normalize(uSun.xz) / 1024.).b) * 512.;
}
