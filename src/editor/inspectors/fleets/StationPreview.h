// A station as the game will build it, in a picture in which the author turns it round.
#pragma once

#include "ui/builders/Area.h"

namespace game {

class EditorCameraRotator;
class LogicStation;

class StationPreview : public Behaviour {
  BEHAVIOUR(StationPreview, Behaviour)

 public:
  static StationPreview& Create(const Area& area);

  void Show(const LogicStation& station);
  void Hide();

  void OnDisable() override { Hide(); }

 private:
  void BuildStudio();
  Routine TakeModel();

  Vec2 size{1};
  Ref<SceneObject> studio;  // with the camera, the modules and at last the station
  Ref<EditorCameraRotator> rotator;
  engine::RoutineHandle taking;
};

}  // namespace game
