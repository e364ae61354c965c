/*
 * Runs a text field of one line. The text under edit lives in two halves, textBeforeCursor and
 * textAfterCursor; textVal holds them joined as UTF-8. A click starts the routine ReadKbdInput,
 * whose loop lets typing, keys and clicks change the halves and calls UpdateText when they differ.
 * That leads to SetText, which splits the text anew, scrolls, draws and tells the listeners.
 * CloseKeyboard clears selected, which ends the loop. currentInputOwner is shared by the fields:
 * one that starts reading closes the previous owner first.
 */
#include "ui/fields/MUI_InputText.h"

#include "base/Utf8.h"
#include "device/SystemKeyboard.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/fields/MUI_Show_ScreenKeyboard.h"
#include "ui/services/ClipboardHelper.h"

namespace game {

using engine::Input;
using engine::Key;
using engine::SystemKeyboard;
using engine::UnscaledSeconds;

BEHAVIOUR_TABLE(MUI_InputText) {
  table.Fields<&MUI_InputText::onlySoftwareKeyboard, &MUI_InputText::emailInput, &MUI_InputText::passwordInput>();
  table.Operation<&MUI_InputText::Click>("Click");
  table.Operation<&MUI_InputText::ControllerClick>("ControllerClick");
}

void MUI_InputText::Initialize() {
  // Before this runs, SetText only stores the text; the first call here shows what was stored.
  if (std::exchange(initialized, true)) return;
  SetText(textVal);
}

void MUI_InputText::SetText(const std::string& t) {
  SetText(t, int(engine::CountCharacters(t)));
}

void MUI_InputText::SetText(const std::string& t, int cursorPos) {
  textVal = t;
  if (!initialized || !textMesh) return;
  const std::u32string text = ToCharacters(t);
  const int length = int(text.size());
  // One bullet per character keeps the indices into the shown text equal to those into the real
  // one.
  const std::u32string shown = passwordInput ? std::u32string(text.size(), U'•') : text;
  cursorPos = std::clamp(cursorPos, 0, length);
  textBeforeCursor = text.substr(0, size_t(cursorPos));
  textAfterCursor = text.substr(size_t(cursorPos));

  int& first = firstVisibleTextIndex;
  first = std::clamp(first, 0, length);
  // At or left of the first visible letter the cursor would have no text before it, so the view
  // scrolls back. If either index is 0, the result is 0.
  if (first >= cursorPos) first = first < 1 || cursorPos < 1 ? cursorPos : ScrolledBack(shown, first, cursorPos);
  std::u32string visible = shown.substr(size_t(first));
  SetCursorPos(visible, size_t(cursorPos - first));
  const float room = FieldSize().x;
  float width = WidthOf(visible);
  if (width > room) {
    while (width > room && !visible.empty()) {
      width -= WidthOf(visible.back());
      visible.pop_back();
    }
    // first refers to firstVisibleTextIndex and so includes what the call above cut off. The
    // cursor is placed again because its position depends on the width of the visible text, which
    // has just shrunk.
    SetCursorPos(visible, size_t(std::max(cursorPos - first, 0)));
  }
  SetTextMesh(visible);
  const std::string now = textVal;  // a listener may set another one
  OnTextChanged(now);
}

// Half a field of text stays visible before the cursor, as far as there is so much.
int MUI_InputText::ScrolledBack(const std::u32string& shown, int from, int cursorPos) const {
  const float half = FieldSize().x / 2;
  int first = std::min(from, cursorPos);
  float width = 0;
  // The step comes before the test, so the start must be at least 1, which SetText ensures. With
  // letters 1 wide, a field 6 wide and a start at 8, it stops at 5 with three letters before the
  // cursor.
  do {
    --first;
    width += WidthOf(shown[size_t(first)]);
  } while (first > 0 && width < half);
  return first;
}

// Cuts the text's beginning off as long as the cursor lies outside the field.
void MUI_InputText::SetCursorPos(std::u32string& textField, size_t cursorPos) {
  if (!textMeshCursor) return;
  float before = WidthOf(std::u32string_view(textField).substr(0, cursorPos));
  size_t cut = 0;
  // In a field 10 wide with letters 1 wide, a cursor after 13 letters cuts 3 off, and
  // firstVisibleTextIndex grows by 3.
  for (const float room = FieldSize().x; before > room && cut < textField.size(); ++cut)
    before -= WidthOf(textField[cut]);
  textField.erase(0, cut);
  firstVisibleTextIndex += int(cut);

  // The cursor's own letter hangs from the same point of its box as the text does.
  const float share = AnchorShare();
  Vec3 place = textMesh->Place().Position();
  // With a share of 0.5, a text 8 wide and 6 of it before the cursor, the cursor stands 6 - 4 = 2
  // right of the text's place. The last term puts the middle of the cursor's letter there, not its
  // edge.
  place.x += before - share * WidthOf(textField) + (share - 0.5f) * CursorWidth();
  textMeshCursor->Place().SetPosition(place);
  KeepCursorInSight();
}

float MUI_InputText::AnchorShare() const {
  return 0.5f * float(int(textMesh->format.anchor) % 3);
}

void MUI_InputText::UpdateText() {
  SetText(ToText(textBeforeCursor + textAfterCursor), int(textBeforeCursor.size()));
}

void MUI_InputText::SetKeyboardInputActive(bool active) {
  if (!active) {
    CloseKeyboard();
  } else if (!selected) {
    DoClick(false);
  }
}

void MUI_InputText::SetIsInputOfScreenKeyboard(MUI_ScreenKeyboard* owner) {
  screenKeyboardOwner = owner;
}

// Only queues the letter. TakeTyped collects the queue in the reading loop, provided an owner is
// set.
void MUI_InputText::AddScreenKeyboardInput(char32_t c) {
  if (!screenKeyboardOwner) engine::Log::Error("AddScreenKeyboardInput - only for InputOfScreenKeyboard");
  screenKeyboardInput += c;
}

void MUI_InputText::DoClick(bool fromController) {
  updatesSinceClick = 0;
  // A field that is already being typed into only notes the place; the running loop moves the
  // cursor there.
  if (selected && !fromController) {
    clickCursorHitPoint = MUI_Input::hitPointMUI.x;
    return;
  }
  if (onlySoftwareKeyboard && (SystemKeyboard::IsSupported() || fromController)) {
    for (const SceneObject* const object : {&Object(), Object().Parent()}) {
      if (!object) continue;
      for (const SceneObject* const child : object->Children())
        if (auto* const opener = child->Get<MUI_Show_ScreenKeyboard>()) return opener->Click();
    }
  }
  if (auto* const keyboard = fromController ? MUI_ScreenKeyboard::ForPad() : nullptr)
    return keyboard->Show(this, emptyTextTip ? emptyTextTip->text : "", nullptr);
  // A routine closed in this same frame may still be waiting for the next one. Left running, it
  // would find selected true again and read beside the new one.
  reading.Stop();
  reading = Run(ReadKbdInput(INT_MAX));
}

void MUI_InputText::CloseKeyboard() {
  if (!selected) return;
  CloseSystemKeyboard();
  selected = false;
  DestroyCursor();
  // Reset before SetText, so that the closed field shows its text from the beginning.
  firstVisibleTextIndex = 0;
  SetText(textVal);
  if (currentInputOwner == this) currentInputOwner = nullptr;
}

engine::Routine MUI_InputText::ReadKbdInput(int initCursorPos) {
  if (currentInputOwner) currentInputOwner->CloseKeyboard();
  if (auto* const story = MUI_MultilineInputText::GetCurrent()) story->CloseKeyboard();
  const std::string oldText = textVal;
  selected = true;
  currentInputOwner = this;
  clickCursorHitPoint.reset();
  CreateCursor();
  firstVisibleTextIndex = 0;
  SetText(oldText);
  textBeforeCursor = ToCharacters(oldText);
  textAfterCursor.clear();
  // PutCursorAt caps the place at the text's length, so INT_MAX means the end.
  PutCursorAt(size_t(std::max(initCursorPos, 0)));

  std::shared_ptr<SystemKeyboard> keyboard;
  if (TakesTyping()) keyboard = OpenSystemKeyboard(ToText(textBeforeCursor), emailInput, false, passwordInput);
  if (keyboard) {
    co_await UnscaledSeconds(0.3);
    keyboard->SetText(ToText(textBeforeCursor));  // some devices forget it while their keyboard opens
  }
  if (keyboard && !hideTouchScreenKbdInput) {  // which edits a copy by itself
    while (selected && keyboard->IsActive()) co_await engine::NextFrame();
    // The status is read before CloseKeyboard closes the system keyboard. With any other status
    // than done the field keeps its text.
    const bool isDone = keyboard->GetStatus() == SystemKeyboard::Status::done;
    if (isDone) SetText(keyboard->Text());
    if (isDone && screenKeyboardOwner) screenKeyboardOwner->OnInputEnter();
    CloseKeyboard();
    if (isDone) onReturn();
    co_return;
  }

  bool stop = false, isDone = false;
  while (selected && !stop && (!keyboard || keyboard->IsActive())) {
    const std::u32string before = textBeforeCursor, after = textAfterCursor;
    if (keyboard) {
      // The keyboard holds only what stands before the cursor. If that is "ab" with "cd" behind
      // it, typing x gives "abx" here and leaves "cd" alone.
      textBeforeCursor = ToCharacters(keyboard->Text());
    } else {
      stop = isDone = !TakeTyped();
      // Without typing, the keys are those of a gamepad, which chooses letters with them.
      const bool isKeyFree = TakesTyping() && !TakeKey();
      const Ref<MUI_InputText> next = isKeyFree && Input::WentDown(Key::tab) ? FindNextInputText() : nullptr;
      if (next) {
        UpdateText();  // with what was typed right before
        std::u32string early;
        const double start = engine::Time::Unscaled();
        // For about 0.1 seconds this field goes on collecting letters, so that fast typing after
        // Tab is not lost; the next field's TakeTyped puts them first.
        do {  // a second Tab passes the next field: that sees the key, too
          co_await engine::NextFrame();
          early += ToCharacters(Input::Typed(this));
        } while (selected && engine::Time::Unscaled() - start < 0.1 && !Input::WentDown(Key::tab));
        stop = true;
        if (selected && next && !next->selected) {
          next->typedEarly = early;
          next->DoClick(false);
        }
      }
    }
    if (clickCursorHitPoint) {
      PutCursorAtClick();
      if (keyboard) keyboard->SetText(ToText(textBeforeCursor));
    }
    // SetText calls the listeners, so it runs only after a real change. This also stores the
    // letters that came before Return, as the loop ends only after this step.
    if (textBeforeCursor != before || textAfterCursor != after) UpdateText();
    co_await engine::NextFrame();
  }
  if (keyboard && keyboard->GetStatus() == SystemKeyboard::Status::cancelled) SetText(oldText);
  CloseKeyboard();
  // onReturn comes after closing, so its handler finds the field no longer selected.
  if (isDone) onReturn();
}

bool MUI_InputText::TakeTyped() {
  std::u32string typed = std::exchange(typedEarly, {});
  if (screenKeyboardOwner) typed += std::exchange(screenKeyboardInput, {});
  if (TakesTyping()) typed += ToCharacters(Input::Typed(this));
  if (Input::WentDown(Key::insert)) typed += ToCharacters(ClipboardHelper::clipBoard());
  for (const char32_t c : typed) {
    if (IsToBeDropped(c)) continue;
    if (c == '\b') {
      if (!textBeforeCursor.empty()) textBeforeCursor.pop_back();
      // Scrolling back along with the deletion keeps a scrolled field filled while its text gets
      // shorter.
      firstVisibleTextIndex = std::max(firstVisibleTextIndex - 1, 0);
    } else if ((c == '\n' || c == '\r') && !screenKeyboardOwner) {
      // Letters before Return stay, those after it are dropped: "ab", Return, "cd" adds only "ab".
      return false;
    } else {
      textBeforeCursor += c;
    }
  }
  return true;
}

// At most one key in a frame.
bool MUI_InputText::TakeKey() {
  const size_t cursor = textBeforeCursor.size();
  if (IsArrowDue(Key::left)) {
    ArrowMoved();
    PutCursorAt(cursor == 0 ? 0 : cursor - 1);
  } else if (IsArrowDue(Key::right)) {
    ArrowMoved();
    PutCursorAt(cursor + 1);
  } else if (Input::WentDown(Key::up) || Input::WentDown(Key::home)) {
    PutCursorAt(0);
  } else if (Input::WentDown(Key::down) || Input::WentDown(Key::end)) {
    PutCursorAt(std::u32string::npos);
  } else if (Input::WentDown(Key::del)) {
    textAfterCursor.erase(0, 1);
  } else if (Input::WentDown(Key::enter)) {
    // Without an owner, Return is left to TakeTyped, which meets it as a character. True still
    // tells the caller that the key is used up.
    if (!screenKeyboardOwner) return true;
    UpdateText();  // the owner reads the text now
    screenKeyboardOwner->OnInputEnter();
  } else {
    return false;
  }
  return true;
}

// Only moves the split between the halves; nothing is drawn before UpdateText. Places behind the
// end count as the end, which the right arrow and End rely on.
void MUI_InputText::PutCursorAt(size_t place) {
  const std::u32string text = textBeforeCursor + textAfterCursor;
  place = std::min(place, text.size());
  textBeforeCursor = text.substr(0, place);
  textAfterCursor = text.substr(place);
}

// Between the two letters that are nearest to the finger.
void MUI_InputText::PutCursorAtClick() {
  const std::u32string visible = ToCharacters(textMesh->text);
  const float begin = textMesh->Place().Position().x - AnchorShare() * WidthOf(visible);
  const float distance = *std::exchange(clickCursorHitPoint, std::nullopt) - begin;
  size_t index = 0;
  // With letters 2 wide, a distance of 2.9 passes the first letter (2.9 > 1) and stops at the
  // second (2.9 <= 3), so the cursor goes between them.
  for (float passed = 0; index < visible.size(); ++index) {
    const float width = WidthOf(visible[index]);
    if (distance <= passed + width / 2) break;
    passed += width;
  }
  PutCursorAt(size_t(firstVisibleTextIndex) + index);
}

// The one behind this on the same form, or its first one.
MUI_InputText* MUI_InputText::FindNextInputText() const {
  const SceneObject* const parent = Object().Parent();
  const SceneObject* const form = parent ? parent->Parent() : nullptr;
  if (!form) return nullptr;
  const std::vector<MUI_InputText*> fields = form->GetAllBelow<MUI_InputText>();
  const size_t self = size_t(std::ranges::find(fields, this) - fields.begin());
  // The remainder leads from the last field to the first: of three fields, index 2 is followed by
  // (2 + 1) % 3 = 0. A lone field finds itself and gives null, so Tab does nothing there.
  MUI_InputText* const next = fields.empty() ? nullptr : fields[(self + 1) % fields.size()];
  return next == this ? nullptr : next;
}

}  // namespace game
