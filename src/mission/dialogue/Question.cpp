/*
 * Joins the queue, shows its question when its turn comes, and learns the answer by comparing text
 * numbers.
 */
#include "mission/dialogue/Question.h"

#include "mission/dialogue/Dialogue.h"

namespace game {

bool Question::IsOver() {
  if (!box_) {
    const bool isHeldBack = isHeldBack_ && isHeldBack_();
    if (!place_ && isHeldBack) return false;
    if (!place_) place_ = DialogueQueue::Join();
    if (!DialogueQueue::IsTurnOf(place_)) return false;
    place_.reset();
    // Its turn came while it was held back, so it has given up its place and joins again at the
    // end later.
    if (isHeldBack) return false;
    Dialogue::ShowYesNo(key_, kind_ == destructive);
    number_ = Dialogue::shownTexts;
    box_ = Dialogue::instance;
  }
  if (Dialogue::shownTexts == number_ && Dialogue::IsVisible()) return false;
  isAgreed_ = Dialogue::agreedText == number_;
  return true;
}

}  // namespace game
