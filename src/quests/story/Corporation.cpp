/*
 * Works out who speaks for a corporation at the present stage, which text they use and whether
 * reputation allows the next stage.
 */
#include "quests/story/Corporation.h"

#include "base/Text.h"
#include "quests/characters/DialogCharacterList.h"
#include "state/nations/Reputation.h"

namespace game {

int Corporation::GetCharacterIndex() const {
  // Integer division drops the fraction, so stage -1 gives 0 like stages 0 to 4, and stage 15
  // gives 3.
  return std::clamp(lastBoss / kStagesOfABoss, 0, 3);
}

std::string Corporation::GetCharacterName() const {
  const int first = nation == eNation::security ? 4 : nation == eNation::transport ? 8 : 0;
  const std::string name = characterName[size_t(first + GetCharacterIndex())];
  const auto character = DialogCharacterList::Get("#" + engine::ReplaceAll(name, " ", ""));
  return character ? character->ShownName() : name;  // some languages spell it in their own letters
}

std::string Corporation::Key(const std::string& suffix) const {
  return fmt::format("tD_C_{}_{}{}", id, GetCharacterLetter(), suffix);
}

bool Corporation::ShowBoss() const {
  // Stage -1 asks for a reputation of 0, stage 14 for 75.
  return lastBoss < kLastStage && Reputation::Get(nation) >= 5 * lastBoss + 5;
}

}  // namespace game
