// Brings the map of the galaxy nearer or farther.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class MUI_Scroll;

class ZoomGalaxy : public Behaviour {
  BEHAVIOUR(ZoomGalaxy, Behaviour)

 public:
  void ZoomTo(const StarSystem& ss);
  void ShowAll();  // every star system, with room for its name
  void OnFrame() override;

  float min = 40;  // the neighbours are seen, too
  float max = 90;
  Ref<MUI_Scroll> scroll;  // its speed follows, so that the map stays under the finger
  Ref<SceneObject> signs;  // all below it keeps its size on the screen

 private:
  void MoveTo(float depth);
};

}  // namespace game
