// The sky over a planet, a box round the eye, laid over the stars and planets where no land is. Over a giant it is only the
// upper half of that box, and its cloud deck the lower one. uCirrus: strength of the high clouds, which turn with the object.
// uArch: its axis, and 1 for rings or 2 for polar light; uArchAt: cosines of its two edges.
// uLandEnds: how far from the middle the land of a body without air does. Seen from above, the horizon sinks to there.
// uD: two colours of the deck's bands, its storms, its shadows, the light from its depths.
// uDeck: units that uMarks covers when large and when small, x and z of the great storm.
// Arch, deck and bare land are only in the variants that ask for them, so that no sky pays for what it lacks.
#blend premultiplied
#cull none
#depth read
#queue 2450
uniform sampler2D uMarks, uLandGrain; // = white
uniform vec4 _ColorClouds;
uniform float uCirrus, uLandEnds; // = 0
uniform vec4 uArch, uDeck; // = 0 0 0 0
uniform vec2 uArchAt;
uniform vec3 uArchCol[2], uD[5];

#vertex
in vec3 position;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec3 vD;
out vec2 vTurned;
void main() {
  vD = position;
  vTurned = (position * mat3(modelMatrix)).xz;
  gl_Position = (projectionMatrix * vec4(mat3(viewMatrix) * position, 1.)).xyww;
}

#fragment
#include "haze"
in vec3 vD;
in vec2 vTurned;
out vec4 o;
void main() {
  float shorter = inversesqrt(dot(vD, vD));
  vec3 d = vD * shorter;
#ifdef BARE
  float flat2 = dot(d.xz, d.xz), along = dot(d.xz, uEye.xz);
  float reach = sqrt(max(along * along + flat2 * (uLandEnds * uLandEnds - dot(uEye.xz, uEye.xz)), 0.)) - along;
  float horizon = -uEye.y * flat2 / max(reach, 1.);
#else
  const float horizon = 0.;
#endif
  vec3 c = skyOver(d, horizon);
  float veil = exp(-max(d.y - horizon, 0.) * uThin.x * 1.3);
#ifdef ARCH
  if (d.y > 0.) {
    float u = (dot(d, uArch.xyz) - uArchAt.x) / (uArchAt.y - uArchAt.x), a;
    if (uArch.w < 1.5) {
      vec4 g = texture(uLandGrain, vec2(u * .33, .3));
      a = smoothstep(0., .02, u) * smoothstep(1., .98, u) * smoothstep(.015, .035, abs(u - .36));
      c += mix(uArchCol[0], uArchCol[1], u) * a * smoothstep(.15, .75, g.r * .6 + g.g * .4) * (1. - veil);
    } else {
      vec2 around = normalize(d.xz);
      vec4 g = texture(uLandGrain, around * .21 + u * .004);
      u += (textureLod(uLandGrain, around * .13, 3.).r - .5) * 1.1;
      a = smoothstep(0., .07, u) * exp(-max(u, 0.) * 3.2) * (.25 + g.g * g.g * 3.);
      c += mix(uArchCol[0], uArchCol[1], smoothstep(.1, .7, u)) * a * (1. - veil);
    }
  }
#endif
#if DETAIL > 200 && !defined(BARE) && !defined(DECK)
  if (uCirrus > 0. && d.y > 0.) {
    vec2 q = vTurned * shorter / (abs(d.y) + .12);
    float n = texture(uLandGrain, q * vec2(.03, .09) + texture(uLandGrain, q * .021).r * .12).r;
    float a = smoothstep(.5, .78, n) * smoothstep(0., .14, d.y) * uCirrus;
    c = mix(c, _ColorClouds.rgb, a);
    veil = mix(veil, 1., a);
  }
#endif
#ifdef DECK  // never nearer than 1200, so that no ship reaches it
  vec3 ray = d / max(-d.y, .004), p = uEye + ray * max(uEye.y + 1300., 1200.);
  vec2 at = p.xz - uDeck.zw;
#if DETAIL > 200  // what is high hides what lies behind it
  at -= ray.xz * (texture(uMarks, at / uDeck.x + .5, 2.).a - .5) * 330.;
#endif
  vec4 m = texture(uMarks, at / uDeck.x + .5), k = texture(uMarks, at / uDeck.y);
  vec3 b = mix(mix(uD[0], uD[1], mix(m.r, k.r, .15)), uD[2], m.g);
  float li = clamp(m.b * 1.1 + k.b * .3, 0., 1.);
  b = mix(mix(uD[3], b * .4, .4), b * 1.3, li * li);
  float rift = clamp(1.15 - m.a * 1.5 - k.a * .3, 0., 1.);
  c = mix(b + uD[4] * rift * rift * rift, c, hazeAt(uEye + (p - uEye) * .3));
#endif
  o = vec4(tone(c), veil);
}
