// Makes a speaker of the author's own, or changes one: a name, and a face from seven layers.
#pragma once

#include <array>

#include "editor/EditorControls.h"
#include "quests/characters/DialogCharacter.h"

namespace game {

class CreateCharacterWindow : public Behaviour {
  BEHAVIOUR(CreateCharacterWindow, Behaviour)

 public:
  using CharacterPtr = std::shared_ptr<DialogCharacter>;

  static std::string GetFormatedId(const std::string& name);  // "Old Tobin" gives "#Old_Tobin"
  static std::string NameOfId(const std::string& id);

  void Furnish(const Area& screen);
  CharacterPtr Create(const std::string& id);
  void Draw(const CharacterPtr& character);
  void SetNameFromID(const std::string& id);
  void Next(int i);  // step a letter of the portrait's code
  void Prev(int i);
  bool Validate();
  void Confirm();
  void Cancel();  // the face is as it was
  void ShowError(const std::string& key);

  Callback<DialogCharacter&> onModified;
  Callback<DialogCharacter&, const std::string&> onIdChanged;  // while it still has the old one
  Callback<> onCancelled;

 private:
  void Repaint();
  bool CanStep(int i, bool forward) const;
  std::string TypedName() const;
  void NameTyped(const std::string& text);

  Ref<MeshRenderer> portrait;
  Ref<Text3D> title;
  Ref<MUI_InputText> input;
  ErrorLine tmValidation;
  std::array<Stepper, DialogCharacter::kLayers + 1> steppers;
  CharacterPtr dc;
  std::string codeBefore;
};

}  // namespace game
