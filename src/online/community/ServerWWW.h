// A request to the community server: names, campaigns of other players, votes and scores. It outlives scenes, never
// calls back inside the call that made it, and is gone once it has ended. Keep a Ref to cancel it or to see that.
#pragma once

#include "base/Callback.h"
#include "base/EnumNames.h"
#include "net/HttpRequest.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/community/LeaderboardScore.h"
#include "online/community/ServerCustomCampaignItem.h"
#include "scene/Behaviour.h"

namespace game {

NAMED_ENUM(ServerWWWErrorCode, CloudSaveNotInitialized, CloudSaveNotLoggedIn, ErrorConnectingServer,
           ErrorAuthorNotFound)
NAMED_ENUM(eDifficulty, All, Easy, Medium, Hard)
NAMED_ENUM(eSortBy, CompletedMissions, Rating, New, Random, CompletedCampaigns)

class ServerWWW : public engine::Behaviour {
  BEHAVIOUR(ServerWWW, Behaviour)

 public:
  using OnResult = engine::Callback<bool>;
  using OnError = engine::Callback<ServerWWWErrorCode>;
  using OnCampaign = engine::Callback<const std::optional<ServerCustomCampaignItem>&>;
  using OnList = engine::Callback<const std::vector<ServerCustomCampaignItem>&, int>;  // and of how many; -1: unknown
  using OnScores = engine::Callback<const std::vector<LeaderboardScore>&>;

  static ServerWWW& ChangePlayerName(const std::string& name, OnResult callbackResult, OnError callbackError);
  static ServerWWW& SetNewsletterSetting(bool agree);
  static void SetNewsletterSettingVoid(bool agree) { SetNewsletterSetting(agree); }
  // Votes below 0 are none. The earlier vote goes along, so that the server can replace it.
  static ServerWWW& SetLevelParams(int64_t guid, int rateDifficulty, int prevRateDifficulty, int rateRating,
                                   int prevRateRating, bool increaseGamesCount, bool increaseGames2Count,
                                   OnResult callbackResult = {}, OnError callbackError = {});
  static ServerWWW& GetLevelSave(int64_t guid, OnCampaign callbackResultObj, OnError callbackError);
  static ServerWWW& GetLevelSaveParams(int64_t guid, OnCampaign callbackResultObj, OnError callbackError);
  static ServerWWW& GetLevelsList(int nation, eDifficulty difficulty, eSortBy sortByType, const std::string& author,
                                  std::span<const int64_t> onlyGuids, int64_t topGuid, int startIndex, int maxCount,
                                  OnList callbackResultObjInt, OnError callbackError);
  static ServerWWW& SendCampaignScore(int64_t guid, int score, OnResult callbackResult, OnError callbackError);
  // An answer is used again for five minutes, unless the player's own score or name has changed.
  static ServerWWW& GetCampaignLeaderboard(int64_t guid, bool includePlayer, OnScores callbackResultObj,
                                           OnError callbackError);

  void CancelRequest();  // nobody is called back any more
  void OnStart() override;

 private:
  using OnReply = engine::Callback<const std::string&>;
  struct CachedReply {
    std::string logged_mail, action;
    engine::HttpFields parameters;
    std::string reply;
    double time = 0;
  };

  static ServerWWW& CreateRequest(std::string action, engine::HttpFields parameters, bool forceCloudSaveLogged,
                                  OnReply onReply, OnError onError);
  static ServerWWW& GetLevel(int64_t guid, bool withProject, OnCampaign onCampaign, OnError onError);
  const CachedReply* FindCached() const;
  engine::Routine Send();
  void GoOnWithout(const CloudSave_UserSession::Login& refused);
  void Complete(const std::string& reply);
  void Fail(ServerWWWErrorCode code);

  static void ForgetReplies();

  static inline std::vector<CachedReply> cachedReplies;
  static inline int timesForgotten = 0;
  int sentAfter = 0;  // timesForgotten, when it was sent
  std::string action;
  engine::HttpFields parameters;
  bool forceCloudSaveLogged = false;
  bool cancelRequest = false;
  OnReply returnCallback;
  OnError errorCallback;
};

// Ends the request, if there is one.
inline void Cancel(engine::Ref<ServerWWW>& request) {
  if (request) request->CancelRequest();
  request = nullptr;
}

}  // namespace game
