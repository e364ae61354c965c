// "alien" for the distance, where triangles are smaller than the pixels that they cost.
#define SIMPLE
#include "alien"
