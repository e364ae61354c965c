#include "mission/dialogue/Question.h"

#include "mission/dialogue/Dialogue.h"

namespace game {

bool Question::IsOver() {
  if (!box_) {
    if (!place_) place_ = DialogueQueue::Join();
    if (!DialogueQueue::IsTurnOf(place_)) return false;
    place_.reset();
    Dialogue::ShowYesNo(key_, kind_ == destructive);
    number_ = Dialogue::shownTexts;
    box_ = Dialogue::instance;
  }
  if (Dialogue::shownTexts == number_ && Dialogue::IsVisible()) return false;
  isAgreed_ = Dialogue::agreedText == number_;
  return true;
}

}  // namespace game
