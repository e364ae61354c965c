// Offers to keep the state that a test has reached, when the author comes back from it.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class LevelEditorTestingSaver : public Behaviour {
  BEHAVIOUR(LevelEditorTestingSaver, Behaviour)

 public:
  static void SaveLocationName();  // while the galaxy is still that of the test
  static std::string GetLocation();

  void Furnish(const Area& screen);
  void Show();
  void SaveTestSession();
  void Discard() { Object().SetActive(false); }

 private:
  Ref<Text3D> tmLocation, tmTime;
  Ref<MUI_InputText> input;
};

}  // namespace game
