/*
 * Puts the same beginning and end around the scenes. A builder calls BeginScene first, draws with
 * the camera it returns, and calls EndScene last, so that keyboard, dialogue and fade are built
 * after the scene's own screens.
 */
#include "core/screens/SceneFrame.h"

#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Texture.h"
#include "physics/Layers.h"
#include "scenery/behaviours/presenting/Cap_FPS.h"
#include "state/player/Player.h"

namespace game {

Camera& BeginScene(eMusic mood) {
  if (!MUI_data::IsReady()) MUI_data::Init();   // the game was started in this scene
  SceneObject::Create("Player").Add<Player>();  // first: all others find the game loaded
  MusicManager2::Create(mood);
  SceneObject::Create("Frame rate").Add<Cap_FPS>();
  return Build::UiCamera();
}

void EndScene(Camera& camera, DialogueForm form) {
  Build::Keyboard(Build::Screen(camera, "Screen keyboard"));
  BuildDialogue(camera, form);
  BuildFade(camera);
}

MeshRenderer& BuildDrawing(const Area& area, const std::string& texture, Tone tone) {
  MeshRenderer& drawing = Build::Picture(area, texture);
  // Each drawing gets its own material, so a tone colours this one alone. Tone::text sets no
  // colour.
  auto material = std::make_shared<engine::Material>("ui", texture);
  material->SetTexture(engine::Texture::Find(texture));
  if (tone != Tone::text) material->SetColor(Build::ColourOf(tone));
  drawing.SetMaterial(std::move(material));
  return drawing;
}

Callback<> SwitchScreens(SceneObject& from, SceneObject& to) {
  // References are captured by value, because the callback outlives the parameters `from` and
  // `to`.
  return {&from, [hidden = Ref<SceneObject>(from), shown = Ref<SceneObject>(to)] {
            hidden->SetActive(false);
            shown->SetActive(true);
          }};
}

}  // namespace game
