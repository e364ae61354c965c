/*
 * Lets a row of dots swell one after the other, over and over, and passes the buttons on to the
 * controller. The two sizes are read once, in OnCreate.
 */
#include "online/account/CloudSave_Screen_CloudInfo.h"

#include "online/cloud/CloudSave_Controller.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_CloudInfo) {}

void CloudSave_Screen_CloudInfo::OnCreate() {
  if (animDots.empty() || !animDotBig) return;
  scaleDot = animDots.front()->Place().LocalScale();
  scaleDotBig = animDotBig->Place().LocalScale();
  animDotBig->SetActive(false);
}

void CloudSave_Screen_CloudInfo::OnFrame() {
  if (animDots.empty()) return;
  // OnEnable sets a negative time, so each showing begins with the first dot.
  if (startTime < 0) startTime = engine::Time::Now();
  // Dot i peaks at half step 2i + 1. Three dots take 6 half steps, 1.5 seconds at 0.25 each; at
  // 2.5 the second dot is half grown and the others are small.
  const auto halfSteps = float(std::fmod((engine::Time::Now() - startTime) / animSpeed, 2.0 * double(animDots.size())));
  for (size_t i = 0; i < animDots.size(); ++i) {
    const float grown = std::max(0.0f, 1 - std::abs(halfSteps - float(2 * i + 1)));
    animDots[i]->Place().SetLocalScale(glm::mix(scaleDot, scaleDotBig, grown));
  }
}

void CloudSave_Screen_CloudInfo::OnClickYes() {
  Controller().On_CloudInfo_Yes();
}

void CloudSave_Screen_CloudInfo::OnClickCloseToLogin() {
  Controller().On_CloudInfo_CloseToLogin();
}

void CloudSave_Screen_CloudInfo::OnClickNo() {
  Controller().On_CloudInfo_No();
}

void CloudSave_Screen_CloudInfo::OnClickBack() {
  Controller().On_CloudInfo_Back();
}

}  // namespace game
