// Third picture of a planet: how its slopes bend the ball's normals (128 = not at all), where it mirrors, its clouds.
#cull none
#depth off
uniform sampler2D uRelief; // = black
uniform vec4 uLand; // = 1.5 0.535 0.22 1.5
uniform vec4 uCap; // = 0.86 0 0.1 1
uniform vec4 uGas; // = 0 0 0 0
#include "planet_ball"

#fragment
out vec4 o;
float height(ivec2 at) {
  vec2 code = texelFetch(uRelief, at, 0).rg;
  return (code.x + code.y / 255.) * 2. - .5;
}
float ground(ivec2 at) { return max(height(at), uLand.y); }
void main() {
  if (length(vU) > 1.02) discard;
  ivec2 at = ivec2(gl_FragCoord.xy);
  vec3 N = ball();
  float level = height(at) - uLand.y, pixel = fwidth(level) * .7 + 1e-4;
  float wide = dFdx(vU.x) * 2.;
  vec3 slope = vec3(ground(at + ivec2(1, 0)) - ground(at - ivec2(1, 0)),
                    ground(at + ivec2(0, 1)) - ground(at - ivec2(0, 1)), 0.) / wide;
  slope -= N * dot(slope, N);
  vec3 n = normalize(N - slope * uCap.z);
  vec2 bend = uGas.w > .5 || length(vU) > .995 ? vec2(0.) : n.xy - N.xy;
  float sea = uGas.w < .5 ? 1. - smoothstep(-pixel, pixel, level) : 0.;
  o = vec4((bend * 127. + 128.) / 255., sea, texelFetch(uRelief, at, 0).b);
}
