/*
 * Enters a row's two texts and its tick in the field table.
 */
#include "ui/controls/MUI_ComboBoxItem.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ComboBoxItem) {
  table.Fields<&MUI_ComboBoxItem::text, &MUI_ComboBoxItem::textLabel, &MUI_ComboBoxItem::checkIcon>();
}

}  // namespace game
