// For shaders that bake a sheet of pictures, kSide by kSide from the lower left. Each has a margin, so that the smaller
// steps of the sheet do not mix neighbours.
const float kMargin = 1.06;
// The number of the picture at a place of the sheet, and the place in it, -1..1.
int pictureAt(vec2 uv, out vec2 p) {
  p = (fract(uv * kSide) * 2. - 1.) * kMargin;
  return int(floor(uv.x * kSide) + floor(uv.y * kSide) * kSide);
}
// The way back: where on the sheet a place of a picture, 0..1, lies.
vec2 onSheet(float picture, vec2 uv) {
  float row = floor((picture + .5) / kSide);
  return (vec2(picture - row * kSide, row) + .5 + (uv - .5) / kMargin) / kSide;
}
