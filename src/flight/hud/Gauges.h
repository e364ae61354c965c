// The bars and rings of the flight's display. Each has a material of its own, which `kProgress` fills from 0 to 1.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class Gauges {
 public:
  static inline const Name kProgress{"_progress"};

  static MeshRenderer& Bar(const Area& area, Tone tone, int steps = 0);
  static MeshRenderer& LossBar(const Area& area, Tone tone, int steps = 0);  // full at 0, empty at 1
  static MeshRenderer& Ring(const Area& area, Tone tone, float track = 0);   // `track`: the opacity of its empty part
  static MeshRenderer& HeatRing(const Area& area);
  static MeshRenderer& Power(const Area& area, Tone tone);  // four levels: see EnergyConfig
  static MeshRenderer& Shape(const Area& area, std::string_view shader, Color colour);
};

}  // namespace game
