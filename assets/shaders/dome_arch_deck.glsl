// A sky with rings or polar light over the clouds of a giant.
#define ARCH
#define DECK
#include "dome"
