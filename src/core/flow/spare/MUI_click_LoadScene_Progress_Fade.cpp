/*
 * Click passes its scene and fade time on to LoadScane, without an advert; the request is dropped
 * while another switch is under way.
 */
#include "core/flow/spare/MUI_click_LoadScene_Progress_Fade.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_LoadScene_Progress_Fade) {
  table.Fields<&MUI_click_LoadScene_Progress_Fade::sceneName, &MUI_click_LoadScene_Progress_Fade::fadeTime>();
  table.Operation<&MUI_click_LoadScene_Progress_Fade::Click>("Click");
}

void MUI_click_LoadScene_Progress_Fade::Click() {
  MUI_click_LoadScene_Fade::LoadScane(sceneName, fadeTime, false);
}

}  // namespace game
