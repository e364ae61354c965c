// The steps of a frame for all behaviours: who takes part in which, and in which order (class order, kept objects
// first, then by creation; the same in every run).
#pragma once

#include <cstdint>

namespace engine {

class Component;

class SceneLoop {
 public:
  static void PhysicsStep();
  static void Starts();  // OnStart of all that is due, until nothing is due
  static void FrameStep();
  static void LateStep();
  // Destroys what was marked, frees what is gone.
  static void Clean();

  // Notices to every active behaviour.
  static void TellFocus(bool gained);
  static void TellBackground(bool into);
  static void TellQuit();

 private:
  friend class Lifecycle;
  friend class SceneObject;
  static void Enlist(Component& component);
  static void ForgetIdle();
  static void OrderChanged();  // objects were marked as kept
};

}  // namespace engine
