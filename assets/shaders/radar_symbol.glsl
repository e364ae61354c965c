// A symbol of the radar, drawn above its hull: an icon of radar_sheet, and below a near one the bars of hit points and
// shield. A dark rim keeps it readable before a bright sky.
#blend premultiplied
#depth off
#cull none
#queue 3500
uniform sampler2D _MainTex; // = black

#vertex
in vec2 uv;
#include "instance"
each vec4 _Color; // = 1 1 1 1
each float _HP; // = 1
each float _SH; // = 0
each vec4 _MainTex_ST;
out vec4 vUV;  // on the sheet, and in the icon's units
flat out vec4 vColor;
flat out vec2 vBars;
void main() {
  // The square shrinks to what is drawn on it.
  vec2 p = _MainTex_ST.w > .25 ? mix(vec2(-15., -22.5), vec2(15., 14.), uv) : (uv - .5) * 26.;
  vUV = vec4((p / vec2(30., 60.) + .5) * vec2(.25, .5) + _MainTex_ST.zw, p);
  vec3 bright = _Color.rgb / max(max(_Color.r, _Color.g), .7);
  vColor = vec4(mix(bright, vec3(1.), .24), min(_Color.a * 1.6, 1.));
  vBars = clamp(vec2(_HP, _SH), 0., 1.);
  float unit = _MainTex_ST.z > .7 ? .012 : .0165;  // turrets stand close together, so diamonds are smaller
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(p * unit + vec2(0., .56), 0., 1.);
}

#fragment
in vec4 vUV;
flat in vec4 vColor;
flat in vec2 vBars;
out vec4 o;
const vec3 kRim = vec3(.016, .027, .047), kShield = vec3(.31, .82, .91);
float inside(vec2 p, vec2 reach) { return clamp(min(reach.x - abs(p.x), reach.y - abs(p.y)) * 1.4 + .5, 0., 1.); }
void main() {
  vec2 t = texture(_MainTex, vUV.xy).rg;
  bool isShield = vUV.w < -17.5;
  float share = isShield ? vBars.y : vBars.x;
  vec2 p = vUV.zw + vec2(0., isShield ? 19.5 : 15.5);
  t.x += inside(p + vec2(13.5 * (1. - share), 0.), vec2(13.5 * share, 1.2));
  t.y += inside(p, vec2(14.5, 2.2)) * (isShield ? sign(share) : 1.);
  o = mix(vec4(kRim, 1.) * t.y * .7, vec4(isShield ? kShield : vColor.rgb, 1.), t.x) * vColor.a;
}
