// Moves what lies below a wrapped text down, and stretches its background, when the text grows past a border.
#pragma once

#include <optional>

#include "ui/common/Common.h"

namespace game {

class MUI_setup_LineBreak_Adjuster : public Behaviour {
  BEHAVIOUR(MUI_setup_LineBreak_Adjuster, Behaviour)

 public:
  void ContentsChanged() { contentsChanged = true; }
  void OnLateFrame() override;

  Ref<SceneObject> scaleBkg;
  float bottomBorder = 2;  // below the text's place, in the parent's units
  Ref<SceneObject> adjustBelow;
  bool contentsChanged = false;

 private:
  std::vector<SceneObject*> ObjectsBelow() const;
  void StretchBackground(float delta);

  std::optional<float> adjustedBottomBorder;  // replaces the border once the text has passed it
};

}  // namespace game
