// A route on a map, along a ribbon that repeats its texture once per width: dots, or with uArrows 1 arrows.
#blend premultiplied
#depth off
#cull none
#batch
uniform vec4 _Color; // = 1 1 1 1
uniform float uArrows; // = 0
uniform float uTime;

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main() {
  vU = uv;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vU;
out vec4 o;
void main() {
  float seen;
  if (uArrows > .5) {
    vec2 p = vec2(fract(vU.x * .8), abs(vU.y * 2. - 1.));
    float d = abs(p.x - .66 + p.y * .32);
    seen = 1. - smoothstep(.07, .07 + fwidth(vU.x) * 1.2, d);
    seen *= 1. - smoothstep(.86, .98, p.y);
  } else {
    vec2 p = vec2(fract(vU.x * .75) - .5, (vU.y - .5) * .75);
    float d = length(p * vec2(1.333, 1.333));
    seen = 1. - smoothstep(.24, .24 + fwidth(vU.y) * 1.5, d);
  }
  o = vec4(_Color.rgb, 1.) * _Color.a * seen;
}
