// The same, mixed with what is behind it.
#blend premultiplied
#cull none
#include "unlit"
