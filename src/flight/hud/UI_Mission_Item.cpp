/*
 * Finds the renderer and text on its object, either of which may be missing, then registers itself
 * with UI_Mission.
 */
#include "flight/hud/UI_Mission_Item.h"

#include "flight/hud/UI_Mission.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(UI_Mission_Item) {
  table.Fields<&UI_Mission_Item::type>();
}

void UI_Mission_Item::OnCreate() {
  renderer = Object().Get<Renderer>();
  textMesh = Object().Get<Text3D>();
  UI_Mission::Register(*this);
}

}  // namespace game
