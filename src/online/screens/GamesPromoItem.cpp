/*
 * Fills one row of the list from a game's data and shows just the parts and buttons that the data
 * calls for.
 */
#include "online/screens/GamesPromoItem.h"

#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "online/promotion/TextureWWWDownloader.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(GamesPromoItem) {
  using Item = GamesPromoItem;
  table.Fields<&Item::bkgNormal, &Item::bkgNewGame, &Item::newLabel, &Item::icon, &Item::title, &Item::info,
               &Item::buttonMore, &Item::buttonLink, &Item::buttonInstall>();
}

void GamesPromoItem::Fill(const GamesPromoConfig::GameInfo& game, int gameIdx) {
  icon->SetTexture(TextureWWWDownloader::GetTexture(game.iconFile, resourcesFolder).texture);
  Show(bkgNormal, !game.isNew);
  Show(bkgNewGame, game.isNew);
  Show(newLabel, game.isNew && !game.installLink.empty());
  Write(title, game.title);
  Write(info, game.info);

  Show(buttonMore, !game.descr.empty() && game.openLink.empty());
  // A link equal to kNoLink still gets this button if there is a description, because OnClickLink
  // then opens the details; with neither, both this button and buttonMore stay hidden.
  Show(buttonLink, !game.openLink.empty() && (game.openLink != GamesPromoConfig::kNoLink || !game.descr.empty()));
  Show(buttonInstall, !game.installLink.empty());
  Object().Broadcast("MUI_SetParam", gameIdx);
}

}  // namespace game
