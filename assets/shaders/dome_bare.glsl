// The sky over a body without air.
#define BARE
#include "dome"
