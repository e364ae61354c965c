// The one tone curve in which all lit colours end: linear light to the screen. Two roots stand in for the power of
// 1 / 2.2, which they meet within a step of 255 at a fraction of its cost.
vec3 tone(vec3 c) {
  vec3 root = sqrt(clamp(c * (2.51 * c + .03) / (c * (2.43 * c + .59) + .14), 0., 1.)), second = sqrt(root);
  return mix(root, second, .06 + .13 * second);
}
// The way back, for colours as people write them.
vec3 linear(vec3 c) { return pow(c, vec3(2.2)); }
