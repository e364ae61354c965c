// A line between two nodes, with smooth sides.
#include "graph_flat"

void main() {
  o = vec4(vColor.rgb, 1.) * Cover(.3 - abs(vSpot.y - .5), PixelSize());
}
