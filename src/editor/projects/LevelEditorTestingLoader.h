// Starts a test of the open project: from its beginning, or from a state that the author kept of an earlier test.
#pragma once

#include "editor/projects/TestSnapshots.h"
#include "ui/builders/Build.h"
#include "ui/windows/Window.h"

namespace game {

class LevelEditorTestingLoader : public Window {
  BEHAVIOUR(LevelEditorTestingLoader, Window)

 public:
  static void StartTest();  // what every Test button does
  static bool HasStartPlace();

  void Furnish(const Area& screen);
  void BeginTest();  // asks where from, when there is a choice
  void BuildList();
  void Play();  // on from the campaign's save as it is
  void TestEmpty();
  void Select(int idx);
  void RemoveSave(int idx);

 private:
  void BuildRow(Area row, int idx);
  void PlayFrom(std::string save);  // "" from the beginning

  static inline Ref<LevelEditorTestingLoader> instance;
  Ref<MUI_ClippedScroll> scroll;
  std::vector<TestSnapshot> snapshots;  // while the window is open
};

}  // namespace game
