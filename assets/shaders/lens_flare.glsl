// Reflections of the sun in the lens. The object stands toward the sun; the alpha of a corner's colour moves its shape
// from there (0) through the middle of the picture to the other side (1). The cell of uv names the shape: a soft spot
// and a ring below, a glow and a hexagon above.
#blend add
#depth off
#cull none
#queue 3900
uniform vec4 _FlareDir; // = 0 0 0 0
uniform float _FlareMul; // = 0

#vertex
in vec3 position;
in vec4 color;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vC;
out vec3 vLight;
flat out vec2 vCell;
void main() {
  vC = sign(position.xy);
  vCell = step(.25, uv - (vC + 1.) * .25);
  float inPicture = 1. - smoothstep(.55, .8, length(_FlareDir.xy));
  vLight = color.rgb * _FlareMul * inPicture;
  vec4 sun = viewMatrix * modelMatrix * vec4(0., 0., 0., 1.);
  bool isSeen = sun.z > 0. && _FlareMul * inPicture > .02;
  sun.xy = sun.xy * (1. - 2. * color.a) + (isSeen ? position.xy : vec2(0.));
  gl_Position = projectionMatrix * sun;
}

#fragment
in vec2 vC;
in vec3 vLight;
flat in vec2 vCell;
out vec4 o;
void main() {
  float r = length(vC), rest = max(0., 1. - r), c;
  if (vCell.x < .5) {
    c = rest * rest * (vCell.y < .5 ? rest : 1.);
  } else if (vCell.y < .5) {
    c = (1. - smoothstep(.9, 1., r)) * smoothstep(.6, .98, r) * .5;
  } else {
    vec2 q = abs(vC);
    c = (1. - smoothstep(.76, .86, max(q.x * .866 + q.y * .5, q.y))) * .25;
  }
  o = vec4(vLight * c, 1.);
}
