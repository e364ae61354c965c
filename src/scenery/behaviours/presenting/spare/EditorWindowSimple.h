// A mark for plain windows of the editor. It does nothing.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class EditorWindowSimple : public engine::Behaviour {
  BEHAVIOUR(EditorWindowSimple, Behaviour)
};

}  // namespace game
