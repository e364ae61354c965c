// Keeps rude words out of names that others see. The words are those of assets/Localization/BadWords.txt.
#pragma once

#include <string_view>

namespace game {

class WordFilter {
 public:
  // Neither such a word, however it is spaced or spelt with digits, nor a row of punctuation marks.
  static bool IsClean(std::string_view name);
};

}  // namespace game
