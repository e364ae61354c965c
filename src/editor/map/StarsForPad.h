// Lets a pad choose a star of the editor's galaxy. That is seen by a camera of its own, so each star gets a control on
// the screen, which keeps lying over it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LevelEditorManager;

class StarsForPad : public Behaviour {
  BEHAVIOUR(StarsForPad, Behaviour)

 public:
  // When the galaxy has just been opened, in place of the star system that was shown. "": on the way back.
  void StartOn(const std::string& systemId) { startId = systemId; }

  void OnEnable() override;
  void OnDisable() override;
  void OnLateFrame() override;

 private:
  struct Mark {
    Ref<SceneObject> control, star;
  };

  void BuildMarks();
  void KeepInSight(const Mark& mark) const;

  std::vector<Mark> marks;
  Ref<SceneObject> lastSelected;
  std::optional<std::string> startId;  // until the pad is used
};

}  // namespace game
