/*
 * Writes what the start button will do, one frame after it is enabled.
 */
#include "core/screens/StartContinue.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "logic/runtime/LogicManager.h"
#include "state/player/Player.h"
#include "ui/services/UiMessage.h"

namespace game {

BEHAVIOUR_TABLE(StartContinue) {}

engine::Routine StartContinue::Show() {
  auto* text = Object().Get<engine::Text3D>();
  if (!text) co_return;
  // Emptied first, so no former caption is seen during the wait.
  text->text.clear();
  co_await engine::NextFrame();  // the player's state is loaded by then
  // While the end is still due, a finished game is not called finished.
  const bool isOver = Player::finished && !LogicManager::IsEndDue();
  text->text = Trl::Get(isOver ? "tFinished" : Player::HasSave() ? "tContinue" : "tStartGame");
  Object().Send(UiMessage::TextChanged);
}

}  // namespace game
