// An empty scene with a camera that stands for the chase camera, into which tests put scenery.
#pragma once

#include "app/GameDriver.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/Camera.h"
#include "physics/Layers.h"
#include "scene/Scenes.h"
#include "scenery/ground/Location.h"

namespace game {

class PlaceStage : public engine::GameDriver {
 public:
  static constexpr int kFramesToBuild = 20;

  PlaceStage() {
    engine::Scenes::Register("stage", [] {
      auto& camera = engine::SceneObject::Create("Camera").Add<engine::Camera>();
      camera.fieldOfView = PlaneCamera::currentFOV = PlaneCamera::kUsualFOV;
      camera.near = 2;
      camera.far = 20000;
      camera.Sees(engine::Layers::kMui, false);
      PlaneCamera::t = camera.Object();
    });
    Start("stage");
  }

  // In a fresh scene; nothing of it has started yet.
  engine::SceneObject& Enter(eLocation kind) {
    Start("stage");
    return engine::SceneObject::Copy(*Location::GetLocationPrefab(kind));
  }

  // Its OnCreate runs when `furnish` has set its fields.
  template <class T, class Furnish>
  static T& Make(Furnish furnish) {
    engine::SceneObject& object = engine::SceneObject::CreateInactive("Scenery");
    T& made = object.Add<T>();
    furnish(made);
    object.SetActive(true);
    return made;
  }

  static engine::Transform& Eye() { return PlaneCamera::t->Place(); }

  static std::vector<eLocation> Kinds() {
    std::vector<eLocation> kinds = engine::ValuesOf<eLocation>();
    std::erase(kinds, eLocation::planet);
    std::erase(kinds, eLocation::asteroidsBelt);
    return kinds;
  }
};

}  // namespace game
