/*
 * OnCreate puts the link in place of its key once, and Click opens url as it stands, so a link set
 * after that is not looked up.
 */
#include "ui/buttons/MUI_click_OpenUrl.h"

#include "core/services/GameConfig.h"
#include "core/services/OpenUrl.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_OpenUrl) {
  table.Fields<&MUI_click_OpenUrl::url>();
  table.Operation<&MUI_click_OpenUrl::Click>("Click");
  table.Operation<&MUI_click_OpenUrl::SetUrl>("SetUrl");
}

void MUI_click_OpenUrl::OnCreate() {
  if (url.starts_with('#')) url = GameConfig::GetConfigValue(url.substr(1));
}

void MUI_click_OpenUrl::Click() {
  if (!url.empty()) OpenUrl::Open(url);
}

}  // namespace game
