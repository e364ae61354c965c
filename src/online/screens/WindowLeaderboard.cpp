/*
 * On each showing OnEnable throws the old lines away and asks the server for the scores. The
 * answer goes either to the error callback, which shows a failure text, or to OnScores, which
 * copies a template for each score and then calls ShowStanding. The column labels and requestInfo
 * take turns, and playerInfo stays hidden until scores have come.
 */
#include "online/screens/WindowLeaderboard.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/screens/WindowLeaderboardLine.h"
#include "online/services/CloudSave_Config.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(WindowLeaderboard) {}

void WindowLeaderboard::OnEnable() {
  // The member is emptied too, not just its objects: OnScores takes the place of the next line
  // from lines.size().
  for (const Ref<SceneObject>& line : std::exchange(lines, {})) SceneObject::Destroy(line.Get());
  playerInfo->Object().SetActive(false);
  if (!CloudSave_Config::HasServer()) return ShowState("tCloudNoServer");
  // The guid found here stays in the field, so later showings use it again until InitGuid sets
  // another.
  if (campaignGuid == 0) campaignGuid = Player::GetCurrentCampaignCloudGuid().value_or(0);
  if (campaignGuid == 0) return ShowState("tCommunityLeaderboardFailedStatus");
  ShowState("tCommunityLeaderboardGettingStatus");
  const auto onError = [this](ServerWWWErrorCode) { ShowState("tCommunityLeaderboardFailedStatus"); };
  request =
      ServerWWW::GetCampaignLeaderboard(campaignGuid, true, {this, &WindowLeaderboard::OnScores}, {this, onError});
}

void WindowLeaderboard::ShowState(const char* text) {
  Show(labels, false);
  requestInfo->Object().SetActive(true);
  Write(requestInfo, Trl::Get(text));
}

void WindowLeaderboard::OnScores(const std::vector<LeaderboardScore>& scores) {
  Show(labels, true);
  requestInfo->Object().SetActive(false);
  const Vec3 first = lineTemplate->Place().LocalPosition();
  // The step has a sign: with the templates at y 4 and 3 it is -1, and the third line goes to 2.
  const float step = nextLineTemplate->Place().LocalPosition().y - first.y;
  int ownPosition = 0;
  for (const LeaderboardScore& score : scores) {
    // Each copy stays inactive until it has its place.
    SceneObject& line = SceneObject::CopyInactive(*lineTemplate, lineTemplate->Parent());
    line.Place().SetLocalPosition(first + Vec3(0, step * float(lines.size()), 0));
    line.SetActive(true);
    const bool isOwn = score.account_id == CloudSave_UserSession::logged_account_id;
    line.Get<WindowLeaderboardLine>()->Fill(score, isOwn ? std::optional(ourScoreColor) : std::nullopt);
    if (isOwn) ownPosition = score.position;
    lines.push_back(line);
  }
  if (auto* view = lineTemplate->GetUpwards<MUI_ClippedScroll>()) view->ContentsChanged();
  // This must follow Show(labels, true), as ShowState hides the labels again. The standing is told
  // even for an empty list.
  if (scores.empty()) ShowState("tEmptyLeaderboardInfo");
  ShowStanding(ownPosition);
}

// 0 means that no score bore the player's account.
void WindowLeaderboard::ShowStanding(int position) {
  playerInfo->Object().SetActive(true);
  if (!CloudSave_UserSession::IsLoggedIn())
    return Write(playerInfo, Trl::Get("tCommunityLeaderboardPlayerInfoNotLogged"));
  std::string standing = position < 1 ? Trl::Get("tCommunityLeaderboardPlayerInfoNotFinished")
                                      : Trl::GetFormat("tCommunityLeaderboardPlayerInfoPosition", Accent(position));
  if (CloudSave_UserSession::logged_player_name.empty())
    standing += "\n" + Trl::Get("tCommunityUndefinedPlayerNameMessage");
  Write(playerInfo, standing);
}

}  // namespace game
