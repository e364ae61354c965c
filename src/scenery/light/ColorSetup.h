// Lets the scene's camera draw into a picture of at most about 250 pixels an inch, and shows that picture on a square
// behind the interface, which stays sharp. Screen places of that camera are then pixels of the picture: see
// `Camera::PictureWidth`.
#pragma once

#include "graphics/Camera.h"
#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class ColorSetup : public engine::Behaviour {
  BEHAVIOUR(ColorSetup, Behaviour)

 public:
  // With its square, for a scene that has both cameras.
  static ColorSetup& Create(engine::Camera& sceneCamera, engine::Camera& interfaceCamera);

  static bool IsEnabled();                        // testers can let the camera draw straight to the screen
  static bool Change();                           // applies the present display settings
  static void Set(engine::MaterialPtr material);  // the colour style of a place
  static bool IsQuad(const engine::SceneObject& object) { return instance && instance->quad == &object; }
  static int GetChangedSettingsChecksum();
  static std::string GetResolutionText();  // "1280x720"; "" without a set-up

  void OnEnable() override;
  void OnFrame() override;
  void OnDestroy() override;

  engine::Ref<engine::Camera> cam, cam2, cam3;  // in drawing order; only the first must be there
  engine::Ref<engine::SceneObject> quad;
  float resolution = -1;  // the picture's size as a share of the screen's, 0.1 to 1; less with simple graphics

  static inline engine::RenderTexturePtr renderTexture;
  static inline engine::Ref<ColorSetup> instance;

 private:
  void DrawToScreen();
  void DrawToPicture();
  engine::RenderTexturePtr CreateRT(bool withDepth, std::string_view name) const;
  void SetupOpaqueCommand();

  int currentSettingsChecksum = 0;
};

}  // namespace game
