// Overrules the pad's search on a control: where a direction leads from it, and where it must never lead.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ControllerLinks : public Behaviour {
  BEHAVIOUR(ControllerLinks, Behaviour)

 public:
  SceneObject* Towards(Vec2 direction) const;  // a diagonal counts as up or down

  Ref<SceneObject> left, right, top, bottom;
};

class ControllerNextSelection : public ControllerLinks {
  BEHAVIOUR(ControllerNextSelection, ControllerLinks)
};

class ControllerNextBlockedSelection : public ControllerLinks {
  BEHAVIOUR(ControllerNextBlockedSelection, ControllerLinks)
};

}  // namespace game
