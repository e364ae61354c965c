// OpenGL for the files of this folder that draw; no other code includes it.
#pragma once

#include <GLES3/gl3.h>
