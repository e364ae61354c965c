// An objective as part of a scene, and the words for objectives and kinds of units.
#pragma once

#include <string>

#include "combat/squadrons/Task.h"
#include "scene/Behaviour.h"

namespace game {

class TaskTemplate : public engine::Behaviour {
  BEHAVIOUR(TaskTemplate, Behaviour)

 public:
  bool IsOffensive() const { return type == eTask::destroyEnemy; }
  std::string GetText() const { return GetTaskText(type, eType); }
  void UpdateName();  // of its object

  static std::string GetTaskText(eTask type, eqType eqType, bool showIgnore = false);
  static std::string GetEqTypeText(eqType eqType);
  static std::string GetTaskBriefing(eTask type, eqType eqType);  // the name of a briefing
  static int GetSymbol(eqType et);                                // 0 to 3

  eTask type = eTask::ignoreEnemy;
  eqType eType{};
  int num = 1;
  int waves = 1;
};

}  // namespace game
