// Walls in a dim light, which would hide large stains.
#define EVEN
#include "hull"
