/*
 * Adds bold type and the theme's main text colour to the active look, and normal type with the
 * second colour otherwise.
 */
#include "ui/elements/Tab.h"

#include "graphics/Text3D.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(Tab) {}

void Tab::SetItemState(bool activeState) {
  // Comes first, since its Init fills texts.
  RadioItem::SetItemState(activeState);
  const Theme::Colours& colours = Theme::Get().colours;
  for (const Ref<Text3D>& text : texts) {
    if (!text) continue;
    text->format.style = activeState ? engine::FontStyle::bold : engine::FontStyle::normal;
    text->SetColor(activeState ? colours.text : colours.secondText);
    text->Object().Send(UiMessage::Calculate);
  }
}

}  // namespace game
