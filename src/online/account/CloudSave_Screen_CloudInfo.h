// Says what an account is good for, with dots that travel from the phone to the cloud.
#pragma once

#include "online/account/CloudSave_Screen.h"

namespace game {

class CloudSave_Screen_CloudInfo : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_CloudInfo, CloudSave_Screen)

 public:
  void OnClickYes();
  void OnClickCloseToLogin();
  void OnClickNo();
  void OnClickBack();
  void OnCreate() override;
  void OnEnable() override { startTime = -1; }
  void OnFrame() override;

  std::vector<Ref<SceneObject>> animDots;
  Ref<SceneObject> animDotBig;  // never seen: it gives the size to which a dot grows
  float animSpeed = 0.25f;      // seconds to grow, and again to shrink

 private:
  Vec3 scaleDot{1}, scaleDotBig{1};
  double startTime = -1;
};

}  // namespace game
