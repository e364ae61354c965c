/*
 * Writes one campaign into its line of the list, joining the server's data with what Player knows
 * of it: finished, downloaded or already rated. It can run again on the same line when that
 * knowledge changes.
 */
#include "online/screens/WindowCommunityItemLine.h"

#include "base/Numbers.h"
#include "core/services/InARow.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(WindowCommunityItemLine) {
  using Line = WindowCommunityItemLine;
  table.Fields<&Line::infoLine1, &Line::infoLine2, &Line::infoLine2r, &Line::rateButton, &Line::finishedIcon,
               &Line::downloadIcon, &Line::star>();
}

void WindowCommunityItemLine::Fill(const ServerCustomCampaignItem& campaign, int index, Color finishedColour) {
  Object().Send("MUI_SetParam", index);
  const bool isFinished = Player::IsFinishedCustomCampaign(campaign.guid);
  // The first vote counts at once, though the list came before it.
  const int ownRating = Player::GetCustomCampaignRatedRating(campaign.guid);
  // A missing own rating is negative and becomes 0, which counts as unrated. With no average yet
  // and an own vote of 4, the line shows 4.
  const double rating = campaign.rating_avrg != 0 ? campaign.rating_avrg : std::max(ownRating, 0);
  const bool isRated = rating != 0;
  // Other lines keep the template's colour; nothing here sets it back.
  if (isFinished) infoLine1->SetColor(finishedColour);
  Write(infoLine1, campaign.title);
  Write(infoLine2, InARow(Trl::Get("tCommunityCampaignInfoAuthor"), campaign.GetAuthor()));
  // Keeps one decimal: 4.26 becomes 42.6, then 43, then 4.3.
  Write(infoLine2r, isRated ? engine::ToFixedText(engine::RoundHalfEven(rating * 10) / 10.0, 1)
                            : Trl::Get("tCommunityCampaignInfoRating_NotAvailable"));
  Show(star, isRated);
  Show(finishedIcon, isFinished);
  Show(downloadIcon, !isFinished && !Player::IsDownloadedSocialCampaignAdded(campaign.guid));
  rateButton->Send("MUI_SetParam", index);
  // Only a finished campaign without an own rating can be rated from here.
  Show(rateButton, isFinished && Player::GetCustomCampaignRatedRating(campaign.guid) < 0);
}

}  // namespace game
