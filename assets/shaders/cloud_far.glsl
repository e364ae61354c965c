// The clouds along the horizon.
#define DISTANT
#include "cloud"
#queue 2470
