// The rings of a planet in the sky of a place, on a square in the planet's plane and radii. They are pressed to the
// share uOpen of their height, and their upper half lies behind the planet.
#blend premultiplied
#cull none
#queue 1991
uniform vec4 _Color; // = 1 1 1 1
uniform float uOpen; // = 0.2
uniform sampler2D uLandGrain; // = white

#vertex
in vec3 position;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vU;
void main() {
  vU = position.xy;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position.x, position.y * uOpen, 0., 1.);
}

#fragment
in vec2 vU;
out vec4 o;
void main() {
  float u = (length(vU) - 1.32) / (2.25 - 1.32), behind = step(0., vU.y) * step(length(vU * vec2(1., uOpen)), 1.);
  float dense = smoothstep(0., .08, u) * smoothstep(1., .92, u) * smoothstep(.01, .07, abs(u - .62));
  o = vec4(_Color.rgb, 1.) * dense * (.45 + texture(uLandGrain, vec2(u * .4, .3)).r) * .9 * (1. - behind);
}
