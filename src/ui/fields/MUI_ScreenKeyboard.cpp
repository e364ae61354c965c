/*
 * Turns presses of named key objects into characters of one input line and copies that line into
 * the field being edited. Show loads the field's text into the line and only then remembers the
 * field as target; from there each change of the line comes back through OnTextChanged to
 * FillField. The target is either a single-line field or a multi-line box, and both are empty
 * while a text is being loaded or the keyboard is going away. Closing and cancelling both end by
 * switching the object off, and OnDisable then lets go of the targets and brings back what was
 * hidden.
 */
#include "ui/fields/MUI_ScreenKeyboard.h"

#include "base/Text.h"
#include "device/SystemKeyboard.h"
#include "flight/pad/ControllerInput.h"
#include "graphics/Text3D.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"

namespace game {
namespace {

constexpr std::string_view kLineBreak = "¶";  // in the one line that it shows

}  // namespace

BEHAVIOUR_TABLE(MUI_ScreenKeyboard) {
  table.Fields<&MUI_ScreenKeyboard::inputLabel, &MUI_ScreenKeyboard::inputText, &MUI_ScreenKeyboard::hideShowWindows,
               &MUI_ScreenKeyboard::errorMissingButtons>();
  table.Operation<&MUI_ScreenKeyboard::OnKeyPressed>("OnKeyPressed");
  table.Operation<&MUI_ScreenKeyboard::CloseKeyboard>("CloseKeyboard");
}

void MUI_ScreenKeyboard::OnStart() {
  Initialize();
}

void MUI_ScreenKeyboard::Initialize() {
  // OnStart and OnEnable both call this, so whichever comes first does the work; a second pass
  // would hook FillField up twice.
  if (std::exchange(initialized, true)) return;
  InitTextKeys();
  FillTextKeys();
  if (inputText) {
    inputText->SetIsInputOfScreenKeyboard(this);
    inputText->OnTextChanged.Add(this, [this](const std::string&) { FillField(); });
  } else {
    engine::Log::Error("inputText missing");
  }
}

// Each key's object is named after its character on the base page, so the place in baseKeys is
// also the place in textKeys. A key that isn't found leaves an empty slot, which FillTextKeys
// skips.
void MUI_ScreenKeyboard::InitTextKeys() {
  const auto find = [this](std::string_view name) {
    SceneObject* const key = FindObject(Object(), name);
    if (!key && errorMissingButtons) engine::Log::Error(fmt::format("Can't find key button for key {}", name));
    return key;
  };
  for (size_t i = 0; i < baseKeys.size(); ++i)
    if (const SceneObject* const key = find(baseKeys.substr(i, 1)))
      textKeys[i] = key->GetBelow<Text3D>(engine::Search::all);
  if (const SceneObject* const shift = find("SHIFT")) {
    // SHIFT carries both a caption and an icon: the child with a Text3D is the caption, a child
    // without one is the icon.
    for (SceneObject* const child : shift->Children()) {
      if (Text3D* const text = child->Get<Text3D>()) {
        textSHIFT = text;
      } else {
        iconSHIFT = child;
      }
    }
  }
  if (const SceneObject* const symbols = find("SYMBOLS")) textSYMBOLS = symbols->GetBelow<Text3D>(engine::Search::all);
}

SceneObject* MUI_ScreenKeyboard::FindObject(const SceneObject& parent, std::string_view name) {
  return parent.FindBelow(name);
}

void MUI_ScreenKeyboard::FillTextKeys() {
  for (size_t i = 0; i < textKeys.size(); ++i)
    if (textKeys[i]) textKeys[i]->text = GetCurrentKey(int(i));
  if (textSYMBOLS) textSYMBOLS->text = symMode == 0 ? "#12" : "aB";
  if (iconSHIFT) iconSHIFT->SetActive(symMode == 0);
  if (!textSHIFT) return;
  textSHIFT->Object().SetActive(symMode != 0);
  if (symMode != 0) textSHIFT->text = symMode == 1 ? "#/" : "12";
}

// Looks at the first character of the name alone; an empty or unknown name gives -1.
int MUI_ScreenKeyboard::FindKeyIndex(const std::string& skey) const {
  const size_t index = skey.empty() ? baseKeys.npos : baseKeys.find(skey[0]);
  return index == baseKeys.npos ? -1 : int(index);
}

// The four tables are equally long and share one order, so an index from FindKeyIndex fits each of
// them. Key "w" has index 1: 'w', 'W', '2' or '/', depending on the page. A negative index must be
// caught before the call.
char MUI_ScreenKeyboard::GetCurrentKey(int i) const {
  const std::string_view letters = shiftMode ? shiftKeys : baseKeys;
  return (symMode == 0 ? letters : symMode == 1 ? sym1Keys : sym2Keys)[size_t(i)];
}

void MUI_ScreenKeyboard::OnEnable() {
  Initialize();
  for (const Ref<SceneObject>& window : hideShowWindows)
    if (window) window->SetActive(false);
  symMode = 0;
  shiftMode = false;
  FillTextKeys();
}

void MUI_ScreenKeyboard::OnDisable() {
  fillInput = nullptr;  // first: the line tells its text once more when it closes
  fillBox = nullptr;
  if (inputText) inputText->CloseKeyboard();
  if (hideScreen) hideScreen->SetActive(true);
  for (const Ref<SceneObject>& window : hideShowWindows)
    if (window) window->SetActive(true);
}

void MUI_ScreenKeyboard::Show(MUI_InputText* _fillInput, const std::string& label, SceneObject* _hideScreen) {
  // Both targets go first, as the line reports its changes to FillField: the new text would
  // otherwise land in the field that was served before.
  fillInput = nullptr;
  fillBox = nullptr;
  Object().SetActive(true);
  hideScreen = _hideScreen;
  if (inputLabel) inputLabel->text = label;
  if (inputText) {
    inputText->passwordInput = _fillInput && _fillInput->passwordInput;
    inputText->SetText(_fillInput ? _fillInput->GetText() : "");
    inputText->SetKeyboardInputActive(true);
    // Read back from the line, not from the field, so that CancelKeyboard compares like with like.
    textBefore = inputText->GetText();
  }
  fillInput = _fillInput;
  if (hideScreen) hideScreen->SetActive(false);
}

void MUI_ScreenKeyboard::Show(MUI_MultilineInputText& box, const std::string& label) {
  Show(nullptr, label, nullptr);
  // The box becomes the target after this, so loading the line doesn't write back into it. A text
  // "a\nb" stands in the line as "a¶b", and FillField turns it back.
  if (inputText) inputText->SetText(textBefore = engine::ReplaceAll(box.GetText(), "\n", kLineBreak));
  fillBox = box;
}

MUI_ScreenKeyboard* MUI_ScreenKeyboard::ForPad() {
  if (!ControllerInput::HaveUIInputFromJoystick() || ControllerInput::IsPadTheKeyboard() ||
      engine::SystemKeyboard::IsSupported())
    return nullptr;
  return SceneObject::FindFirst<MUI_ScreenKeyboard>(engine::Search::all);
}

void MUI_ScreenKeyboard::OnKeyPressed(std::string skey) {
  if (skey == "ENTER") return CloseKeyboard();
  if (skey == "SHIFT" || skey == "SYMBOLS") {
    if (skey == "SYMBOLS") {
      symMode = symMode == 0 ? 1 : 0;
    } else if (symMode == 0) {
      shiftMode = !shiftMode;
    } else {
      // Swaps the two pages of signs: 3 - 1 = 2 and 3 - 2 = 1.
      symMode = 3 - symMode;
    }
    return FillTextKeys();
  }
  if (!inputText) return;
  if (skey == "BACKSPACE") return inputText->AddScreenKeyboardInput('\b');
  const int index = FindKeyIndex(skey);
  if (index < 0) return engine::Log::Error("Unknown key");
  const char key = GetCurrentKey(index);
  // The second page of signs is padded with spaces where it has no sign. Key "z" has index 19,
  // which gives ' ' there and types nothing; the real space bar is a space on the base page, too,
  // and passes.
  const bool isBlankKey = key == ' ' && baseKeys[size_t(index)] != ' ';
  if (!isBlankKey) inputText->AddScreenKeyboardInput(char32_t(key));
}

void MUI_ScreenKeyboard::OnInputEnter() {
  CloseKeyboard();
}

void MUI_ScreenKeyboard::CloseKeyboard() {
  if (hideScreen) hideScreen->SetActive(true);
  // Has to come before the object is switched off, because OnDisable clears the targets.
  FillField();
  Object().SetActive(false);
}

// With each letter: what is not entered yet, too, outlasts a game that is closed.
void MUI_ScreenKeyboard::FillField() {
  if (fillInput && inputText) fillInput->SetText(TrimEndLineCharacters(inputText->GetText()));
  if (fillBox && inputText) fillBox->SetText(engine::ReplaceAll(inputText->GetText(), kLineBreak, "\n"));
}

void MUI_ScreenKeyboard::CancelKeyboard() {
  if (inputText && inputText->GetText() != textBefore) inputText->SetText(textBefore);
  Object().SetActive(false);
}

// Cuts line breaks from both ends and leaves inner ones and spaces alone. In "\nab\r\n" the first
// kept place is 1 and the last is 2, so 2 - 1 + 1 = 2 characters remain; a text of nothing but
// breaks becomes empty.
std::string MUI_ScreenKeyboard::TrimEndLineCharacters(std::string_view text) {
  const size_t first = text.find_first_not_of("\r\n");
  return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of("\r\n") - first + 1));
}

}  // namespace game
