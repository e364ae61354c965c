// Works what is on top of the screen with the direction pad, as a player who never touches it:
//
//   EXPECT_THAT(UnreachedByPad(game), IsEmpty());
//   ASSERT_TRUE(ChooseByPad(game, "Buy"));  // walks there and presses OK
#pragma once

#include "app/GameDriver.h"

namespace game {

// The names of all that a finger can click there, but that neither the selection gets to nor a pad's button clicks;
// and of those from which no way leads back to the first selection.
std::vector<std::string> UnreachedByPad(engine::GameDriver& game);
// By a text that the control shows, or its name. False: there is no way to it.
bool SelectByPad(engine::GameDriver& game, std::string_view control);
bool ChooseByPad(engine::GameDriver& game, std::string_view control);
std::string SelectedByPad();  // the control's name; empty for none

}  // namespace game
