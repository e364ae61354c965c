/*
 * Hands its limit to the multi-line field on the same object and rewrites a counter whenever that
 * field reports a new text. The field does the limiting; here the characters are just counted.
 */
#include "ui/fields/spare/MUI_InputLimitText.h"

#include "base/Utf8.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "ui/fields/MUI_MultilineInputText.h"

namespace game {

BEHAVIOUR_TABLE(MUI_InputLimitText) {
  table.Fields<&MUI_InputLimitText::limit, &MUI_InputLimitText::tmLimit, &MUI_InputLimitText::shortText>();
}

void MUI_InputLimitText::OnCreate() {
  MUI_MultilineInputText* const input = Object().Get<MUI_MultilineInputText>();
  if (!input) return;
  input->textChanged.Add(this, &MUI_InputLimitText::TextChanged);
  input->LimitCharacters = limit;
}

void MUI_InputLimitText::TextChanged(const std::string& text) {
  if (!tmLimit) return;
  // Counts characters, not bytes: "żó" with a limit of 100 shows "2/100".
  const std::string used = std::to_string(engine::CountCharacters(text)), all = std::to_string(limit);
  tmLimit->text = shortText ? Trl::GetFormat("tTextCharactersLeft", used, all) : used + "/" + all;
}

}  // namespace game
