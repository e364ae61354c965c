// What all text fields share: a text on a 3D text, a blinking cursor, and the system's on-screen keyboard. Their times
// are real time, so that typing works in a paused game, too.
#pragma once

#include "input/Key.h"
#include "ui/common/Common.h"

namespace engine {
class SystemKeyboard;
}

namespace game {

class TextField : public Behaviour {
  BEHAVIOUR(TextField, Behaviour)

 public:
  const std::string& GetText() const { return textVal; }
  bool IsSelected() const { return selected; }  // it is typed into
  void Down() { updatesSinceClick = 0; }
  virtual void CloseKeyboard() = 0;  // ends the typing
  virtual void Initialize() = 0;     // shows the text; the field's first frame does that

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override { CloseKeyboard(); }
  void OnFrame() override;

  // Its object bears a MUI_setup_TextArea that gives the field's size.
  Ref<Text3D> textMesh;
  Ref<Text3D> emptyTextTip;  // shown while there is no text
  bool typesAtOnce = false;  // as soon as it is seen: for windows that are there for one text
  bool hideTouchScreenKbdInput = false;
  std::string touchScreenKbdPlaceholderText;
  float cursorBlinkOnTime = 0.8f;
  float cursorBlinkOffTime = 0.6f;
  float scrollSpeed = 0.15f;  // seconds between two steps of a held arrow key
  std::string textVal;

 protected:
  virtual void BeginTyping() = 0;  // at the end of the text
  virtual bool ClosesOnPressElsewhere() const { return true; }

  // Characters, not bytes, are what a cursor counts.
  static std::u32string ToCharacters(std::string_view text);
  static std::string ToText(std::u32string_view characters);

  // In the world, as the text is drawn now.
  float WidthOf(char32_t character) const;
  float WidthOf(std::u32string_view characters) const;
  Vec2 FieldSize() const;

  void SetTextMesh(std::u32string_view visible);
  void CreateCursor();
  void DestroyCursor();
  float CursorWidth() const;
  void KeepCursorInSight() const;  // the system's keyboard covers half of the screen

  // A system keyboard that begins with this text; none where the device has none.
  std::shared_ptr<engine::SystemKeyboard> OpenSystemKeyboard(std::string text, bool email, bool multiline, bool secure);
  void CloseSystemKeyboard();
  // Pressed, or held for the next step.
  bool IsArrowDue(engine::Key key) const;
  void ArrowMoved();                         // the cursor stays lit meanwhile
  bool IsToBeDropped(char32_t typed) const;  // what opened the field, and signs that no text holds

  bool initialized = false;
  bool selected = false;
  int updatesSinceClick = 0;
  engine::RoutineHandle reading;
  Ref<Text3D> textMeshCursor;  // only while it is typed into

 private:
  void BlinkCursor();

  bool hasJustAppeared = false;
  std::shared_ptr<engine::SystemKeyboard> touchKeyboard;
  double cursorSetBlinkTime = 0;
  double lastScrollKeyTime = -1;
  double showTime = 0;
};

}  // namespace game
