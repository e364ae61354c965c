// Stand-in: "mission": the player is in space.
#pragma once

namespace game {

void BuildMissionScene();

}  // namespace game
