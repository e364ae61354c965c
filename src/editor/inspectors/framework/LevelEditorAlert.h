// The editor's one box for messages: why something cannot be done.
#pragma once

#include "editor/inspectors/framework/LevelEditorInspector.h"

namespace game {

class Area;

class LevelEditorAlert : public LevelEditorInspector {
  BEHAVIOUR(LevelEditorAlert, LevelEditorInspector)

 public:
  static void ShowMessage(const std::string& msg);  // as it stands: callers translate it

  void Furnish(const Area& room);
  using LevelEditorInspector::Show;
  void Show(Passed msg) override;  // a std::string

 private:
  static inline Ref<LevelEditorAlert> instance;
  Ref<Text3D> tm;
};

}  // namespace game
