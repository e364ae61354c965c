#include "ui/common/MUI_Init.h"

#include "core/services/MUI_data.h"

namespace game {

BEHAVIOUR_TABLE(MUI_Init) {}

void MUI_Init::OnCreate() {
  if (MUI_data::CanLoad()) {
    MUI_data::Load();
    return;
  }
  MUI_data::InitDefaults();
  // Comes after the defaults, so that the operation finds them set and can change them.
  SendCall();
}

void MUI_Init::OnPutAway() {
  MUI_data::Save();
}

}  // namespace game
