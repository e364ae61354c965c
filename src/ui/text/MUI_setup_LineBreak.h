// Wraps its text to a width.
#pragma once

#include <optional>

#include "ui/text/TextSize.h"

namespace game {

class MUI_setup_TextArea;

class MUI_setup_LineBreak : public Behaviour {
  BEHAVIOUR(MUI_setup_LineBreak, Behaviour)

 public:
  void BreakNowText(bool notifyChanged);  // notifyChanged: refits the text's area and tells the scroll view around it
  void BreakNow();
  void TextChanged();
  void BreakLinesFromLine(int line, float width);  // only the text behind that line, at another width
  float GetParentsScaleX() const;
  static int IndexOfNth(const std::string& str, char c, int nth, int startPosition);

  void OnCreate() override;
  void OnEnable() override;
  void OnLateFrame() override;

  float wantedWidth = 5;  // in the parent's units
  bool removeLineBreaks = false;
  bool removeSingleLineBreaks = false;
  int leaveFirstNbreaks = 0;
  bool justifyLines = false;
  bool updateOnEnable = false;
  bool fillsArea = false;  // a text that its area has to shrink gets longer lines, so that it shrinks less

 private:
  void WrapWider(Text3D& text, const std::string& unwrapped, MUI_setup_TextArea& area);
  void TellNeighbours();

  std::optional<TextSize> ts;
  bool breakLine = true;  // the first wrap is still to come
  bool notifyChangedAfterUpdate = true;
};

}  // namespace game
