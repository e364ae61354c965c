// The same with polar light.
#define ARCH
#define BARE
#include "dome"
