// Shows one text field through several boxes of a few lines each. The field holds the whole text and is not seen
// itself; its cursor is.
#pragma once

#include <functional>

#include "ui/common/Common.h"

namespace game {

class MUI_MultilineInputText;
class MultilineInputColliderSinkSender;

class MultilineInputColliderSink : public Behaviour {
  BEHAVIOUR(MultilineInputColliderSink, Behaviour)

 public:
  // The owner appends a box to `senders` and returns it; none: it will not.
  using OverflowRequest = std::function<MultilineInputColliderSinkSender*()>;

  void Attach(MUI_MultilineInputText& field);
  void Init(const std::string& text);
  const std::string& GetText() const;
  void RemovePage(int idx);  // its text; the owner removes its box before
  int GetTotalPages() const;
  int GetOverflowIndex() const;                                                  // the page of the cursor
  void SenderClicked(const MultilineInputColliderSinkSender& sender, Vec2 pos);  // from the place of its text

  Ref<MUI_MultilineInputText> input;
  int linesToOverflow = 7;
  float lineOffset = 1;  // what lies between the last line of a box and the first of the next one
  std::vector<Ref<MultilineInputColliderSinkSender>> senders;
  OverflowRequest onOverflow;

 private:
  void ShowPages();
  std::string TextOfPage(int page) const;
  void SpreadLines();
};

}  // namespace game
