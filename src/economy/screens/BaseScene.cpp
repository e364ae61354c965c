/*
 * Puts the docked base together between BeginScene and EndScene. The room and the ships come
 * first, then the hangar's panels, then the screens that open from them. One BaseScreens is handed
 * from builder to builder and lasts only as long as this function.
 */
#include "economy/screens/BaseScene.h"

#include "core/screens/SceneFrame.h"
#include "economy/hangar/HangarRoom.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/base/BuildHangar.h"
#include "economy/screens/paint/BuildPaint.h"
#include "economy/screens/station/BuildStation.h"
#include "economy/screens/trade/BuildTrade.h"
#include "mission/dialogue/BuildBoxes.h"
#include "mission/sound/Radio.h"
#include "quests/screens/BuildJobs.h"
#include "universe/docking/IsDocked.h"
#include "universe/travel/BuildTravel.h"

namespace game {

void BuildBaseScene() {
  Camera& camera = BeginScene(eMusic::menu);
  SceneObject::Create("Hangar").Add<IsDocked>();
  BuildTravelInBase();
  SceneObject::Create("Radio").Add<Radio>();
  HangarRoom::Create(camera);
  auto& ships = SceneObject::Create("Ships").Add<PlayerShipsInBase>();

  BaseScreens base(camera);
  // Must come before the screens below: opening a screen hangs on its door's tile, and
  // BaseScreens::Tile throws if that tile is not there yet.
  BuildHangarPanels(base, ships);

  BuildTrade(base);
  BuildStation(base);
  BuildPaint(base);
  BuildDailyPay(base);
  BuildJobsAndInbox(base);

  BuildUpgrades(base);
  BuildEquipment(base);
  BuildShipShop(base, ships);
  BuildSkills(base);
  BuildBaseMenu(base, camera);
  BuildHintBubble(Build::Display(camera, "Remarks").Inside({0, BaseScreens::kTopLine}).Top(0));
  EndScene(camera);
}

}  // namespace game
