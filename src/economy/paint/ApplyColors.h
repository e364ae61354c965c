// Shows the paint of a player's ship. It sits on the renderer of the hull, one to a ship, and paints the guns, the
// decals and the model for the distance as well. A colour's alpha is its gloss.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class PlaneBody;

class ApplyColors : public Behaviour {
  BEHAVIOUR(ApplyColors, Behaviour)

 public:
  static constexpr int kColors = 3;

  void InitData();
  void ApplyMyColors();
  void Apply();
  Color GetMaterialColor(int i) const;

  void OnStart() override { Run(ApplyAtStart()); }
  void OnLateFrame() override;

  int materialIndex = 0;
  Ref<PlaneBody> pb;
  std::vector<Color> colors;  // for a ship without paint of its own; none: those of its materials

 private:
  Routine ApplyAtStart();
  void Paint(const std::vector<Color>& paints);

  PlayerShipPtr pp;
  Ref<Renderer> rend;
};

}  // namespace game
