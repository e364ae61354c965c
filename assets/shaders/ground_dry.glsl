// Land away from the sea.
#define DRY
#include "ground"
