// One ship at a time, turning in front of a camera of its own. Its model is built when it is shown, and does nothing
// else: it neither flies nor fights.
#pragma once

#include "graphics/RenderTexture.h"
#include "ui/builders/Area.h"
#include "universe/ships/eShip.h"

namespace game {

class ShipPreview : public Behaviour {
  BEHAVIOUR(ShipPreview, Behaviour)

 public:
  static ShipPreview& Create(const Area& area);  // a square picture in its middle
  static void StripToModel(SceneObject& model);  // only its looks stay, and only previews see it

  void Show(eShip ship, int preset);  // the preset decides how a big ship is put together
  void Clear();

  void OnEnable() override;
  void OnDisable() override;

 private:
  void BuildStudio();

  Ref<SceneObject> studio, turntable, modelHolder;
};

}  // namespace game
