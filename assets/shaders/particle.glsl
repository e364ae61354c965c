// Sprites of particle systems: a soft disc or a picture, tinted by each particle.
#blend premultiplied
#cull none
#batch
#include "particle_sprite"
