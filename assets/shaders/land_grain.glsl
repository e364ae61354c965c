// Baked once for all places, 512 x 512: coarse noise, fine noise, the two slopes of waves.
#cull none
#depth off
#include "tiling"

#fragment
void main() {
  o = vec4(layers(vU, 6., 6, 1), layers(vU, 48., 3, 11), layers(vU * vec2(1., 2.), 20., 3, 21),
           layers(vU * vec2(1., 2.), 20., 3, 31));
}
