// A small window with a help text, laid over a panel of the editor.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class MUI_setup_LineBreak;
class MUI_setup_TextArea;

class SimpleNodeHelper : public Window {
  BEHAVIOUR(SimpleNodeHelper, Window)

 public:
  // The node that is selected in the logic graph, and what it is for. The graph editor sets this.
  struct Node {
    Ref<engine::Tracked> node;
    std::string description;
  };
  static inline std::function<Node()> GetCurrentNode;

  static SimpleNodeHelper& Create(const std::string& helpText, SceneObject& bkg);
  void UpdateDescription(const std::string& helpText);  // a translation key; empty: the selected node's description

  Ref<Text3D> tm;
  Ref<MUI_setup_LineBreak> lineBreak;
  Ref<MUI_setup_TextArea> area;
  Ref<SceneObject> background;
};

}  // namespace game
