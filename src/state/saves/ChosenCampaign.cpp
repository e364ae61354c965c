/*
 * Stores the played campaign's id: through Player::SaveCommon where a common save exists,
 * otherwise under a separate key, which WithoutCommonSave reads back and Forget deletes.
 */
#include "state/saves/ChosenCampaign.h"

#include "core/services/SaveWrapper.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"

namespace game {
namespace {

constexpr const char* kKey = "Chosen_Campaign";

}  // namespace

void ChosenCampaign::Save() {
  if (Player::HasCommonSave()) return Player::SaveCommon();
  SaveWrapper::SetString(kKey, Campaign::GetPlayedId());
  SaveWrapper::Save();
}

std::string ChosenCampaign::WithoutCommonSave() {
  return SaveWrapper::GetString(kKey);
}

void ChosenCampaign::Forget() {
  SaveWrapper::DeleteKey(kKey);
}

}  // namespace game
