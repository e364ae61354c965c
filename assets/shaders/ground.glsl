// Terrain. color.r: a random value for each triangle. uC: wet sand, sand, meadow, forest floor, rock, high rock, road.
// uShadow: red = light, green = road, over the square uMap (x, z, width, length).
uniform vec3 uC[7]; // = 0.212 0.145 0.0781 0.7012 0.5295 0.2758 0.1332 0.194 0.0385 0.0415 0.0824 0.0179 0.1801 0.1361 0.1012 0.2716 0.2195 0.1835 0.2632 0.212 0.1636
uniform sampler2D uShadow; // = white
uniform vec4 uMap; // = -1400 -3000 3200 3200

#vertex
in vec3 position, normal;
in vec4 color;
uniform mat4 viewMatrix,projectionMatrix;
out vec3 vP;
flat out vec3 vN;
flat out float vT;
void main() {
  vP = position;
  vN = normal;
  vT = color.r;
  gl_Position = projectionMatrix * viewMatrix * vec4(position, 1.);
}

#fragment
#include "haze"
#include "noise"
in vec3 vP;
flat in vec3 vN;
flat in float vT;
out vec4 o;
void main() {
  float h = vP.y, n = fbm(vec3(vP.xz * .012, 1.), 4), g = fbm(vec3(vP.xz * .11, 4.), 3);
  float wet = smoothstep(2.2, .2, h + g * 1.4),
        sand = 1. - smoothstep(5., 9.,
                               h + (n - .5) * 9.);  // uC: wet sand, sand, meadow, forest floor, rock, high rock, road
  vec3 c = mix(uC[2], uC[3], smoothstep(.42, .58, n + (vT - .5) * .12));
  float st = smoothstep(.86, .70, vN.y + (g - .5) * .14);
  c = mix(c, uC[4], st);
  c = mix(c, uC[5], smoothstep(170., 260., h + n * 90.) * .8);
  c = mix(c, mix(uC[1], uC[0], wet), sand * (1. - st * .5));
  c *= .70 + .46 * vT + .34 * (g - .5);
  vec4 s = texture(uShadow, (vP.xz - uMap.xy) / uMap.zw);
  float in_ = step(0., (vP.x - uMap.x) / uMap.z) * step((vP.x - uMap.x) / uMap.z, 1.);
  float sh = mix(1., s.r, in_);
  c = mix(c, uC[6], s.g * in_ * .85);
  float d = max(dot(vN, uSun), 0.);
  vec3 l =
      c * (uSunCol * (d * 1.7 + .02) * mix(.22, 1., sh) + mix(uBottom, uTop, vN.y * .5 + .5) * 1.15 * mix(.7, 1., sh));
  o = vec4(tone(haze(l, vP)), 1.);
}
