// A planet in the light of its sun, with its air, on one square that faces the eye. Its ground was baked into pictures
// (planet_ground, planet_shape), so only the light is worked out here.
// _SunDir: toward the sun. uAir, uAirW: colour and width of the air; 0: none.
#blend premultiplied
#depth read
#cull none
#define SUNLIT
uniform vec3 uSunCol;
uniform vec4 _SunDir; // = -0.743 0.442 -0.502 0
uniform sampler2D uGround; // = black
uniform sampler2D uShape; // = black
uniform vec3 uAir; // = 0.0759 0.3736 1
uniform float uAirW; // = 0.045
#include "planet_ball"

#fragment
#include "tone"
out vec4 o;
flat in vec3 vToSun;
void main() {
  vec3 L = vToSun, N = ball(), c = vec3(0.), glow = vec3(0.);
  float r = length(vU), px = fwidth(r);
  vec4 ground = texture(uGround, vUV), shape = texture(uShape, vUV);
  float shadow = texture(uShape, vUV + L.xy * .008).a;
  float alpha = 1. - smoothstep(1. - 1.6 * px, 1., r);
  if (alpha > 0.) {
    vec3 b = ground.rgb * ground.rgb, n;
    n.xy = N.xy + (shape.xy * 255. - 128.) / 127.;
    n.z = sqrt(max(0., 1. - dot(n.xy, n.xy)));
    float cloud = shape.a, facing = dot(N, L), day = smoothstep(-.10, .32, facing);
    vec3 sun = uSunCol * day, lit = sun * smoothstep(-.02, 1., dot(n, L) * .9 + .1);
    // The sun sets red where there is air.
    lit *= mix(vec3(1.), vec3(1.35, .72, .42), (1. - smoothstep(.02, .34, facing)) * uAirW * 8.);
    vec3 smoothLit = sun * smoothstep(-.02, 1., facing * .9 + .1);
    b *= 1. - .55 * shadow;
    // To the 9th and the 64th.
    float shine = max(dot(N, normalize(L + vec3(0., 0., 1.))), 0.), shine8 = shine * shine;
    shine8 *= shine8;
    shine8 *= shine8;
    float shine64 = shine8 * shine8 * shine8;
    shine64 *= shine64 * shine8 * shine8;
    c = b * lit + sun * (shape.z * (shine64 * .05 + shine8 * shine * .035) * (1. - cloud));
    c = mix(c, vec3(.92, .95, 1.) * mix(lit, smoothLit, .7) * (.82 + .18 * cloud), cloud * .95);
    c += vec3(1., .62, .25) * (ground.a * (1. - cloud) * (1. - smoothstep(-.12, .06, facing)) * 1.4);
    float bare = 1. - min(uAirW * 22., 1.);  // without air nothing but starlight shows the night side
    c += b * mix(vec3(.006, .009, .016), vec3(.032, .036, .044) * (.6 + .5 * dot(n, vec3(-.5, .6, .6))), bare);
    float away = 1. - N.z, f = away * away * sqrt(away);
    c = mix(c, uAir * sun, min(.92, f * (1. + uAirW * 6.)) * min(1., uAirW * 22.));
    c += uAir * (f * day * uAirW * 7.);
  }
  if (alpha < 1. && uAirW > 0.) {
    float day = smoothstep(-.45, .65, dot(vU / max(r, 1e-3), L.xy) + L.z * .25);
    glow = uAir * uSunCol * (exp(-max(r - 1., 0.) / uAirW * 2.6) * day * .55);
  }
  o = vec4(tone(c * alpha + glow * (1. - alpha)), alpha);
}
