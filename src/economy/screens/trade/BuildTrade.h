// The base's windows in which credits are earned: trade, and the daily pay.
#pragma once

#include "economy/screens/BaseScreens.h"

namespace game {

void BuildTrade(BaseScreens& base);
void BuildDailyPay(BaseScreens& base);

MeshRenderer& BuildWareIcon(const Area& area);  // for the materials of WareIcons

}  // namespace game
