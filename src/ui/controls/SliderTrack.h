// How a knob moves along a slider's track, which is one unit long in the slider's own space.
#pragma once

#include <algorithm>

namespace game {

struct SliderTrack {
  float margin = 0.2f;  // the knob's part of the track

  float PlaceOf(float value) const { return margin / 2 - 0.5f + value * (1 - margin); }
  float ValueAt(float place) const { return std::clamp((place + 0.5f - margin / 2) / (1 - margin), 0.0f, 1.0f); }
};

}  // namespace game
