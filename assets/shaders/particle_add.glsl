// Glowing particles.
#blend add
#cull none
#batch
#include "particle_sprite"
