// The line of an account screen that says how a request goes, or what is wrong with the input.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_InfoMessage : public Behaviour {
  BEHAVIOUR(CloudSave_InfoMessage, Behaviour)

 public:
  void ShowText(const std::string& message, bool warning);  // an empty one hides the line
  const std::string& GetText() const { return shown; }
  bool IsWarning() const { return isWarning; }

  Ref<Text3D> text;
  Color textColorInfo, textColorWarning{0.8f, 0, 0, 1};
  Ref<SceneObject> warningIcon, infoIcon;

 private:
  std::string shown;  // before it was wrapped
  bool isWarning = false;
};

}  // namespace game
