// The list of the makers' other games. It is filled once, when their file and all icons are there.
#pragma once

#include "online/promotion/GamesPromoConfig.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;
class GamePromoScreen;

class GamesPromoListScreen : public Behaviour {
  BEHAVIOUR(GamesPromoListScreen, Behaviour)

 public:
  void OnClickMoreInfo(int gameIdx);
  void OnClickLink(int gameIdx);  // by way of its details, if it has any
  void OnClickInstall(int gameIdx);
  void OnChangedSignToNewsletterCheckbox(bool isSigned);

  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<SceneObject> scroller, initializingInfo;
  Ref<SceneObject> waitingText, failedText;  // one of them is seen in initializingInfo
  Ref<SceneObject> itemTemplate, itemTemplateNextPos;
  Ref<CloudSave_Checkbox> newsletterCheckbox;
  Ref<SceneObject> newsletterRow, newsletterCheckboxDisabled;
  Ref<GamePromoScreen> gameScreen;

 private:
  using Games = std::vector<GamesPromoConfig::GameInfo>;

  static const GamesPromoConfig::GameInfo* GameAt(int gameIdx);
  void WaitForGames();
  void FillRows(const Games& games);
  void OpenDetails();
  void OfferNewsletter(bool isOffered);

  int showMoreInfoIdx = -1;  // the game whose details are about to open
  double showMoreInfoClickTime = 0;
};

}  // namespace game
