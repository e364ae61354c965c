// An aid for building buttons: gives its parent and that one's label a bundle of settings in one call. What is zero or
// unset stays as it is.
#pragma once

#include "graphics/letters/TextLayout.h"
#include "ui/common/Common.h"

namespace game {

class MUI_button_creator : public Behaviour {
  BEHAVIOUR(MUI_button_creator, Behaviour)

 public:
  void UpdateInEditor();
  static Text3D* GetChildTextMesh(const SceneObject& go);

  MaterialPtr buttonMaterial;
  Vec2 buttonSize{0};
  float buttonSliceSidesMargin = 0;
  float textPosX = 0, textPosY = 0;
  float textCharacterSize = 0.1f;
  engine::TextAnchor textAnchor = engine::TextAnchor::middleCenter;
  engine::TextAlignment textAlignment = engine::TextAlignment::center;
  int textFontSize = 33;
  engine::FontStyle textFontStyle = engine::FontStyle::normal;  // the game has one font, in two styles
  Color textColor;
  float textAreaW = 0, textAreaH = 0;
  bool textAddShadow = false;
  Color textShadowColor{0.5f, 0.5f, 0.5f, 1};
  Vec3 textShadowOffset{0.03f, -0.03f, 0.1f};

 private:
  void UpdateLabel(Text3D& label) const;
  void UpdateShadow(SceneObject& label) const;
};

}  // namespace game
