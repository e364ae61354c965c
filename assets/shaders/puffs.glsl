// The pictures of clouds, baked once, heaped from balls: light from the left, from the right, thinness, cover.
// uGrid: pictures across and up, width of one by its height, clouds in one.
// uForm: width at the foot, the waist and the head. uBall: radius, how much wider than high, frayed edge.
#cull none
#depth off
uniform vec4 uGrid;
uniform vec3 uForm, uBall;
#include "tiling"

#fragment
void main() {
  vec2 cell = floor(vU * uGrid.xy), u = fract(vU * uGrid.xy) * 2. - 1.;
  int seed = int(cell.x * 4. + cell.y), clouds = int(uGrid.w);
  float wide = uGrid.z / uBall.y, unit = min(wide, 1.), edge = -1., sum = 1e-9;
  vec2 p = u * vec2(wide, 1.);
  vec3 q = vec3(p / unit * 4.5, seed * 7), N = vec3(0.), whole = vec3(0.);
  vec2 n = vec2(fbm(q, 4), fbm(q + 31., 4)) - .5;
  p += n * unit * (.1 + uBall.z * .5);
  float room = wide * .9 - uBall.x * unit * .8, count = floor(40. + 110. / uGrid.w);
  for (int k = 0; k < clouds; k++) {
    vec3 own = dice3(vec2(k, seed), vec2(999.), 2);
    float tall = clouds > 1 ? .4 + .6 * own.x : .75 + .25 * own.x, reach = room / sqrt(uGrid.w) * tall;
    float middle = (own.y * 2. - 1.) * (room - reach);
    if (abs(p.x - middle) > reach + uBall.x * unit * 1.6) continue;
    for (float i = 0.; i < count; i++) {
      vec3 e = dice3(vec2(i, seed * 8 + k), vec2(999.), 1);
      float t = pow(i / count, uForm.x > uForm.z ? 1.4 : .6), x = fract(i * .618 + e.x * .15) * 2. - 1.;
      float width = mix(mix(uForm.x, uForm.y, t), mix(uForm.y, uForm.z, t), t);
      float r = uBall.x * unit * (.5 + .6 * e.z * e.z) * (1.1 - .3 * t) * (1. - .35 * x * x) * (.55 + .45 * tall);
      float top = tall * (1.5 - uBall.x * unit * .8) * (.9 + .1 * sin(x * 4. + own.z * 40.));
      vec2 d = (p - vec2(middle + (x * width + (own.z - .5) * t * (1. - width)) * reach, t * top - .62)) / r;
      float l = length(d), z = sqrt(max(1. - l * l, 0.));
      float front = (z * r) / unit + sqrt(1. - x * x) * width * .2 - t * .2 + e.y * .12;
      float w = exp(front * 26.) * smoothstep(1.25, .8, l);
      N += vec3(d, z) * w;
      whole += vec3(x, t * 2. - .9, .4) * w;
      sum += w;
      edge = max(edge, (1. - l) * r / unit);
    }
  }
  N = normalize(N / sum * .8 + whole / sum * .6 + vec3(n * 1.1, .001));
  float cover = smoothstep(0., .025 + uBall.z * .22, edge) * smoothstep(-.92, -.45, u.y + n.x * .5);
  cover *= smoothstep(1., .9, max(abs(u.x), abs(u.y)));
  vec2 light = .5 + .55 * vec2(dot(N, vec3(-.72, .66, .2)), dot(N, vec3(.72, .66, .2)));
  o = vec4(light, smoothstep(.13, 0., edge), cover);
}
