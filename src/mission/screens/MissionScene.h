// "mission": the flight. What is seen there is chosen by `Mission` when the scene starts; this puts together the
// camera, the display and the windows.
#pragma once

namespace game {

void BuildMissionScene();

}  // namespace game
