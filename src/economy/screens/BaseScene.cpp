#include "economy/screens/BaseScene.h"

#include "core/screens/SceneFrame.h"
#include "core/touch/BaseCamera.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/screens/hangar/BuildHangar.h"
#include "graphics/Camera.h"
#include "mission/sound/Radio.h"
#include "quests/screens/BuildJobs.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/space/SpaceBackdrop.h"
#include "universe/docking/IsDocked.h"
#include "universe/travel/BuildTravel.h"

namespace game {
namespace {

// The camera turns round the place where the ship stands.
Camera& BuildCamera() {
  SceneObject& pivot = SceneObject::Create("Camera pivot");
  pivot.Place().SetLocalEuler({12, 150, 0});
  BaseCamera& base = pivot.Add<BaseCamera>();
  Camera& camera = BuildSceneCamera(&pivot);
  camera.Place().SetLocalPosition({0, 0, -20});
  base.cam = camera.Object();
  return camera;
}

}  // namespace

void BuildBaseScene() {
  Camera& camera = BeginScene(eMusic::menu);
  SceneObject::Create("Hangar").Add<IsDocked>();
  BuildTravelInBase();
  SceneObject::Create("Radio").Add<Radio>();
  Camera& sceneCamera = BuildCamera();
  BuildSpaceBackdrop({.view = SpaceBackdropOptions::View::base, .camera = &sceneCamera});
  ColorSetup::Create(sceneCamera, camera).Object().Add<GraphicQuality>();
  auto& ships = SceneObject::Create("Ships").Add<PlayerShipsInBase>();
  ships.hangarPos = SceneObject::Create("Stand");

  BaseScreens base(camera);
  BuildHangarPanels(base, ships);

  // One line for each door.
  // Door::trade

  // Door::station

  // Door::paint

  // Door::dailyPay

  BuildJobsAndInbox(base);

  BuildBaseMenu(base, camera);
  EndScene(camera);
}

}  // namespace game
