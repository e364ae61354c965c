/*
 * Sends a login or a registration and keeps the parsed reply until the owner takes it over.
 * MakeForm sends digests of the local saves, and ReadReply hands the same saves to the parser to
 * fill the blocks that come back without data. Nothing reaches the session until BeginSession is
 * called, which is only right after a success.
 */
#include "online/cloud/CloudSave_ServerCoroutine_Login.h"

#include "base/Log.h"
#include "core/services/DevLog.h"
#include "core/services/Platform.h"
#include "device/Device.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_ServerCoroutine_Login) {}

void CloudSave_ServerCoroutine_Login::InitParams(bool register_, std::string mail, std::string typed, bool wantsNews,
                                                 CloudSave_Saves localSaves) {
  isRegistration = register_;
  email = std::move(mail);
  password = std::move(typed);
  newsletter = wantsNews;
  localSavesToCompare = std::move(localSaves);
}

std::optional<ServerForm> CloudSave_ServerCoroutine_Login::MakeForm() {
  if (email.empty() || password.empty()) return std::nullopt;
  ServerForm form(isRegistration ? "RegisterV2" : "LoginV2");
  form.AddAccount(email, password);
  if (isRegistration) form.AddFlag("Newsletter", newsletter);
  if (!Platform::iOS) form.Add("DeviceId", engine::Device::Id());
  // The flag is used up when the first form is made, even if that request then fails.
  if (std::exchange(firstLogin, false)) form.AddFlag("FirstLogin", true);
  if (isRegistration) return form;
  // One field for each local save: "gameplay" goes out as DataMD5_gameplay with the digest of its
  // text. A registration has returned above and sends none.
  for (int i = 0; i < localSavesToCompare.GetSavesCount(); ++i)
    form.Add("DataMD5_" + localSavesToCompare.GetSaveName(i),
             CloudSave_Utils::MD5_encryptWithSalt(localSavesToCompare.GetSave(i)));
  return form;
}

bool CloudSave_ServerCoroutine_Login::ReadReply(const std::string& reply) {
  answer = CloudSave_Reply::ParseSavesFromServer(reply, localSavesToCompare);
  if (!answer.Has("<LOGIN_OK>")) return false;
  // The login still succeeds, but GetLoadSaveResult is false, so an owner must ask for that before
  // it reads the saves.
  if (!answer.TellsSaves()) engine::Log::Error("server should reply with save / saveMD5");
  return true;
}

const CloudSave_Saves& CloudSave_ServerCoroutine_Login::GetLoadedSaves() const {
  if (!GetLoadSaveResult()) engine::Log::Error("result is false");
  return answer.saves;
}

void CloudSave_ServerCoroutine_Login::BeginSession() const {
  using Session = CloudSave_UserSession;
  using Utils = CloudSave_Utils;
  const std::string& tags = answer.tags;
  Session::logged_email = email;
  Session::logged_password = password;
  // Also true when the reply did not tell the saves at all, as IsWhole requires that first.
  Session::cloudSaveDamaged = !answer.IsWhole();
  // Here and below, a tag that the reply lacks leaves the session's earlier value in place.
  if (const auto minutes = Utils::GetIntValueOfTag(tags, "<MIN_SAVE_DELAY="))
    Session::minimumDelayBetweenSavesInMinutes = *minutes;
  if (const auto always = Utils::GetIntValueOfTag(tags, "<EVERY_ENTER_LOGINS="))
    Session::everyCloudEnterLoginsToServer = *always > 0;
  if (const auto id = Utils::GetIntValueOfTag(tags, "<ACCOUNT_ID=")) Session::logged_account_id = uint32_t(*id);
  // Comes after the tag is read, so that the new id is the one stored; without the tag, the
  // session's earlier id is written.
  CloudSave_StoreLogin::SetInt(CloudSave_StoreLogin::prefsKeyAccountId, int(Session::logged_account_id));
  if (const auto agrees = Utils::GetIntValueOfTag(tags, "<NEWSLETTER=")) Session::newsletter_agree = *agrees != 0;
  if (const auto name = Utils::GetValueOfTag(tags, "<PLAYER_NAME="))
    Session::logged_player_name = Utils::DecodeBase64(*name);
  if (const auto clan = Utils::GetIntValueOfTag(tags, "<CLAN_ID=")) Session::logged_clan_id = uint32_t(*clan);
  if (const auto tag = Utils::GetValueOfTag(tags, "<CLAN_TAG=")) Session::logged_clan_tag = *tag;
  if (const auto ban = Utils::GetValueOfTag(tags, "<BAN_INFO=")) Session::logged_ban_info = *ban;
  if (const auto gifts = Utils::GetValueInsideTag(tags, "ADD_PLAYER_GIFTS")) Session::add_player_gifts = *gifts;
  if (const auto today = Utils::GetValueInsideTag(tags, "CHALLANGE")) Session::active_challangesOfTheDay_info = *today;
  // Both fields get the value with its tag put around it again, while the gifts and the challenge
  // above are kept as they were read.
  if (const auto tournament = Utils::GetValueInsideTag(tags, "TOURNAMENT"))
    Session::active_tournament_info = Session::active_tournament_info_saved =
        "<TOURNAMENT>" + *tournament + "</TOURNAMENT>";
  DevLog::Log("Cloud: Logged as " + email);
}

}  // namespace game
