/*
 * Lets an author choose the parts of a character's face and type a name, from which the id is
 * made. Create or Draw sets the character, and SetNameFromID fills the name field. The steppers
 * change that character directly, while the typed name stays in the field until Confirm checks it,
 * adds a new character to the custom list and reports the changes. Cancel restores the face code
 * that Draw stored.
 */
#include "editor/dialogue/CreateCharacterWindow.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "quests/characters/DialogCharacterList.h"
#include "quests/characters/DialogCharacterMaterial.h"
#include "ui/builders/BuildParts.h"
#include "ui/common/Show.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

constexpr size_t kShortestSpeakerName = 4, kLongestSpeakerName = 24;

}  // namespace

BEHAVIOUR_TABLE(CreateCharacterWindow) {}

// "Ann Lee" becomes "#Ann_Lee". A typed "Ann_Lee" gives the same id, so Validate treats both as
// one name, and NameOfId turns either back into "Ann Lee".
std::string CreateCharacterWindow::GetFormatedId(const std::string& name) {
  return "#" + engine::ReplaceAll(name, " ", "_");
}

std::string CreateCharacterWindow::NameOfId(const std::string& id) {
  return id.empty() ? "" : engine::ReplaceAll(id.substr(1), "_", " ");
}

void CreateCharacterWindow::Furnish(const Area& screen) {
  Area area = Build::Window(screen, {10, 9.2f}, "Character", {this, &CreateCharacterWindow::Cancel});
  title = area.Object().Child("Character")->Get<Text3D>();
  Area right = area.Right(4.3f, 0.3f);
  const std::vector<Area> rows = area.Rows(int(steppers.size()), 0.08f);
  for (int i = 0; i < int(steppers.size()); ++i)
    steppers[size_t(i)] =
        EditorControls::Steps(rows[size_t(i)], fmt::format("tUI_Head_{}", i), EditorControls::Caption::atLeft,
                              {this, &CreateCharacterWindow::Prev, i}, {this, &CreateCharacterWindow::Next, i});

  input = Build::Field(right.Top(0.9f, 0.18f), "tUI_NameOfPerson");
  input->OnTextChanged.Add(this, &CreateCharacterWindow::NameTyped);
  input->onReturn = {this, &CreateCharacterWindow::Confirm};
  Build::MainButton(right.Bottom(1.2f, 0.18f), {.text = "tUI_Done", .icon = "window/check"},
                    {this, &CreateCharacterWindow::Confirm});
  ControllerSelectionWindow::StartOn(*input);
  portrait = parts::Finish(parts::Show(parts::Child(right, "Face", parts::kControlDepth),
                                       SlicedMesh::Frame(right.Size()), DialogCharacterMaterial::Create()));
  // The face already fills all of the remaining area, so the error line lies over its upper part.
  tmValidation = EditorControls::Error(right.Top(0.9f));
}

void CreateCharacterWindow::NameTyped(const std::string& text) {
  // A message about dropped signs stays for its full time while the author types on; other errors
  // go with the next change.
  if (!tmValidation.IsTelling()) tmValidation.Show("");  // it hides a part of the face, and was about another name
  std::string kept = text;  // without what the list of characters and the scripts are cut by
  // If nothing was erased, the field is left alone. This also ends the matter if SetText below
  // reports its own change to this method.
  if (std::erase_if(kept, [](char c) { return std::string_view("|@#<>").find(c) != std::string_view::npos; }) == 0)
    return;
  input->SetText(kept);
  tmValidation.TellDropped(*this, text, kept);
}

CreateCharacterWindow::CharacterPtr CreateCharacterWindow::Create(const std::string& id) {
  // The new character is not listed yet; Confirm does that, so cancelling leaves nothing behind in
  // the list. The title is written after Draw, which sets the one for an existing character.
  Draw(std::make_shared<DialogCharacter>(id));
  Write(title, Trl::Get("tUI_NewCharacter"));
  return dc;
}

void CreateCharacterWindow::Draw(const CharacterPtr& character) {
  dc = character;
  // The steppers change the character itself and not a copy, so Cancel needs the code from before.
  codeBefore = dc->materialID;
  Write(title, Trl::Get("tUI_Character"));
  Repaint();
}

void CreateCharacterWindow::Repaint() {
  dc->FillMaterial(*portrait->GetMaterial());
  // Each step refreshes all steppers, because CanStep makes its trial from the whole code and not
  // from one letter.
  for (size_t i = 0; i < steppers.size(); ++i) {
    const char letter = dc->materialID[i];
    const std::string setKey = fmt::format("tUI_HeadSet_{}", letter);
    // Letters are shown as numbers counted from A, so 'C' appears as 3. The first stepper shows
    // the name of the set instead if there is a translation for it.
    steppers[i].Show(i == 0 && Trl::Has(setKey) ? Trl::Get(setKey) : std::to_string(letter - 'A' + 1),
                     CanStep(int(i), false), CanStep(int(i), true));
  }
}

bool CreateCharacterWindow::CanStep(int i, bool forward) const {
  // The step is tried on a temporary character with the same code, so dc stays as it is. If the
  // letter at i comes out unchanged, there is nothing further in that direction and the arrow is
  // disabled.
  DialogCharacter trial("", dc->materialID);
  forward ? trial.Next(i) : trial.Previous(i);
  if (i > 0) trial.LoadTexture(i - 1);
  return trial.materialID[size_t(i)] != dc->materialID[size_t(i)];
}

void CreateCharacterWindow::Next(int i) {
  dc->Next(i);
  Repaint();
}

void CreateCharacterWindow::Prev(int i) {
  dc->Previous(i);
  Repaint();
}

void CreateCharacterWindow::SetNameFromID(const std::string& id) {
  input->typesAtOnce = id.empty();
  input->SetText(NameOfId(id));
  // This also ends a running message about dropped signs, which NameTyped would leave in place.
  tmValidation.Show("");
}

std::string CreateCharacterWindow::TypedName() const {
  return std::string(engine::Trim(input->GetText()));
}

void CreateCharacterWindow::ShowError(const std::string& key) {
  tmValidation.Show(Trl::Get(key));
}

bool CreateCharacterWindow::Validate() {
  const size_t length = engine::CountCharacters(TypedName());
  // The lookup goes by id, as that is what must be unique. Finding dc itself is no conflict, so a
  // character can be confirmed under the name it already has. Both length limits are included: 4
  // and 24 characters pass, 3 and 25 do not.
  const CharacterPtr namesake = DialogCharacterList::Get(GetFormatedId(TypedName()));
  const char* const error = length < kShortestSpeakerName  ? "tNameTooShort"
                            : length > kLongestSpeakerName ? "tNameTooLong"
                            : namesake && namesake != dc   ? "tNameExists"
                                                           : nullptr;
  if (error) ShowError(error);
  return !error;
}

void CreateCharacterWindow::Confirm() {
  if (!dc || !Validate()) return;
  DialogCharacterList::List& own = DialogCharacterList::customCharacters;
  // The lookup uses the old id, before it is replaced below, so a character that is already listed
  // is not entered twice.
  if (!DialogCharacterList::Get(dc->id)) own.insert(own.begin(), dc);
  if (const std::string id = GetFormatedId(TypedName()); id != dc->id) {
    // The callback runs before the id is replaced, so it can read the old one from the character
    // and gets the new one beside it.
    onIdChanged(*dc, id);
    dc->id = id;
  }
  Object().SetActive(false);
  onModified(*dc);
}

void CreateCharacterWindow::Cancel() {
  // Only the face code has to be restored, since the typed name does not reach the character
  // before Confirm.
  if (dc) dc->materialID = codeBefore;
  Object().SetActive(false);
  onCancelled();
}

}  // namespace game
