// Lets a pad choose a star of the editor's galaxy. That is seen by a camera of its own, so each star gets a control on
// the screen, which keeps lying over it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LevelEditorManager;

class StarsForPad : public Behaviour {
  BEHAVIOUR(StarsForPad, Behaviour)

 public:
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
  bool isFresh = false;  // the galaxy has just been opened
};

}  // namespace game
