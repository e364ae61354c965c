// A component with a life of its own: it starts, takes part in frames, runs routines and answers messages.
#pragma once

#include "scene/Component.h"
#include "scene/Routine.h"
#include "scene/SceneObject.h"

namespace engine {

class Collider;

class Behaviour : public Component {
 public:
  using Self = Behaviour;
  static const Kind& StaticKind();

  virtual void OnStart() {}  // once, before the first frame or late step, never inside the call that made it
  virtual void OnFrame() {}
  virtual void OnLateFrame() {}
  virtual void OnPhysicsStep() {}  // 50 times a second of game time
  virtual void OnTriggerEnter(Collider&) {}
  virtual void OnTriggerExit(Collider&) {}
  virtual void OnFocus(bool /*gained*/) {}
  virtual void OnBackground(bool /*into*/) {}
  // The game goes into the background, where a phone may end it without another word, or is closed: the last moment to
  // store what the player has changed.
  virtual void OnPutAway() {}
  virtual void OnQuit() {}

  // Runs the routine's first part now and the rest frame by frame. It ends for good when this is switched off.
  RoutineHandle Run(Routine routine);
};

}  // namespace engine
