// A ring that fills with the clock from its top: damage, shields, heat.
#include "control"
uniform float _Progress, _Progress2; // = 0
uniform vec4 _Color2; // = 1 0.6 0.23 1
uniform vec4 _ColorBkg; // = 0 0 0 0
uniform float _Width; // = 0.09

void main() {
  if (Clipped(vPlace)) discard;
  float pixel = PixelSize();
  float radius = length(vSpot);
  float inside = min(vHalf.y - radius, radius - vHalf.y + _Width);
  float along = fract(atan(vSpot.x, vSpot.y) / 6.28318530718 + 1.);
  float soft = pixel / max(radius * 6.28318530718, 1e-4);
  vec4 c = vec4(_ColorBkg.rgb, 1.) * _ColorBkg.a;
  c = Over(c, _Color2, Cover(_Progress + _Progress2 - along, soft) * step(1e-4, _Progress2));
  c = Over(c, _Color, Cover(_Progress - along, soft) * step(1e-4, _Progress));
  o = Shown(c, Cover(inside, pixel));
}
