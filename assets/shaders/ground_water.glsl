// Sea, lakes and lava.
#define WATER
#include "ground"
