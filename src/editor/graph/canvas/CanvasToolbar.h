// The bar above the canvas and the buttons in its corner.
#pragma once

#include "ui/builders/Area.h"

namespace game {

class CanvasView;
class LogicEditorManager;

class CanvasToolbar : public Behaviour {
  BEHAVIOUR(CanvasToolbar, Behaviour)

 public:
  // Gives the manager and its undo their buttons.
  void Furnish(const Area& screen, LogicEditorManager& manager, CanvasView& view);

  void OnLateFrame() override;

 private:
  void BuildBar(Area bar, LogicEditorManager& manager);
  void BuildAdding(Area& bar, bool isNarrow);
  void BuildCorner(Area corner, CanvasView& view);
  void ToggleMoveMode();

  Ref<Text3D> projectName;
  std::string shownName;  // in full: the label may have cut it
  Ref<SceneObject> notSaved, tip;
  Ref<SceneObject> moveAlone, moveChain;
};

}  // namespace game
