// Energy shield, a ball of radius 1 that lights up where it is hit. _HitDir: toward the hit, in the world; zero when there
// was none. _strength: 1 at the hit, and as it falls to 0 a wave runs over the hexagons. _holes: 0..1 of them are gone.
// The wave spans a small ship's shield, and no more than that of a large one, which would light up the whole picture.
#blend add
#cull none
#queue 3100

#vertex
in vec3 position;
#include "instance"
#include "tone"
uniform vec3 uEye;
each vec4 _Color; // = 0.31 0.765 1 1
each vec3 _HitDir;
each float _strength; // = 1
each float _holes;
out vec4 vPlace;  // from the hit, in its axes and in the wave's span; and how nearly it is seen edge on
flat out vec3 vLight;
flat out vec4 vState;  // and the number of hexagons on the wave's span
void main() {
  vec4 world = modelMatrix * vec4(position, 1.);
  bool isHit = dot(_HitDir, _HitDir) > .5;
  mat3 axes = mat3(modelMatrix);
  vec3 size = vec3(length(axes[0]), length(axes[1]), length(axes[2])), H = isHit ? _HitDir : vec3(0., 0., 1.);
  vec3 T = normalize(cross(H, vec3(0., 1., .01))), hit = H / length(H * axes / (size * size));
  float radius = max(size.x, size.z), span = min(radius, 35.);
  float away = abs(dot(normalize(turned(position)), normalize(uEye - world.xyz)));
  vPlace = vec4((axes * position - hit) * mat3(T, cross(T, H), H) / span, 1. - away);
  vLight = linear(_Color.rgb) * _Color.a;
  vState = vec4(_strength, _holes, isHit, 7.5 * (_holes > 0. ? span / radius : 1.));  // holes are seen from afar
  gl_Position = projectionMatrix * viewMatrix * world;
}

#fragment
in vec4 vPlace;
flat in vec3 vLight;
flat in vec4 vState;
out vec4 o;
float bell(float x) {
  x = max(1. - x * x * .25, 0.);
  return x * x * x * x;
}
// Distance from the edge of the hexagon, and a number of its own.
vec2 hexagon(vec2 p) {
  const vec2 s = vec2(1., 1.7320508);
  vec2 a = mod(p, s) - s * .5, b = mod(p - s * .5, s) - s * .5, g = dot(a, a) < dot(b, b) ? a : b, q = abs(g);
  vec2 id = floor((p - g) * 3. + .5);
  return vec2(.5 - max(dot(q, s * .5), q.x), fract(dot(id, id.yx * .173 + vec2(.618, .377))));
}
void main() {
  float t = 1. - min(vState.x, 1.), holes = vState.y, isHit = vState.z;
  float chord = length(vPlace.xyz), angle = chord * (1. + min(chord * chord, 4.) * .06);
  float wave = bell((angle - t * 1.5) * 7.5) * (1. - t * .6) * isHit, spot = bell(angle * 3.) * (1. - t) * isHit;
  float near = isHit / (1. + angle * (1.35 + angle * 1.6)), edge = vPlace.w * vPlace.w * (.10 + .55 * near);
#if DETAIL < 300
  vec3 c = vLight * (wave * .6 + spot * .6 + edge);
  float kept = 1. - min(holes, 1.);
#else
  vec2 cell = hexagon(vPlace.xy * (angle * vState.w / max(length(vPlace.xy), 1e-4)));
  float line = smoothstep(.075, .02, cell.x), fill = (.1 + .9 * cell.y) * (.35 + .65 * smoothstep(.02, .30, cell.x));
  float lines = wave * 1.9 + bell((angle - t * .75) * 9.) * .45 * isHit + spot * 1.2 + near * .025 + .006 + min(holes * 4., .4);
  vec3 c = vLight * (line * lines + fill * (wave * .95 + spot * .6) + edge) + spot * line * .9;
  float kept = step(holes, cell.y);
#endif
  c = min(c + bell(angle * 6.5) * (1. - t) * isHit, .8);  // what lies behind is still to be seen
  o = vec4(c * (kept * min(vState.x * 3., 1.)), 1.);
}
