/*
 * Makes a shadow by copying its own object and stripping the copy. One counter drives it: above 0
 * it waits, at 0 the shadow is made, and at -1 each frame carries a differing text over to it.
 * TextChanged removes the shadow and starts the wait again.
 */
#include "ui/text/MUI_CreateTextShadow.h"

#include "core/services/Translate.h"
#include "graphics/Text3D.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/text/MUI_setup_TextScale.h"

namespace game {

BEHAVIOUR_TABLE(MUI_CreateTextShadow) {
  table.Fields<&MUI_CreateTextShadow::shadowColor, &MUI_CreateTextShadow::shadowOffset>();
  table.Operation<&MUI_CreateTextShadow::TextChanged>(UiMessage::kTextChanged);
}

void MUI_CreateTextShadow::OnStart() {
  createShadowDelay = 3;  // the text is laid out by then
}

void MUI_CreateTextShadow::OnFrame() {
  // From 3, three frames count down and the fourth makes the shadow.
  if (createShadowDelay > 0) {
    --createShadowDelay;
  } else if (createShadowDelay == 0) {
    createShadowDelay = -1;
    CreateShadow();
  } else if (tmThis && tmShadow && tmThis->text != tmShadow->text) {
    tmShadow->text = tmThis->text;
  }
}

void MUI_CreateTextShadow::TextChanged() {
  SceneObject::DestroyNow(shadowObject.Get());
  createShadowDelay = 3;
}

void MUI_CreateTextShadow::CreateShadow() {
  // The old shadow goes first, or there would be two.
  SceneObject::DestroyNow(shadowObject.Get());
  SceneObject& shadow = SceneObject::CopyInactive(Object(), &Object());
  shadow.SetName("Shadow");
  // It shows what the text shows, and lays nothing out by itself.
  const auto remove = [&shadow]<class... Parts>() { (SceneObject::DestroyNow(shadow.Get<Parts>()), ...); };
  // Done while the copy is inactive; if it kept MUI_CreateTextShadow, it would make a shadow of
  // its own.
  remove.operator()<MUI_CreateTextShadow, MUI_setup_TextScale, MUI_setup_TextArea, MUI_setup_LineBreak, Translate>();
  shadowObject = shadow;
  tmThis = Object().Get<Text3D>();
  tmShadow = shadow.Get<Text3D>();
  if (tmShadow) {
    // The copy is a child, so the text's own scale and turn reach it already and must not apply
    // twice.
    shadow.Place().SetLocalScale(1);
    shadow.Place().SetLocalPosition(shadowOffset);
    shadow.Place().SetLocalTurn(engine::kNoTurn);
    tmShadow->SetColor(shadowColor);
  }
  shadow.SetActive(true);
}

}  // namespace game
