/*
 * Shows a waiting text until the list of games and their icons are there, then makes one row for
 * each game. The rows' buttons come back with an index, which GameAt checks against the current
 * list. A click for details is only noted; OnFrame opens them when the first picture is there or
 * its time is up, and swaps this screen for the game's own.
 */
#include "online/screens/GamesPromoListScreen.h"

#include "core/services/OpenUrl.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/promotion/TextureWWWDownloader.h"
#include "online/screens/GamePromoScreen.h"
#include "online/screens/GamesPromoItem.h"
#include "scene/Time.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

BEHAVIOUR_TABLE(GamesPromoListScreen) {
  table.Operation<&GamesPromoListScreen::OnClickMoreInfo>("OnClickMoreInfo");
  table.Operation<&GamesPromoListScreen::OnClickLink>("OnClickLink");
  table.Operation<&GamesPromoListScreen::OnClickInstall>("OnClickInstall");
}

void GamesPromoListScreen::OnStart() {
  Show(scroller, false);
  Show(initializingInfo, true);
  WaitForGames();
}

void GamesPromoListScreen::OnEnable() {
  OfferNewsletter(true);
  newsletterCheckbox->SetChecked(CloudSave_UserSession::newsletter_agree);
}

void GamesPromoListScreen::OnDisable() {
  // Drops a click that still waits. OpenDetails relies on this too: it does not clear the index
  // itself but switches the screen off.
  showMoreInfoIdx = -1;
}

void GamesPromoListScreen::OnFrame() {
  // The active waiting panel doubles as the sign that no rows exist yet; FillRows hides it, so
  // they are made once.
  if (initializingInfo->IsActive()) WaitForGames();
  if (showMoreInfoIdx >= 0) OpenDetails();
}

void GamesPromoListScreen::WaitForGames() {
  const Games* const games = GamesPromoConfig::GetGames();
  Show(waitingText, !GamesPromoConfig::HasFailed());
  Show(failedText, GamesPromoConfig::HasFailed());
  if (!games) return;
  // The loop does not stop at the first missing icon, so that the others are asked for in the same
  // pass.
  bool hasAllIcons = true;
  for (const GamesPromoConfig::GameInfo& game : *games)
    hasAllIcons &= TextureWWWDownloader::GetTexture(game.iconFile, GamesPromoItem::resourcesFolder).done;
  if (hasAllIcons) FillRows(*games);
}

void GamesPromoListScreen::FillRows(const Games& games) {
  Show(scroller, true);
  Show(initializingInfo, false);
  const Vec3 first = itemTemplate->Place().LocalPosition();
  // Only x and y of the distance count; the rows keep the template's depth.
  const Vec3 step(Vec2(itemTemplateNextPos->Place().LocalPosition() - first), 0);
  for (int i = 0; i < std::ssize(games); ++i) {
    SceneObject& row = SceneObject::CopyInactive(*itemTemplate, itemTemplate->Parent());
    row.Place().SetLocalPosition(first + step * float(i));
    row.SetActive(true);
    row.Get<GamesPromoItem>()->Fill(games[size_t(i)], i);
  }
  scroller->Send(UiMessage::ContentsChanged);
}

const GamesPromoConfig::GameInfo* GamesPromoListScreen::GameAt(int gameIdx) {
  const Games* const games = GamesPromoConfig::GetGames();
  // Gives null while there is no list and for an index outside it.
  return games && gameIdx >= 0 && gameIdx < std::ssize(*games) ? &(*games)[size_t(gameIdx)] : nullptr;
}

void GamesPromoListScreen::OnClickMoreInfo(int gameIdx) {
  if (!GameAt(gameIdx)) return;
  showMoreInfoIdx = gameIdx;
  showMoreInfoClickTime = engine::Time::Now();
}

// They look better with their first picture, which gets a second to arrive.
void GamesPromoListScreen::OpenDetails() {
  // The index passed GameAt when it was clicked, so the result is used here without another test.
  const GamesPromoConfig::GameInfo& game = *GameAt(showMoreInfoIdx);
  const bool isLoading = !game.screensFiles.empty() && !TextureWWWDownloader::GetTexture(game.screensFiles[0]).done;
  // A picture that is done after 0.4 seconds opens the details then; without it they open after 1
  // second.
  if (isLoading && engine::Time::Now() - showMoreInfoClickTime < 1) return;
  gameScreen->Init(game);
  Object().SetActive(false);
  gameScreen->Object().SetActive(true);
}

void GamesPromoListScreen::OnClickLink(int gameIdx) {
  const GamesPromoConfig::GameInfo* const game = GameAt(gameIdx);
  // With a description the click goes on to the details. An unknown index goes there too, and is
  // turned away.
  if (game && game->descr.empty()) return OpenUrl::Open(game->openLink);
  OnClickMoreInfo(gameIdx);
}

void GamesPromoListScreen::OnClickInstall(int gameIdx) {
  if (const GamesPromoConfig::GameInfo* const game = GameAt(gameIdx)) OpenUrl::Open(game->installLink);
}

void GamesPromoListScreen::OnChangedSignToNewsletterCheckbox(bool isSigned) {
  if (CloudSave_UserSession::IsLoggedIn()) {
    CloudSave_UserSession::newsletter_agree = isSigned;
    return GamesPromoConfig::WWWRequest_SetNewsletterSetting(isSigned);
  }
  // Without a login nothing is stored or sent: the tick is taken back and the row gives way to its
  // disabled form until the screen is enabled again.
  newsletterCheckbox->SetChecked(false);
  OfferNewsletter(false);
}

void GamesPromoListScreen::OfferNewsletter(bool isOffered) {
  Show(newsletterRow, isOffered);
  Show(newsletterCheckboxDisabled, !isOffered);
}

}  // namespace game
