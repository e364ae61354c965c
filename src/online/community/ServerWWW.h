// Stand-in: requests to the community server. An answer comes in a later frame; until there is a connection, each one
// fails.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "base/Callback.h"
#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(ServerWWWErrorCode, CloudSaveNotInitialized, CloudSaveNotLoggedIn, ErrorConnectingServer,
           ErrorAuthorNotFound)

class ServerRequest {
 public:
  bool IsDone() const { return done; }
  void Fail(ServerWWWErrorCode code);
  void CancelRequest();  // nobody is called back any more

  bool done = false;
  engine::Callback<bool> callbackResult;
  engine::Callback<ServerWWWErrorCode> callbackError;
};
using ServerRequestPtr = std::shared_ptr<ServerRequest>;

class ServerWWW {
 public:
  static ServerRequestPtr SendCampaignScore(int64_t guid, int score, engine::Callback<bool> callbackResult,
                                            engine::Callback<ServerWWWErrorCode> callbackError);
  static ServerRequestPtr SetLevelParams(int64_t guid, int rateDifficulty, int prevRateDifficulty, int rateRating,
                                         int prevRateRating, bool increaseGamesCount, bool increaseGames2Count);
  static ServerRequestPtr ChangePlayerName(const std::string& name, engine::Callback<bool> callbackResult,
                                           engine::Callback<ServerWWWErrorCode> callbackError);
  static void SetNewsletterSetting(bool agree);
};

}  // namespace game
