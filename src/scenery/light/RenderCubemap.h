// Takes a picture of sky and ground all round, once in a scene, for surfaces that mirror them: sharp in
// "_SkyCubeGlass", and ever more blurred in "_SkyCube", "_SkyCubeLightBlur" and "_SkyCubeBlur".
//
// The card does the blurring: this object's renderer is a box that shows "_SkyCubeBlur" six times over, each time
// turned a little, and it is drawn into one small cube map after the other.
#pragma once

#include "graphics/Camera.h"
#include "scene/Behaviour.h"

namespace game {

class RenderCubemap : public engine::Behaviour {
  BEHAVIOUR(RenderCubemap, Behaviour)

 public:
  void RenderCM();
  void UpdateWholeCubemapNow(int faceMask);
  static void PrepareRotation(float blurAngle);  // degrees

  void OnStart() override;
  void OnDestroy() override;

  int skipFrames = 5;
  engine::Ref<engine::SceneObject> cameraPos;  // none: its own object

 private:
  engine::Routine RenderWhenSceneStands();
  void CreateCamera();
  void ShowBlurBox(bool shown);
  void Exit();

  engine::Ref<engine::Camera> cam;
};

}  // namespace game
