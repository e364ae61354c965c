// What there is to know of one campaign, and what the player can do with it: choose it, fly it, start it over,
// remove it from the list, rate it, look at its leaderboard.
#pragma once

#include "ui/windows/Window.h"

namespace game {

class WindowCommunityRate;
class WindowLeaderboard;

class CampaignDetails : public Window {
  BEHAVIOUR(CampaignDetails, Window)

 public:
  using Window::Show;
  void Show(Passed obj) override;  // with the campaign's id
  void Repaint(bool fromChoose);

  void OnChoose();
  Routine OnDeleteSave();
  Routine OnDeleteSocial();
  void OnRate();
  void OnSentRate() { Repaint(false); }
  void OnShowLeaderboard();
  void OnCreate() override;

  Ref<SceneObject> wndCampaignsList;
  Ref<WindowLeaderboard> wndLeaderboard;
  Ref<WindowCommunityRate> rateWindow;
  Ref<SceneObject> button, buttonFly, buttonDeleteSave, buttonDeleteSocial, btnLeaderboard, buttonRate;
  Ref<Text3D> titleTm, statusTm, scoreTm, taglineTm;
  Color activeColor;

 private:
  void DeleteSave();
  void RemoveSocial();
  void ShowButtons(bool fromChoose);
  void ShowTexts();
  bool HasLeaderboard() const;

  Vec3 posLeft{0}, posRight{0};
  std::string id;
  int64_t cloudCampaignGuid = 0;
};

}  // namespace game
