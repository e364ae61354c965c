/*
 * Shows the game that `Init` has stored, with its texts, links and a slide show. Enabling only
 * clears the page and sets `updateGame`; the next late frame lays it out, and later frames drive
 * the pictures, which may still be loading.
 */
#include "online/screens/GamePromoScreen.h"

#include "core/services/OpenUrl.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "online/promotion/TextureWWWDownloader.h"
#include "scene/Time.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(GamePromoScreen) {}

void GamePromoScreen::OnEnable() {
  updateGame = true;
  Write(title, "");
  Write(description, "");
  Show(screenshotTex->Object(), false);
  if (!gameInfo) engine::Log::Error("GamesPromo: GamePromoScreen - no gameInfo");
}

void GamePromoScreen::OnLateFrame() {
  if (!gameInfo) return;
  if (std::exchange(updateGame, false)) Arrange();
  if (!gameInfo->screensFiles.empty()) StepSlideShow();
}

void GamePromoScreen::Arrange() {
  Write(title, gameInfo->title);
  description->text = gameInfo->descr;
  // The lines must be broken before the bounds are read below, or the buttons would be placed by
  // the old height.
  description->Object().Send(UiMessage::BreakNow);
  const Vec3 place = belowDescription->Place().Position();
  belowDescription->Place().SetPosition({place.x, description->WorldBounds().min.y, place.z});

  Show(buttonInstall, !gameInfo->installLink.empty());
  Show(buttonLink, !gameInfo->openLink.empty() && gameInfo->openLink != GamesPromoConfig::kNoLink);
  Show(screenshotFrame, !gameInfo->screensFiles.empty());
  scroller->ContentsChanged();
}

void GamePromoScreen::StepSlideShow() {
  if (screenshotTex->Object().IsActive()) {
    if (engine::Time::Now() - lastShowScreenshotTime > screenshotShowTime)
      ShowScreenshot((currScreenshotIndex + 1) % gameInfo->screensFiles.size());
  } else if (ShowScreenshot(0)) {
    Show(screenshotTex->Object(), true);
    scroller->ContentsChanged();
    // Asks for all pictures once the first is there, so later ones are likely to be ready in time.
    for (const std::string& file : gameInfo->screensFiles) TextureWWWDownloader::GetTexture(file);
  }
}

bool GamePromoScreen::ShowScreenshot(size_t index) {
  const auto& screenshot = TextureWWWDownloader::GetTexture(gameInfo->screensFiles[index]);
  // The old picture and its time stay as they are, so the next frame tries again.
  if (!screenshot.done) return false;
  screenshotTex->SetTexture(screenshot.texture);
  const engine::Texture* const picture = screenshot.texture.get();
  // For a 4:3 picture in a 16:9 frame this is 1.33 / 1.78 = 0.75: three quarters of the width,
  // full height.
  const float wider = picture ? float(picture->Width()) / float(picture->Height()) / frameAspect : 1;
  screenshotTex->Place().SetLocalScale({std::min(wider, 1.0f), std::min(1 / wider, 1.0f), 1});
  currScreenshotIndex = index;
  lastShowScreenshotTime = engine::Time::Now();
  return true;
}

void GamePromoScreen::OnNextScreenshot() {
  // Makes the current picture's time run out, so the slide show moves on by its usual path.
  lastShowScreenshotTime = engine::Time::Now() - screenshotShowTime;
}

void GamePromoScreen::OnInstall() {
  if (gameInfo) OpenUrl::Open(gameInfo->installLink);
}

void GamePromoScreen::OnLink() {
  if (gameInfo) OpenUrl::Open(gameInfo->openLink);
}

}  // namespace game
