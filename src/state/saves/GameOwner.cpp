#include "state/saves/GameOwner.h"

#include "core/services/ProjectKey.h"
#include "data/Json.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "state/player/Player.h"

namespace game {

using Remembered = CloudSave_StoreLogin;
using Session = CloudSave_UserSession;

bool GameOwner::IsLoggedIn() {
  Player::LoadCommon();
  const CommonData& here = Player::cdata;
  if (here.cloudSaveUserID == 0 || here.cloudSaveUserID != Session::logged_account_id) return false;
  const auto cloud = engine::ReadJson(Session::cloudSaves.GetSave(CloudSave_Game::gameplaySaveName));
  const uint32_t identity = Player::GetCommonSaveInfo(engine::JsonText(*cloud, "common")).commonSaveUID;
  if (identity == 0 || identity == here.commonSaveUID) return true;
  const auto isInCloud = [&cloud](const std::string& id) {
    const std::string save = engine::JsonText(*cloud, Player::GetSaveKey(id));
    return Player::GetCampaignSaveInfo(id).saveUID == Player::GetSaveInfo(save).saveUID;
  };
  const auto isProjectInCloud = [](const std::string& id) { return Session::cloudSaves.HaveSave(ProjectKey(id)); };
  return std::ranges::any_of(here.startedCampaignsIds, isInCloud) ||
         std::ranges::any_of(here.editorCampaignsIds, isProjectInCloud);
}

bool GameOwner::IsPlaying() {
  if (Session::IsLoggedIn()) return IsLoggedIn();
  const uint32_t owner = Player::GetSaveCloudUserId(),
                 last = uint32_t(Remembered::GetInt(Remembered::prefsKeyAccountId));
  const bool hasLoggedOut = Remembered::GetString(Remembered::prefsKeyPassword).empty();
  return owner != 0 && !hasLoggedOut && (last == 0 || last == owner);
}

}  // namespace game
