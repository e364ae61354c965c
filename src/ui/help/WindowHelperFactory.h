// Makes the frames and texts of help layers.
#pragma once

#include "ui/help/WindowHelperBox.h"
#include "ui/help/WindowHelperFrame.h"

namespace game {

class WindowHelperFactory {
 public:
  static WindowHelperFrame& CreateFrame(SceneObject& parent, const Collider& on);  // around that control
  static WindowHelperBox& CreateDescription(SceneObject& parent, const std::string& text);
  static const MaterialPtr& MaterialEnabled();   // of the highlighted frame
  static const MaterialPtr& MaterialDisabled();  // of the plain one
};

}  // namespace game
