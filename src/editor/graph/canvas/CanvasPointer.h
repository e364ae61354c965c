// The pad's finger on the canvas. To the screen's selection it is one control, below the bar. Directions let it jump
// from node to cap to a group's handle, and it works them by pressing the mouse where it stands, so that no gesture
// needs code of its own: OK taps, one button picks up what lies there, another takes a node by its rim, and OK lets go.
#pragma once

#include "ui/builders/Area.h"

namespace game {

class CanvasView;
class ControllerSelectionWindow;
class LogicEditorNode;

class CanvasPointer : public Behaviour {
  BEHAVIOUR(CanvasPointer, Behaviour)

 public:
  // `foot` is for the signs that tell the buttons.
  static CanvasPointer& Create(const Area& foot, CanvasView& view);

  Vec2 OnCanvas() const { return Vec2(Place().LocalPosition()); }

  void OnFrame() override;
  void OnDisable() override;

 private:
  enum class Grip { none, thing, edge };
  struct Target {
    Vec2 place, size;  // in units of the canvas
  };

  void BuildSigns(const Area& foot);
  bool IsSelected() const;
  SceneObject* Lead(SceneObject& selected, Vec2 direction);
  std::vector<Target> Targets() const;
  std::optional<Target> NextTarget(Vec2 direction) const;
  void StandOn(const Target& target);
  void Enter();
  void FollowEditor();
  void FollowCameraStick();
  void TakeButtons();
  void ShowSigns();

  void PutMouseAt(Vec2 place) const;
  void Confirm();
  void Cancel();
  void Grab(Grip what, Vec2 place);
  void LetGo();

  Ref<CanvasView> view;
  Ref<ControllerSelectionWindow> window;
  Ref<SceneObject> backKey, entrySigns, idleSigns, gripSigns;
  Ref<LogicEditorNode> followedNode;
  bool wasPicking = false;
  float framedAtZoom = 0;
  Grip grip = Grip::none;
  Target grabbed{};
  int framesHeld = 0;
};

}  // namespace game
