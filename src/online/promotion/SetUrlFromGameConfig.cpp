/*
 * Sends SetUrl with the configured value for key; nothing is sent while GamesPromoConfig has no
 * function to ask.
 */
#include "online/promotion/SetUrlFromGameConfig.h"

#include "online/promotion/GamesPromoConfig.h"

namespace game {

BEHAVIOUR_TABLE(SetUrlFromGameConfig) {
  table.Fields<&SetUrlFromGameConfig::key>();
}

void SetUrlFromGameConfig::OnStart() {
  if (GamesPromoConfig::GameConfig_GetConfigValue)
    Object().Send("SetUrl", GamesPromoConfig::GameConfig_GetConfigValue(key));
}

}  // namespace game
