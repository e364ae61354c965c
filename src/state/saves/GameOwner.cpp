/*
 * Tells whose game is here by comparing the account in the common save with the session's or,
 * without a session, with the remembered login. During a session, an account whose cloud save has
 * another identity rules the game out.
 */
#include "state/saves/GameOwner.h"

#include "data/Json.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "state/player/Player.h"

namespace game {

using Remembered = CloudSave_StoreLogin;
using Session = CloudSave_UserSession;

namespace {

bool HasAccountOtherGame() {
  const auto cloud = engine::ReadJson(Session::cloudSaves.GetSave(CloudSave_Game::gameplaySaveName));
  // An identity of 0 does not count as another game.
  const uint32_t identity = Player::GetCommonSaveInfo(engine::JsonText(*cloud, "common")).commonSaveUID;
  return identity != 0 && identity != Player::cdata.commonSaveUID;
}

}  // namespace

bool GameOwner::IsLoggedIn() {
  const uint32_t owner = Player::GetSaveCloudUserId();
  return owner != 0 && owner == Session::logged_account_id;
}

bool GameOwner::IsAtDevice() {
  if (Session::IsLoggedIn()) return IsLoggedIn() && !HasAccountOtherGame();
  const uint32_t owner = Player::GetSaveCloudUserId(),
                 last = uint32_t(Remembered::GetInt(Remembered::prefsKeyAccountId));
  const bool hasLoggedOut = Remembered::GetString(Remembered::prefsKeyPassword).empty();
  // For owner 7, a remembered 0 or 7 fits and 9 does not; an empty remembered password rules out
  // all three.
  return owner != 0 && !hasLoggedOut && (last == 0 || last == owner);
}

bool GameOwner::MayBeAccountLoggedIn() {
  return Session::IsLoggedIn() && Session::cloudSaveReceived && !Session::cloudSaveDamaged && !HasAccountOtherGame();
}

bool GameOwner::HasNothingHere() {
  const CommonData& data = Player::cdata;
  return data.startedCampaignsIds.empty() && data.editorCampaignsIds.empty() &&
         data.customCampaignResultsForSend.IsEmpty();
}

}  // namespace game
