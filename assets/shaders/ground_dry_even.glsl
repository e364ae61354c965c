// Land away from the sea, without small marks.
#define DRY
#define EVEN
#include "ground"
