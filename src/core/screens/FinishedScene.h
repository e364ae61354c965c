// "finished": the campaign's story has been told.
#pragma once

namespace game {

void BuildFinishedScene();

}  // namespace game
