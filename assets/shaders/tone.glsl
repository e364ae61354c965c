// The one tone curve in which all lit colours end: linear light to the screen.
vec3 tone(vec3 c) {
  c = c * (2.51 * c + .03) / (c * (2.43 * c + .59) + .14);
  return pow(clamp(c, 0., 1.), vec3(1. / 2.2));
}
// The way back, for colours as people write them.
vec3 linear(vec3 c) { return pow(c, vec3(2.2)); }
