// OpenGL for the files below graphics/ that draw; no other code includes it.
#pragma once

#include <GLES3/gl3.h>
