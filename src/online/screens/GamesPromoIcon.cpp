/*
 * Takes turns between the panel's own sign and the icons of the listed games. OnFrame polls until
 * a list is there, TakeGames builds the icon list and the dots from it once, and from then on a
 * timer moves the turn forward through ShowIcon. The own sign has index -1, so adding 1 to an
 * index gives both the next turn and the place of the current dot.
 */
#include "online/screens/GamesPromoIcon.h"

#include "graphics/MeshRenderer.h"
#include "online/promotion/TextureWWWDownloader.h"
#include "online/screens/GamesPromoItem.h"
#include "scene/Time.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(GamesPromoIcon) {}

void GamesPromoIcon::OnStart() {
  ShowNew(false);
  ShowIcon(kOwnSign);
}

void GamesPromoIcon::OnFrame() {
  if (initializing) {
    if (const auto* const listed = GamesPromoConfig::GetGames()) TakeGames(*listed);
    return;
  }
  if (engine::Time::Now() - currentIconShowTime <= showIconTime) return;
  // A next icon that is not done leaves the current one on; its start time is not renewed, so the
  // question is asked again in the next frame.
  const int next = currentIconIndex + 1;
  if (next == std::ssize(iconFiles)) return ShowIcon(kOwnSign);
  if (TextureWWWDownloader::GetTexture(iconFiles[size_t(next)]).done) ShowIcon(next);
}

void GamesPromoIcon::TakeGames(const std::vector<GamesPromoConfig::GameInfo>& listed) {
  initializing = false;
  const std::string& newGameID = GamesPromoConfig::GetNewGameID();
  std::string newLabel;
  for (const GamesPromoConfig::GameInfo& game : listed) {
    TextureWWWDownloader::GetTexture(game.iconFile);
    if (!game.newLabel.empty()) newLabel = game.newLabel;
    if (game.installLink.empty() && game.openLink.empty()) continue;
    // The index counts the games kept so far, not those listed: if the first has no link and the
    // second is new, it is 0.
    if (!newGameID.empty() && game.ID == newGameID) newGameIndex = int(iconFiles.size());
    iconFiles.push_back(game.iconFile);
  }
  if (!newLabel.empty()) newGameIndex = kOwnSign;
  ShowNew(newGameIndex != kNoGame);
  Write(textNewGame, newLabel);
  CreatePoints();
  // A front game with an open link was kept above, so index 0 exists and is that game.
  const bool beginsWithGame = !listed.empty() && !listed.front().openLink.empty();
  ShowIcon(beginsWithGame ? 0 : kOwnSign);
}

void GamesPromoIcon::CreatePoints() {
  const int count = std::min(int(iconFiles.size()) + 1, maxPoints);
  const Vec3 middle = point1->Place().LocalPosition();
  const Vec3 step(point0->Place().LocalPosition().x - middle.x, 0, 0);
  for (int k = 0; k < count; ++k) {
    SceneObject& point = SceneObject::CopyInactive(*point0, point0->Parent());
    // Centres the row on the middle: 4 dots stand at -1.5, -0.5, 0.5 and 1.5 steps.
    point.Place().SetLocalPosition(middle + step * (float(k) - float(count - 1) / 2));
    point.SetActive(true);
    points.push_back(point.Get<Renderer>());
  }
}

void GamesPromoIcon::ShowNew(bool isNew) {
  Show(bkgNormal, !isNew);
  Show(bkgNewGame, isNew);
}

void GamesPromoIcon::ShowIcon(int idx) {
  currentIconIndex = idx;
  currentIconShowTime = engine::Time::Now();
  for (const Ref<Renderer>& point : points) point->SetMaterial(pointMaterialNormal);
  if (!points.empty()) {
    // With 7 dots, the games from index 5 on share the last one.
    points[std::min(size_t(idx + 1), points.size() - 1)]->SetMaterial(idx == newGameIndex ? pointMaterialNewGame
                                                                                          : pointMaterialSelected);
  }
  // The panel's own sign stands in for an icon that is missing or still on its way.
  engine::TexturePtr icon;
  if (idx != kOwnSign)
    icon = TextureWWWDownloader::GetTexture(iconFiles[size_t(idx)], GamesPromoItem::resourcesFolder).texture;
  for (const Ref<SceneObject>& object : objectsUnderIcon) Show(object, !icon);
  Show(iconGame->Object(), icon != nullptr);
  iconGame->SetTexture(std::move(icon));
}

}  // namespace game
