// Value noise, its layers and ridges: the same on every machine, as it counts in whole numbers.
float h3(ivec3 p) {
  uint n = uint(p.x) * 798694733u ^ uint(p.y) * 1821285621u ^ uint(p.z) * 458671337u;
  n = (n ^ (n >> 15)) * 1249646035u;
  n ^= n >> 13;
  n *= 2246822507u;
  n ^= n >> 16;
  return float(n & 0xffffffu) / 16777215.;
}
float vn(vec3 p) {
  ivec3 i = ivec3(floor(p));
  vec3 f = fract(p);
  f = f * f * f * (f * (f * 6. - 15.) + 10.);
  const ivec2 e = ivec2(0, 1);
  return mix(mix(mix(h3(i), h3(i + e.yxx), f.x), mix(h3(i + e.xyx), h3(i + e.yyx), f.x), f.y),
             mix(mix(h3(i + e.xxy), h3(i + e.yxy), f.x), mix(h3(i + e.xyy), h3(i + e.yyy), f.x), f.y), f.z);
}
const mat3 RT = mat3(.00, .80, .60, -.80, .36, -.48, -.60, -.48, .64);
float fbm(vec3 p, int n) {
  float s = 0., a = .5, w = 0.;
  for (int i = 0; i < n; i++) {
    s += a * vn(p);
    w += a;
    p = RT * p * 2.03 + vec3(17.3, 9.1, 4.7);
    a *= .5;
  }
  return s / w;
}
float ridge(vec3 p, int n) {
  float s = 0., a = .5, w = 0.;
  for (int i = 0; i < n; i++) {
    float v = 1. - abs(vn(p) * 2. - 1.);
    s += a * v * v;
    w += a;
    p = RT * p * 2.07 + vec3(5.3, 19.1, 7.7);
    a *= .5;
  }
  return s / w;
}
