// A sky with rings or polar light.
#define ARCH
#include "dome"
