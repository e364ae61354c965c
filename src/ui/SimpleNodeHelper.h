// A small window with a help text, laid over a panel of the editor.
#pragma once

#include "ui/Window.h"

namespace game {

class MUI_setup_LineBreak;
class MUI_setup_TextArea;

class SimpleNodeHelper : public Window {
  BEHAVIOUR(SimpleNodeHelper, Window)

 public:
  static SimpleNodeHelper* Create(const std::string& helpText, SceneObject& bkg);
  void UpdateDescription(const std::string& helpText);

  Ref<Text3D> tm;
  Ref<MUI_setup_LineBreak> lineBreak;
  Ref<MUI_setup_TextArea> area;
  Ref<SceneObject> background;
};

}  // namespace game
