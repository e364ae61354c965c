// Icons: the white ones are in _MainTex, those with colours in _Coloured, and their places there begin at 1.
#define ICONS
uniform sampler2D _Coloured; // = clear
#include "ui"
