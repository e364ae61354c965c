// The same, as light that is added to what is behind it.
#blend add
#cull none
#include "unlit"
