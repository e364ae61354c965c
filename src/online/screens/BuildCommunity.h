// The windows that show what other players have made and reached. Each gets a screen of its own, hidden at first;
// closing it shows `cameFrom` again.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class WindowCommunity;
class WindowCommunityRate;
class WindowLeaderboard;

WindowCommunity& BuildCommunity(Camera& camera, SceneObject& cameFrom);
WindowCommunityRate& BuildRating(Camera& camera);  // opens over other windows: build it after them
WindowLeaderboard& BuildLeaderboard(Camera& camera, SceneObject& cameFrom);

}  // namespace game
