/*
 * Hands the stored amount to the player's score and keeps that one number as the whole saved text.
 */
#include "logic/actions/story/A_Add_Score.h"

#include "logic/files/LogicFields.h"
#include "state/player/Player.h"

namespace game {

LOGIC_KIND(A_Add_Score)

void A_Add_Score::LogicAction_Execute() {
  Player::AddScore(amount);
}

std::string A_Add_Score::Save() const {
  return FieldText(amount);
}
void A_Add_Score::Load(std::string_view save) {
  ReadField(save, amount);
}

}  // namespace game
