// A sky over the clouds of a giant.
#define DECK
#include "dome"
