// Stand-in: the campaign editor's graph of logic.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class LogicEditorManager : public engine::Behaviour {
  BEHAVIOUR(LogicEditorManager, Behaviour)

 public:
  // True while a campaign is edited, and not just tried out.
  static bool IsValid() { return bool(instance) && !isPlayTesting; }
  void OnCreate() override { instance = this; }

  static inline engine::Ref<LogicEditorManager> instance;
  static inline bool isPlayTesting = false;
};

}  // namespace game
