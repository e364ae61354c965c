/*
 * Carries the parts of text entry that don't depend on the number of lines: measuring characters,
 * drawing a blinking cursor, opening the system's keyboard and timing held arrow keys. The first
 * frame calls the derived class's Initialize, and later frames watch for a press elsewhere and
 * blink the cursor. Derived classes create and destroy the cursor, ask IsArrowDue before a step
 * and report the step with ArrowMoved; both the repeat and the blinking hang on that shared time.
 */
#include "ui/fields/TextField.h"

#include "base/Utf8.h"
#include "core/services/Trl.h"
#include "device/SystemKeyboard.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/Theme.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

using engine::Input;
using engine::SystemKeyboard;
using engine::Time;

BEHAVIOUR_TABLE(TextField) {
  table.Fields<&TextField::textMesh, &TextField::emptyTextTip, &TextField::hideTouchScreenKbdInput,
               &TextField::touchScreenKbdPlaceholderText, &TextField::cursorBlinkOnTime, &TextField::cursorBlinkOffTime,
               &TextField::scrollSpeed, &TextField::textVal, &TextField::typesAtOnce>();
  table.Operation<&TextField::Down>("Down");
}

void TextField::OnCreate() {
  MUI_setup_TextArea* const area = textMesh ? textMesh->Object().Get<MUI_setup_TextArea>() : nullptr;
  if (area) {
    // FieldSize still reads W and H from the disabled component, so it must stay on the object.
    area->SetEnabled(false);  // from now on only its size counts
  } else {
    engine::Log::Error("MUI_setup_TextArea required for text size");
  }
}

void TextField::OnStart() {
  if (textMesh && textMesh->format.alignment != engine::TextAlignment::left)
    engine::Log::Error("textMesh - Alignment - supportowany tylko Left, inne nie mają sensu");
}

void TextField::OnEnable() {
  showTime = Time::Unscaled();
  // Used up by the next frame whether or not typing begins, so typesAtOnce works once per
  // appearance.
  hasJustAppeared = true;
}

void TextField::OnFrame() {
  if (!initialized) Initialize();
  // A pad first shows what it stands on; its keyboard would cover the window.
  if (std::exchange(hasJustAppeared, false) && typesAtOnce && !selected && !MUI_ScreenKeyboard::ForPad()) BeginTyping();
  // Down sets the counter to 0 when the field itself is pressed. The checks that see 0 to 3 are
  // passed over, so the press that selects a field doesn't close it again.
  if (selected && updatesSinceClick > 3 && MUI_Input::WasNowClickDown() && ClosesOnPressElsewhere()) CloseKeyboard();
  ++updatesSinceClick;
  BlinkCursor();
}

// TakeCharacter also cuts what it read off the front of the view, which is what ends the loop.
// "żó" is four bytes but gives two characters.
std::u32string TextField::ToCharacters(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) characters += engine::TakeCharacter(text);
  return characters;
}

std::string TextField::ToText(std::u32string_view characters) {
  std::string text;
  for (const char32_t character : characters) engine::AppendCharacter(text, character);
  return text;
}

// The layout's width knows nothing of the object's scale, so that is multiplied in to compare with
// FieldSize. textMesh must be set.
float TextField::WidthOf(char32_t character) const {
  return engine::TextLayout::CharacterWidth(character, textMesh->format) * textMesh->Place().Scale().x;
}

float TextField::WidthOf(std::u32string_view characters) const {
  float sum = 0;
  for (const char32_t character : characters) sum += WidthOf(character);
  return sum;
}

Vec2 TextField::FieldSize() const {
  const MUI_setup_TextArea* const area = textMesh->Object().Get<MUI_setup_TextArea>();
  // Without an area the field counts as 10 by 10, so wrapping and scrolling still have a size to
  // work with.
  return area ? Vec2(area->W, area->H) * MUI_ClippedScroll::Scale(textMesh->Object(), false) : Vec2(10);
}

void TextField::SetTextMesh(std::u32string_view visible) {
  textMesh->text = ToText(visible);
  if (emptyTextTip) emptyTextTip->Object().SetActive(visible.empty());
}

// A copy of the text stands, is clipped and is sized as the text is.
void TextField::CreateCursor() {
  if (textMeshCursor || !textMesh) return;
  const SceneObject& text = textMesh->Object();
  SceneObject& cursor = SceneObject::CopyInactive(text, text.Parent());
  cursor.SetName("Cursor");
  textMeshCursor = cursor.Get<Text3D>();
  textMeshCursor->text = "|";
  textMeshCursor->format.style = engine::FontStyle::bold;
  const Color accent = Theme::Get().colours.accent;
  textMeshCursor->SetColor(accent);
  textMeshCursor->format.outline = 0.01f;  // a thicker stroke than the letter has
  textMeshCursor->format.outlineColor = accent;
  // The copy starts inactive; a time of 0 lets the next BlinkCursor show it at once.
  cursorSetBlinkTime = 0;
}

float TextField::CursorWidth() const {
  return textMeshCursor->WorldBounds().Size().x;
}

// Needs a cursor: its bounds are read without a check. Both corners are turned into screen places,
// the measure that the system keyboard is given.
void TextField::KeepCursorInSight() const {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return;
  const Bounds cursor = textMeshCursor->WorldBounds();
  SystemKeyboard::KeepClearOf(Vec2(camera->WorldToScreen(cursor.min)), Vec2(camera->WorldToScreen(cursor.max)));
}

void TextField::DestroyCursor() {
  if (textMeshCursor) SceneObject::DestroyNow(&textMeshCursor->Object());
}

void TextField::BlinkCursor() {
  if (!textMeshCursor) return;
  const double now = Time::Unscaled();
  // For two step times after an arrow step, 0.3 s at the default speed, the cursor is lit in each
  // frame and its next change is pushed back. A held arrow key renews this before it runs out, so
  // the cursor doesn't vanish on its way.
  const bool isMoving = now - lastScrollKeyTime < 2 * double(scrollSpeed);
  if (!isMoving && now < cursorSetBlinkTime) return;
  SceneObject& cursor = textMeshCursor->Object();
  const bool isShown = isMoving || !cursor.IsActive();
  cursor.SetActive(isShown);
  cursorSetBlinkTime = now + double(isShown ? cursorBlinkOnTime : cursorBlinkOffTime);
}

// The handle is kept here for CloseSystemKeyboard and also returned, so the caller can go on
// reading a keyboard that has been closed here.
std::shared_ptr<SystemKeyboard> TextField::OpenSystemKeyboard(std::string text, bool email, bool multiline,
                                                              bool secure) {
  if (!SystemKeyboard::IsSupported()) return nullptr;
  SystemKeyboard::SetInputHidden(hideTouchScreenKbdInput);
  const std::string& tip = touchScreenKbdPlaceholderText;
  touchKeyboard = SystemKeyboard::Open(
      std::move(text), {.layout = email ? SystemKeyboard::Layout::email : SystemKeyboard::Layout::standard,
                        .multiline = multiline,
                        .secure = secure,
                        .placeholder = tip.empty() ? tip : Trl::Get(tip)});
  return touchKeyboard;
}

void TextField::CloseSystemKeyboard() {
  // The member is emptied before Close runs, so a further call finds nothing to close.
  if (touchKeyboard) std::exchange(touchKeyboard, nullptr)->Close();
}

// A fresh press counts at once; a held key counts when more than scrollSpeed has passed since the
// last step. At 0.15 s, a key still held after 0.10 s waits and after 0.16 s steps. The caller
// must call ArrowMoved after the step, or a held key would step in each frame.
bool TextField::IsArrowDue(engine::Key key) const {
  const bool isStepDue = Time::Unscaled() - lastScrollKeyTime > double(scrollSpeed);
  return Input::WentDown(key) || (isStepDue && Input::IsDown(key));
}

void TextField::ArrowMoved() {
  lastScrollKeyTime = Time::Unscaled();
}

bool TextField::IsToBeDropped(char32_t typed) const {
  // Dropped during the first 0.2 s after the field appears; later it is an ordinary character.
  if (typed == '`') return Time::Unscaled() - showTime < 0.2;  // the key that opens the developer's console
  // Backspace and line ends pass, because they edit the text; other control characters, such as a
  // tab, are dropped.
  return typed < ' ' && typed != '\b' && typed != '\n' && typed != '\r';
}

}  // namespace game
