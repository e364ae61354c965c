// Makes the frames and texts of help layers from their templates.
#pragma once

#include "ui/WindowHelperBox.h"
#include "ui/WindowHelperFrame.h"

namespace game {

class WindowHelperFactory {
 public:
  static WindowHelperFrame* CreateFrame(SceneObject& parent, Collider& on);
  static WindowHelperBox* CreateDescription(SceneObject& parent, const std::string& text);
  static MaterialPtr MaterialEnabled();   // of the highlighted frame
  static MaterialPtr MaterialDisabled();  // of the plain one
};

}  // namespace game
