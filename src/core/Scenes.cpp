#include "core/Scenes.h"

#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace game {
namespace {

using engine::SceneObject;

void BuildLaunch() {
  SceneObject::Create("Camera").Add<engine::Camera>().orthographic = true;
  SceneObject& title = SceneObject::Create("Title");
  title.Place().SetPosition({0, 0, 10});
  title.Add<engine::Text3D>().text = "THALVOREN";
}

}  // namespace

void RegisterScenes() {
  engine::Scenes::Register(kFirstScene, BuildLaunch);
}

}  // namespace game
