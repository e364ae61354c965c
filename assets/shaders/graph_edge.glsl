// A line between two nodes, with smooth sides. One that swerves has vValues: how far it does so in the middle and half
// its width, both in halves of the quad's width, and how far it does so for each unit of its length.
#include "graph_flat"

void main() {
  float inside = .3 - abs(vSpot.y - .5), pixel = PixelSize();
  if (vValues.y > 0.) {
    float swerve = 4. * vSpot.x * (1. - vSpot.x), slope = 4. * (1. - 2. * vSpot.x) * vValues.z;
    inside = .6 * vValues.y - abs(vSpot.y * 2. - 1. - swerve * vValues.x) * inversesqrt(1. + slope * slope);
    pixel *= 2.;
  }
  o = vec4(vColor.rgb, 1.) * Cover(inside, pixel);
}
