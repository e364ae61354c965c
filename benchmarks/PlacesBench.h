// How long surfaces take to build, and whether memory grows from place to place. This runs before there is a window:
// what a graphics card would bake takes the software renderer far longer than all that is measured here.
#pragma once

namespace bench {

bool ReportPlaces(bool timesCount);  // false when a limit is missed

}  // namespace bench
