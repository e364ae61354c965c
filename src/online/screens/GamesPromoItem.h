// One game in the list of the makers' other games.
#pragma once

#include "online/promotion/GamesPromoConfig.h"
#include "ui/common/Common.h"

namespace game {

class GamesPromoItem : public Behaviour {
  BEHAVIOUR(GamesPromoItem, Behaviour)

 public:
  static constexpr const char* resourcesFolder = "GamesPromo";  // of icons that are built in

  void Fill(const GamesPromoConfig::GameInfo& game, int gameIdx);  // its buttons tell the index

  Ref<SceneObject> bkgNormal, bkgNewGame, newLabel;
  Ref<MeshRenderer> icon;
  Ref<Text3D> title, info;
  Ref<SceneObject> buttonMore, buttonLink, buttonInstall;  // the first two are never shown together
};

}  // namespace game
