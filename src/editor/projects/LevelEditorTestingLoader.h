// Starts a test of the open project: from its beginning, or from a state that the author kept of an earlier test.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class LevelEditorTestingLoader : public Window {
  BEHAVIOUR(LevelEditorTestingLoader, Window)

 public:
  static void StartTest();  // what every Test button does: saves the graph, then BeginTest
};

}  // namespace game
