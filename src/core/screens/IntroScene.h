// "intro": the story so far, before a new game's first flight.
#pragma once

namespace game {

void BuildIntroScene();

}  // namespace game
