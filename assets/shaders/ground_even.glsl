// The shore of a land without small marks.
#define EVEN
#include "ground"
