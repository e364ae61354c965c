#include "online/adverts/AdsManager.h"

#include "base/Log.h"

namespace game {

BEHAVIOUR_TABLE(AdsManager) {}

void AdsManager::ShowFullScreenAd() {
  if (!instance) engine::Log::Info("ShowFullScreenAd -> !instance");
}

void AdsManager::InitAdsConsentWindow(const engine::Callback<>& closeCallback) {
  closeCallback();
}
void AdsManager::EditAdsConsentWindow(const engine::Callback<>& closeCallback) {
  closeCallback();
}

}  // namespace game
