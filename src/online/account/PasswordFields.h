// The password fields of one screen with their "Show" boxes: one box shows or masks them all.
#pragma once

#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

struct PasswordFields {
  void ShowInClear(bool on) const;
  void Clear() const;  // and the boxes tell again whether the fields are masked

  std::vector<Ref<MUI_InputText>> fields;
  std::vector<Ref<CloudSave_Checkbox>> toggles;
};

}  // namespace game
