#include "online/community/ServerWWW.h"

#include <climits>

#include "base/Log.h"
#include "base/Random.h"
#include "base/Text.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/cloud/ServerForm.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"
#include "scene/Time.h"

namespace game {

using engine::Routine;
using engine::SceneObject;
using Session = CloudSave_UserSession;
using Utils = CloudSave_Utils;
using std::to_string;

namespace {

constexpr std::string_view kLeaderboardAction = "Multi_GetScoreLeaderboard";
constexpr const char* kIncludePlayer = "IncludePlayerScore";
constexpr double kCachedSeconds = 300;
constexpr size_t kMostOnlyIds = 50, kMostLoggedBytes = 1000;

bool HasInAnyCase(const std::string& reply, std::string_view text) {
  return engine::FindIgnoringCase(reply, text) != reply.npos;
}

// Neither a refusal nor a network's login page means that nobody has a score.
bool IsLeaderboard(const std::string& reply) {
  return !LeaderboardScore::ParseLeaderboard(reply).empty() ||
         !(Utils::ParseErrorCode(reply) || HasInAnyCase(reply, "<html"));
}

auto SuccessBy(std::string_view tag, ServerWWW::OnResult onResult) {
  return [tag, onResult = std::move(onResult)](const std::string& reply) { onResult(HasInAnyCase(reply, tag)); };
}

}  // namespace

BEHAVIOUR_TABLE(ServerWWW) {}

ServerWWW& ServerWWW::ChangePlayerName(const std::string& name, OnResult callbackResult, OnError callbackError) {
  const auto read = [name, callbackResult](const std::string& reply) {
    const bool isChanged = reply.find("<CHANGENAME_OK>") != reply.npos;
    if (isChanged) {
      Session::logged_player_name = name;
      ForgetReplies();
    }
    callbackResult(isChanged);
  };
  return CreateRequest("Multi_ChangePlayerName", {{"PlayerName", name}}, true, read, callbackError);
}

ServerWWW& ServerWWW::SetNewsletterSetting(bool agree) {
  return CreateRequest("SetNewsletter", {{"Newsletter", agree ? "1" : "0"}}, true, {}, {});
}

ServerWWW& ServerWWW::SetLevelParams(int64_t guid, int rateDifficulty, int prevRateDifficulty, int rateRating,
                                     int prevRateRating, bool increaseGamesCount, bool increaseGames2Count,
                                     OnResult callbackResult, OnError callbackError) {
  engine::HttpFields fields{{"SaveId", to_string(guid)}};
  if (rateDifficulty >= 0) {
    fields.emplace_back("Difficulty", to_string(rateDifficulty));
    fields.emplace_back("PrevDifficulty", to_string(prevRateDifficulty));
  }
  if (rateRating >= 0) {
    fields.emplace_back("Rating", to_string(rateRating));
    fields.emplace_back("PrevRating", to_string(prevRateRating));
  }
  if (increaseGamesCount) fields.emplace_back("IncreaseGamesCount", "1");
  if (increaseGames2Count) fields.emplace_back("IncreaseGames2Count", "1");
  return CreateRequest("SetGameSaveParamsV2", fields, false, SuccessBy("<SETPARAMS_OK>", callbackResult),
                       callbackError);
}

ServerWWW& ServerWWW::GetLevelSave(int64_t guid, OnCampaign callbackResultObj, OnError callbackError) {
  return GetLevel(guid, true, callbackResultObj, callbackError);
}

ServerWWW& ServerWWW::GetLevelSaveParams(int64_t guid, OnCampaign callbackResultObj, OnError callbackError) {
  return GetLevel(guid, false, callbackResultObj, callbackError);
}

ServerWWW& ServerWWW::GetLevel(int64_t guid, bool withProject, OnCampaign onCampaign, OnError onError) {
  const auto read = [onCampaign](const std::string& reply) {
    const std::optional<std::string> row = Utils::GetValueInsideTag(reply, "PARAMS");
    if (!row) return onCampaign(std::nullopt);
    ServerCustomCampaignItem item = ServerCustomCampaignItem::ParseSaveParams(*row);
    // Up to the last end tag: an author may have typed one into the project.
    constexpr std::string_view kOpen = "<##SAVE>";
    const size_t start = reply.find(kOpen), end = reply.rfind("</##SAVE>");
    if (end != reply.npos && start < end) item.save = reply.substr(start + kOpen.size(), end - start - kOpen.size());
    onCampaign(item);
  };
  return CreateRequest("GetGameSaveV2", {{"SaveId", to_string(guid)}, {"RetSave", withProject ? "1" : "0"}}, false,
                       read, onError);
}

ServerWWW& ServerWWW::GetLevelsList(int nation, eDifficulty difficulty, eSortBy sortByType, const std::string& author,
                                    std::span<const int64_t> onlyGuids, int64_t topGuid, int startIndex, int maxCount,
                                    OnList callbackResultObjInt, OnError callbackError) {
  engine::HttpFields fields{{"Nation", to_string(nation)},           {"Difficulty", to_string(int(difficulty))},
                            {"Author", Utils::EncodeBase64(author)}, {"SortByType", to_string(int(sortByType))},
                            {"StartIndex", to_string(startIndex)},   {"MaxCount", to_string(maxCount)}};
  if (!onlyGuids.empty())
    fields.emplace_back("OnlyId",
                        fmt::to_string(fmt::join(onlyGuids.first(std::min(onlyGuids.size(), kMostOnlyIds)), ";")));
  fields.emplace_back("TopId", to_string(topGuid));

  const auto read = [callbackResultObjInt, callbackError, maxCount](const std::string& reply) {
    if (HasInAnyCase(reply, "<AUTHOR_NOT_FOUND>")) return callbackError(ServerWWWErrorCode::ErrorAuthorNotFound);
    std::vector<ServerCustomCampaignItem> list;
    for (const std::string& row : Utils::GetValuesInsideTags(reply, "SAVE"))
      if (std::ssize(list) < maxCount) list.push_back(ServerCustomCampaignItem::ParseSaveParams(row));
    callbackResultObjInt(list, Utils::GetIntValueOfTag(reply, "<TOTAL_COUNT=").value_or(-1));
  };
  return CreateRequest("GetGameSavesListV2", fields, false, read, callbackError);
}

ServerWWW& ServerWWW::SendCampaignScore(int64_t guid, int score, OnResult callbackResult, OnError callbackError) {
  const std::string key = to_string(engine::Random::Int(0, INT_MAX));
  const engine::HttpFields fields{
      {"CampaignGuid", to_string(guid)},
      {"Score", to_string(score)},
      {"SessionID", "Score"},
      {"SessionKey", key},
      {"SessionHash", Utils::MD5_encryptWithSalt(fmt::format("{}{}Score{}", guid, score, key))}};
  const auto read = [callbackResult](const std::string& reply) {
    const bool isAccepted = HasInAnyCase(reply, "<SETSCORE_OK>");
    if (isAccepted) ForgetReplies();
    callbackResult(isAccepted);
  };
  return CreateRequest("Multi_SetTopScore", fields, true, read, callbackError);
}

ServerWWW& ServerWWW::GetCampaignLeaderboard(int64_t guid, bool includePlayer, OnScores callbackResultObj,
                                             OnError callbackError) {
  const bool isLoggedIn = Session::IsLoggedIn();
  const auto read = [callbackResultObj, callbackError](const std::string& reply) {
    if (!IsLeaderboard(reply)) return callbackError(ServerWWWErrorCode::ErrorConnectingServer);
    callbackResultObj(LeaderboardScore::ParseLeaderboard(reply));
  };
  return CreateRequest(std::string(kLeaderboardAction),
                       {{"CampaignGuid", to_string(guid)}, {kIncludePlayer, includePlayer && isLoggedIn ? "2" : "0"}},
                       isLoggedIn, read, callbackError);
}

// --- The life of a request.

ServerWWW& ServerWWW::CreateRequest(std::string action, engine::HttpFields parameters, bool forceCloudSaveLogged,
                                    OnReply onReply, OnError onError) {
  ServerWWW& request = SceneObject::Create("MultiplayerWWW_" + action).Add<ServerWWW>();
  request.Object().KeepAcrossScenes();
  request.action = std::move(action);
  request.parameters = std::move(parameters);
  request.forceCloudSaveLogged = forceCloudSaveLogged;
  request.returnCallback = std::move(onReply);
  request.errorCallback = std::move(onError);
  return request;
}

void ServerWWW::CancelRequest() {
  cancelRequest = true;
  returnCallback = {};
  errorCallback = {};
  SceneObject::Destroy(&Object());
}

void ServerWWW::OnStart() {
  if (cancelRequest) return;
  std::erase_if(cachedReplies,
                [](const CachedReply& cached) { return engine::Time::Now() - cached.time > kCachedSeconds; });
  if (const CachedReply* cached = FindCached()) {
    returnCallback(cached->reply);
    return SceneObject::Destroy(&Object());
  }
  Run(Send());
}

// What is still under way may have been answered before the change.
void ServerWWW::ForgetReplies() {
  cachedReplies.clear();
  ++timesForgotten;
}

const ServerWWW::CachedReply* ServerWWW::FindCached() const {
  for (const CachedReply& cached : cachedReplies)
    if (cached.logged_mail == Session::logged_email && cached.action == action && cached.parameters == parameters)
      return &cached;
  return nullptr;
}

Routine ServerWWW::Send() {
  const bool hasAdapter = bool(CloudSave_GameInterface::instance);
  if (!hasAdapter || (forceCloudSaveLogged && !Session::IsLoggedIn())) {
    co_await engine::NextFrame();
    co_return Fail(hasAdapter ? ServerWWWErrorCode::CloudSaveNotLoggedIn : ServerWWWErrorCode::CloudSaveNotInitialized);
  }
  ServerForm form(action);
  if (forceCloudSaveLogged) form.AddLoggedAccount();
  for (const auto& [name, value] : parameters) form.Add(name, value);
  const Session::Login login = form.SessionLogin();
  sentAfter = timesForgotten;
  const WWWwrapper www = std::move(form).Post();
  co_await www.Finished();
  if (cancelRequest) co_return;
  const std::optional<std::string> error = www.error();
  if (!error && forceCloudSaveLogged && Utils::IsLoginRefused(www.text())) co_return GoOnWithout(login);
  if (!error) co_return Complete(www.text());
  if (CloudSave_Config::HasServer()) engine::Log::Error(*error);
  Fail(ServerWWWErrorCode::ErrorConnectingServer);
}

// Without an account one sees a leaderboard, but nothing else.
void ServerWWW::GoOnWithout(const Session::Login& refused) {
  Session::EndOf(refused);
  CloudSave_Controller::Instance().ShowWhoIsLoggedIn();
  if (action != kLeaderboardAction) return Fail(ServerWWWErrorCode::CloudSaveNotLoggedIn);
  forceCloudSaveLogged = false;
  std::ranges::find(parameters, kIncludePlayer, &engine::HttpFields::value_type::first)->second = "0";
  Run(Send());
}

void ServerWWW::Complete(const std::string& reply) {
  // Not inside a project, whose texts may well speak of errors.
  if (HasInAnyCase(reply.substr(0, reply.find("<##SAVE>")), "error"))
    engine::Log::Error("MultiplayerWWW: error result: " + reply.substr(0, kMostLoggedBytes));
  if (action == kLeaderboardAction && sentAfter == timesForgotten && IsLeaderboard(reply))
    cachedReplies.push_back({Session::logged_email, action, parameters, reply, engine::Time::Now()});
  returnCallback(reply);
  SceneObject::Destroy(&Object());
}

void ServerWWW::Fail(ServerWWWErrorCode code) {
  engine::Log::Info("MultiplayerWWW: ErrorCallback " + engine::NameOf(code));
  errorCallback(code);
  SceneObject::Destroy(&Object());
}

}  // namespace game
