// Stars, four corners at one point each: red and green of the colour name the corner, blue is the size of the star,
// alpha its brightness. The cell of uv says what it looks like: the lower two have rays, upper right is a soft disc,
// upper left a dot.
#blend add
#cull none
#depth read
#queue 1001
uniform vec4 _cameraUp; // = 0 1 0 0
uniform vec4 _cameraRight; // = 1 0 0 0
uniform float _starsScale; // = 240

#vertex
in vec3 position;
in vec4 color;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vC;
out vec3 vLight;
flat out vec2 vCell;
void main() {
  vC = color.rg * 2. - 1.;
  vCell = step(.25, uv - color.rg * .5);
  float tint = fract(dot(position, vec3(.0137, .0291, .0173)));
  vec3 warm = mix(vec3(1., .80, .62), vec3(1.), smoothstep(0., .3, tint));
  vLight = mix(warm, vec3(.66, .80, 1.), smoothstep(.6, 1., tint)) * color.a;
  vec3 place = (modelMatrix * vec4(position, 1.)).xyz;
  place += (_cameraRight.xyz * vC.x + _cameraUp.xyz * vC.y) * color.b * _starsScale * .7;
  vec4 p = projectionMatrix * viewMatrix * vec4(place, 1.);
  gl_Position = vec4(p.xy, p.w * .99999, p.w);
}

#fragment
in vec2 vC;
in vec3 vLight;
flat in vec2 vCell;
out vec4 o;
void main() {
  float r = length(vC), rest = max(0., 1. - r), c;
  if (vCell.y < .5) {
    vec2 ray = exp(-abs(vC) * 42.) * rest * rest * rest;
    c = exp(-r * r * 60.) + .10 * exp(-r * r * 8.) * rest + (ray.x + ray.y) * .45;
  } else if (vCell.x > .5) {
    c = exp(-r * r * 14.) + .12 * rest;
  } else {
    c = smoothstep(1.3, .1, r);
  }
  o = vec4(vLight * c, 1.);
}
