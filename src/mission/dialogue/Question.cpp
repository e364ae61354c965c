#include "mission/dialogue/Question.h"

#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"

namespace game {

bool Question::IsOver() {
  if (!box_) {
    if (!Dialogue::instance || Dialogue::IsVisible() || Fade::IsFadingOut()) return false;
    Dialogue::ShowYesNo(key_, kind_ == destructive);
    number_ = Dialogue::shownTexts;
    box_ = Dialogue::instance;
  }
  if (Dialogue::shownTexts == number_ && Dialogue::IsVisible()) return false;
  isAgreed_ = Dialogue::agreedText == number_;
  return true;
}

}  // namespace game
