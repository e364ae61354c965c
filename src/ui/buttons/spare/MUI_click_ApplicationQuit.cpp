/*
 * Click ends the game straight away; nothing is asked or stored here first.
 */
#include "ui/buttons/spare/MUI_click_ApplicationQuit.h"

#include "app/App.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_ApplicationQuit) {
  table.Operation<&MUI_click_ApplicationQuit::Click>("Click");
}

void MUI_click_ApplicationQuit::Click() {
  engine::App::Quit();
}

}  // namespace game
