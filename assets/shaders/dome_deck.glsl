// The clouds of a giant, below its sky.
#define DECK
#include "dome"
