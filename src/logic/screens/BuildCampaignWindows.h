// Puts the campaign list and the window with a campaign's details into the menu.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class CampaignList;

// Closing the list shows the menu again.
CampaignList& BuildCampaignWindows(Camera& camera, SceneObject& menu);

}  // namespace game
