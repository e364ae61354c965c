// Puts things on a screen. Both do nothing when what they are given is missing or gone.
#pragma once

#include "ui/common/Common.h"

namespace game {

// Sets a text, and lets what wraps, fits or shadows it follow.
void Write(const Ref<Text3D>& text, std::string value);
void Show(const Ref<SceneObject>& object, bool isShown);

}  // namespace game
