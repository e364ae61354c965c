// One of the makers' other games: its description, below that its links, and below those its screenshots in turn.
#pragma once

#include "online/promotion/GamesPromoConfig.h"
#include "ui/common/Common.h"

namespace game {

class MUI_ClippedScroll;

class GamePromoScreen : public Behaviour {
  BEHAVIOUR(GamePromoScreen, Behaviour)

 public:
  static constexpr double screenshotShowTime = 4;  // seconds

  void Init(const GamesPromoConfig::GameInfo& game) { gameInfo = game; }  // before it is shown
  void OnInstall();
  void OnLink();
  void OnNextScreenshot();

  void OnEnable() override;
  void OnLateFrame() override;

  Ref<MUI_ClippedScroll> scroller;
  Ref<Text3D> title, description;
  Ref<SceneObject> belowDescription;  // holds buttons and screenshot; its place is their upper edge
  Ref<SceneObject> buttonInstall, buttonLink, screenshotFrame;
  Ref<MeshRenderer> screenshotTex;
  float frameAspect = 1;  // width by height

 private:
  void Arrange();
  void StepSlideShow();
  bool ShowScreenshot(size_t index);  // false while it is on its way

  std::optional<GamesPromoConfig::GameInfo> gameInfo;
  bool updateGame = false;
  double lastShowScreenshotTime = 0;
  size_t currScreenshotIndex = 0;
};

}  // namespace game
