/*
 * Asks for a difficulty and a number of stars for one campaign and sends both to the server. Show
 * starts from the player's earlier vote or from middle values, and only an accepted answer is
 * written to Player, after which the window that opened this one is told.
 */
#include "online/screens/WindowCommunityRate.h"

#include "core/services/Trl.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "ui/controls/MUI_ComboBox.h"

namespace game {

BEHAVIOUR_TABLE(WindowCommunityRate) {}

void WindowCommunityRate::Show(int64_t guid, SceneObject* fromWindow) {
  constexpr int kMiddleRating = 3;
  showFrom = fromWindow;
  Object().SetActive(true);
  comboRateDifficulty->ClearItems();
  // All is left out, so an entry's place is its enum number less one; the selection below counts
  // on Easy being 1.
  for (const eDifficulty difficulty : {eDifficulty::Easy, eDifficulty::Medium, eDifficulty::Hard})
    comboRateDifficulty->AddItem(Trl::Get("tCommunityRateCompleted_Difficulty_" + engine::NameOf(difficulty)));

  selectedRateCampaignGuid = guid;
  const int vote = Player::GetCustomCampaignRatedDifficulty(guid), rating = Player::GetCustomCampaignRatedRating(guid);
  selectedRateDifficulty =
      vote < 0 ? int(eDifficulty::Medium) : std::clamp(vote, int(eDifficulty::Easy), int(eDifficulty::Hard));
  comboRateDifficulty->SetSelected(selectedRateDifficulty - 1);
  // Goes through the click handler so that the stars are drawn as well.
  OnSelectedRateRating(rating < 0 ? kMiddleRating : rating);
}

void WindowCommunityRate::OnSelectedRateRating(int rating) {
  selectedRateRating = std::clamp(rating, minRating, maxRating);
  int number = minRating;
  for (const Star& star : rateRatingStars) {
    // Stars are numbered upwards from minRating in the order of the list, and those up to the
    // chosen rating are lit.
    const bool isLit = number++ <= selectedRateRating;
    star.on->SetActive(isLit);
    star.off->SetActive(!isLit);
  }
}

void WindowCommunityRate::OnSendRating() {
  if (request) return;  // it would count twice
  const int64_t guid = selectedRateCampaignGuid;
  // Guid and votes are copied at sending, so the answer stores what was sent even if another
  // campaign has been opened since; in that case the window also stays open.
  const auto onResult = [this, guid, vote = selectedRateDifficulty, rating = selectedRateRating](bool isTaken) {
    if (!isTaken) return Dialogue::Show("tCloudErrorStrangeReply");
    Player::SetCustomCampaignRatedDifficulty(guid, vote);
    Player::SetCustomCampaignRatedRating(guid, rating);
    if (guid == selectedRateCampaignGuid) Hide();
    // Comes after both votes are stored, because the refilled lines read them from Player.
    if (showFrom) showFrom->Send("OnSentRate");
  };
  const auto onError = [this](ServerWWWErrorCode) {
    Hide();
    Dialogue::Show("tCloudServerCantBeReached");
  };
  // The earlier votes go along with the new ones; they are negative if there were none.
  request = ServerWWW::SetLevelParams(guid, selectedRateDifficulty, Player::GetCustomCampaignRatedDifficulty(guid),
                                      selectedRateRating, Player::GetCustomCampaignRatedRating(guid), false, false,
                                      {this, onResult}, {this, onError});
}

}  // namespace game
