// The menu's panel that leads to the makers' other games. It shows its own sign and their icons in turn, with a dot for
// each, and stands out while one of them is new.
#pragma once

#include "online/promotion/GamesPromoConfig.h"
#include "ui/common/Common.h"

namespace game {

class GamesPromoIcon : public Behaviour {
  BEHAVIOUR(GamesPromoIcon, Behaviour)

 public:
  static constexpr int maxPoints = 7;        // the last one stands for all further games
  static constexpr double showIconTime = 3;  // seconds

  void OnStart() override;
  void OnFrame() override;

  Ref<SceneObject> bkgNormal, bkgNewGame;
  Ref<Text3D> textNewGame;
  Ref<MeshRenderer> iconGame;
  std::vector<Ref<SceneObject>> objectsUnderIcon;
  Ref<SceneObject> point0, point1;  // the dot that is copied, one step to the right of the row's middle; that middle
  MaterialPtr pointMaterialNormal, pointMaterialSelected, pointMaterialNewGame;

 private:
  static constexpr int kOwnSign = -1, kNoGame = -2;  // beside the indexes of games

  void TakeGames(const std::vector<GamesPromoConfig::GameInfo>& listed);
  void CreatePoints();
  void ShowNew(bool isNew);
  void ShowIcon(int idx);

  bool initializing = true;
  std::vector<std::string> iconFiles;
  std::vector<Ref<Renderer>> points;
  int newGameIndex = kNoGame;  // whose dot has the colour of news
  int currentIconIndex = kOwnSign;
  double currentIconShowTime = 0;
};

}  // namespace game
