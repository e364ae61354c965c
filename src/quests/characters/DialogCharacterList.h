// Who can speak in dialogues: the built-in characters, and those that the present campaign brings along.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "quests/characters/DialogCharacter.h"

namespace game {

class DialogCharacterList {
 public:
  using List = std::vector<std::shared_ptr<DialogCharacter>>;

  static std::shared_ptr<DialogCharacter> Get(std::string_view id);  // none when there is no such one
  static void Clear();
  static void AddDefault();
  static void Reset();  // to the built-in ones

  // The campaign's own characters, as it stores them.
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

  static inline List builtinCharacters;
  static inline List customCharacters;
};

}  // namespace game
