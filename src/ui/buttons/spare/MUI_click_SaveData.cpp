/*
 * Click calls the same MUI_data::Save that MUI_Init uses when the game is put away.
 */
#include "ui/buttons/spare/MUI_click_SaveData.h"

#include "core/services/MUI_data.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_SaveData) {
  table.Operation<&MUI_click_SaveData::Click>("Click");
}

void MUI_click_SaveData::Click() {
  MUI_data::Save();
}

}  // namespace game
