// Two rows of portraits to choose a speaker from: the project's own characters, and the built-in ones.
#pragma once

#include "quests/characters/DialogCharacterList.h"
#include "ui/builders/Build.h"

namespace game {

class LE_LI_Dialog;

class SpeakerPicker : public Behaviour {
  BEHAVIOUR(SpeakerPicker, Behaviour)

 public:
  void Furnish(const Area& screen, const Ref<LE_LI_Dialog>& panel);
  void Show(const std::string& chosenId);

 private:
  void BuildCharacterList(MUI_ClippedScroll& row, const DialogCharacterList::List& characters,
                          const std::string& chosenId) const;

  Ref<LE_LI_Dialog> owner;
  Ref<MUI_click_Effect> newCharacter;
  Ref<MUI_ClippedScroll> customScroll, builtinScroll;
};

}  // namespace game
