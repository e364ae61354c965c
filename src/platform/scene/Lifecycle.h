// Brings trees of objects to life and takes them down: runs the creation, switching and destruction hooks in the
// order that all components rely on. Only the scene folder uses this.
#pragma once

#include <vector>

#include "scene/SceneObject.h"

namespace engine {

class Lifecycle {
 public:
  // After a change of own flags or parents: switches the tree on or off where that changes what it is in the hierarchy.
  static void Refresh(SceneObject& top);
  static void Attached(Component& component);
  static void EnabledChanged(Component& component);

  static void DestroyLater(SceneObject& object);
  static void DestroyLater(Component& component);
  static void DestroyAt(SceneObject& object, double gameTime);
  static void DestroyNow(SceneObject& object);
  static void DestroyNow(Component& component);
  static void StandStill(SceneObject& top);  // it is part of a dying tree: no more steps
  static void GoOn(SceneObject& top);        // it was moved out of one
  static void DestroyMarked();               // at the end of the frame
  static void FreeMemory();                  // of what is gone; only when none of its code can be running

  // While a scene is taken down, what is made or switched on in it gets no hooks.
  static void TakeDown(SceneObject& holder);
  static bool IsTakingDown() { return takenDown_ != nullptr; }

 private:
  static void SwitchOn(SceneObject& top);
  template <class Tree>
  static void BringToLife(const Tree& tree);
  static void SwitchOff(SceneObject& top);
  static void SwitchOn(Component& component);
  static void SwitchOff(Component& component);
  static void Create(Component& component);
  static void RunDestroyHooks(SceneObject& top);
  static void Bury(SceneObject& top);
  static void Bury(Component& component);

  static inline SceneObject* takenDown_ = nullptr;
};

}  // namespace engine
