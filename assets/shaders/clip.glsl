// The rectangle of the world in which a control is seen; scrolled lists set it.
uniform float _ClipMinX; // = -1e30
uniform float _ClipMaxX; // = 1e30
uniform float _ClipMinY; // = -1e30
uniform float _ClipMaxY; // = 1e30

bool Clipped(vec2 place) {
  return place.x < _ClipMinX || place.x > _ClipMaxX || place.y < _ClipMinY || place.y > _ClipMaxY;
}
