// The campaigns from which the player can choose, and the ways to the workshop and to the campaigns of other players.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class WindowItem;

class CampaignList : public Window {
  BEHAVIOUR(CampaignList, Window)

 public:
  static inline bool showSocial = false;  // the workshop and the community are open: --community

  bool FilterCampaign(int idx) const;
  void ItemBuilt(int idx, int listIdx, Component& c);
  void Choose(std::string id);
  void OnClickLevelEditor();
  void OnClickSocialCampaigns();

  void OnCreate() override;
  void OnEnable() override;

  Ref<Window> details;
  Ref<WindowItem> item;  // the template of the rows; its first renderer marks campaigns that were begun
  Ref<MUI_ClippedScroll> scroll;
  MaterialPtr activeMat;
  Ref<SceneObject> hideIfNoSocial;  // with the longer list that takes its place, where stores demand it
  float scrollSizeIfNoSocial = 0;
  Ref<SceneObject> socialCampaignsWindow;

 private:
  int activeIndex = -1;
  std::vector<std::string> campaigns;
};

}  // namespace game
