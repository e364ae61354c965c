/*
 * Pushes one set of button settings onto the parent object and onto the first text found directly
 * below it. UpdateInEditor sets the button's material, size and slicing first, then hands the text
 * to UpdateLabel, which ends with UpdateShadow. Helper components for slices, text area and shadow
 * are added where they are wanted and not there yet. Without a parent nothing happens.
 */
#include "ui/layout/spare/MUI_button_creator.h"

#include "graphics/Text3D.h"
#include "ui/layout/spare/MUI_setup_SliceSides.h"
#include "ui/text/MUI_CreateTextShadow.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/text/MUI_setup_TextScale.h"

namespace game {

BEHAVIOUR_TABLE(MUI_button_creator) {}

Text3D* MUI_button_creator::GetChildTextMesh(const SceneObject& go) {
  // Looks at direct children only; a text deeper down is not found, and of several the first one
  // counts.
  for (const SceneObject* const child : go.Children())
    if (Text3D* const text = child->Get<Text3D>()) return text;
  return nullptr;
}

void MUI_button_creator::UpdateInEditor() {
  SceneObject* const button = Object().Parent();
  if (!button) return;
  Renderer* const renderer = button->Get<Renderer>();
  if (renderer && buttonMaterial) renderer->SetMaterial(buttonMaterial);
  Vec3 scale = button->Place().LocalScale();
  for (const int axis : {0, 1})
    if (buttonSize[axis] != 0) scale[axis] = buttonSize[axis];
  button->Place().SetLocalScale(scale);
  // Comes after the new scale is set, because Calculate derives the caps from the scale the button
  // has at that moment.
  if (buttonSliceSidesMargin != 0) {
    auto& slices = button->GetOrAdd<MUI_setup_SliceSides>();
    slices.margin = buttonSliceSidesMargin;
    slices.Calculate();
  }
  if (Text3D* const label = GetChildTextMesh(*button)) UpdateLabel(*label);
}

void MUI_button_creator::UpdateLabel(Text3D& label) const {
  SceneObject& object = label.Object();
  object.Place().SetLocalPosition({textPosX, textPosY, object.Place().LocalPosition().z});
  if (textCharacterSize != 0) label.format.characterSize = textCharacterSize;
  if (textFontSize != 0) label.format.fontSize = float(textFontSize);
  // From here on the values are written even at their defaults, unlike the sizes above, where zero
  // means keep.
  label.format.anchor = textAnchor;
  label.format.alignment = textAlignment;
  label.format.style = textFontStyle;
  label.format.color = textColor;
  if (textAreaW != 0) object.GetOrAdd<MUI_setup_TextArea>().W = textAreaW;
  if (textAreaH != 0) object.GetOrAdd<MUI_setup_TextArea>().H = textAreaH;
  if (auto* const scale = object.Get<MUI_setup_TextScale>()) scale->Calculate();
  UpdateShadow(object);
}

void MUI_button_creator::UpdateShadow(SceneObject& label) const {
  if (!textAddShadow) {
    if (auto* const shadow = label.Get<MUI_CreateTextShadow>()) SceneObject::DestroyNow(shadow);
    return;
  }
  auto& shadow = label.GetOrAdd<MUI_CreateTextShadow>();
  shadow.shadowColor = textShadowColor;
  shadow.shadowOffset = textShadowOffset;
}

}  // namespace game
