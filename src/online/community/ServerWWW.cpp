#include "online/community/ServerWWW.h"

namespace game {

void ServerRequest::Fail(ServerWWWErrorCode code) {
  if (done) return;
  done = true;
  callbackError(code);
}

void ServerRequest::CancelRequest() {
  done = true;
  callbackResult = {};
  callbackError = {};
}

ServerRequestPtr ServerWWW::SendCampaignScore(int64_t, int, engine::Callback<bool> callbackResult,
                                              engine::Callback<ServerWWWErrorCode> callbackError) {
  auto request = std::make_shared<ServerRequest>();
  request->callbackResult = std::move(callbackResult);
  request->callbackError = std::move(callbackError);
  request->Fail(ServerWWWErrorCode::ErrorConnectingServer);
  return request;
}

ServerRequestPtr ServerWWW::SetLevelParams(int64_t, int, int, int, int, bool, bool) {
  return SendCampaignScore(0, 0, {}, {});
}

ServerRequestPtr ServerWWW::ChangePlayerName(const std::string&, engine::Callback<bool> callbackResult,
                                             engine::Callback<ServerWWWErrorCode> callbackError) {
  return SendCampaignScore(0, 0, std::move(callbackResult), std::move(callbackError));
}

void ServerWWW::SetNewsletterSetting(bool) {}

}  // namespace game
