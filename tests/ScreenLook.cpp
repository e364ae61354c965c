/*
 * Steps a game through its screens and checks at each look that the active texts are neither
 * shrunk too far nor beyond the screen's edge. Open, Tap and Scroll move the game, let it settle
 * and end in Look, which hands each shown text to LookAt. LookInTurn instead writes the texts of
 * one family into a single place and checks them there. Size comes from the test's parameter, and
 * language is whatever Trl has set at that moment.
 */
#include "ScreenLook.h"

#include <SDL2/SDL_stdinc.h>

#include "core/screens/Scenes.h"
#include "core/services/GameConfig.h"
#include "core/services/Trl.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "ui/common/Common.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

using engine::Screen;

ScreenLook::ScreenLook() {
  const auto [width, height] = GetParam();
  PrepareForPictures(width, height);
  game = std::make_unique<engine::GameDriver>(width, height);
  RegisterScenes();
}

std::vector<const char*> ScreenLook::Languages() {
  if (const char* only = std::getenv("ONLY")) return {only};
  // Static because the pointers returned point into these strings, which must outlive the call.
  static const std::vector<LocalizationInfo> all = GameConfig::GetLocalizationsInfo(false);
  std::vector<const char*> codes;
  for (const LocalizationInfo& language : all) codes.push_back(language.languageCode.c_str());
  return codes;
}

bool ScreenLook::TakesPictures() {
  return std::getenv("PICTURES") != nullptr;
}

void ScreenLook::PrepareForPictures(int width, int height) {
  if (!TakesPictures()) return;
  // The 1 replaces a value that is already set.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  engine::GraphicsDevice::Open({.width = width, .height = height, .waitForDisplay = false, .visible = false});
}

void ScreenLook::Open(const char* scene, double seconds) {
  game->Start(scene);
  game->StepSeconds(seconds);
  Look(scene);
}

void ScreenLook::Tap(std::string_view control, const std::string& name) {
  // A failed tap is reported, but the look still follows.
  EXPECT_TRUE(game->Tap(control)) << control;
  game->StepSeconds(0.5);
  Look(name);
}

void ScreenLook::Scroll(const std::string& name) {
  const Vec2 size(Screen::Width(), Screen::Height());
  // On a screen of 1280 by 720 the finger goes from (640, 108) to (640, 540).
  game->DragAt(size * Vec2(0.5f, 0.15f), size * Vec2(0.5f, 0.75f));
  game->StepSeconds(0.5);
  Look(name);
}

void ScreenLook::Look(const std::string& name) {
  for (const Text3D* text : SceneObject::FindAll<Text3D>())
    if (!text->text.empty() && text->IsActive()) LookAt(*text, name);
  if (TakesPictures())
    Screen::Capture(fmt::format("{}/{}_{}_{}.png", std::getenv("PICTURES"), name, Screen::Width(), Trl::GetLanguage()));
}

void ScreenLook::LookInTurn(const Ref<Text3D>& place, std::string_view family,
                            const std::function<void(const std::string&)>& show) {
  ASSERT_TRUE(place) << family;
  int looks = 0;
  for (const auto& [key, text] : Trl::GetDictionary()) {
    if (!key.starts_with(family)) continue;
    show(key);
    LookAt(*place, key);
    ++looks;
  }
  // A misspelt family would match no key and otherwise pass without a single look.
  EXPECT_GT(looks, 0) << family;
}

void ScreenLook::LookAt(const Text3D& text, const std::string& name) {
  const std::string what = Trl::GetLanguage() + " " + name + ": " + text.text;
  EXPECT_GE(text.Place().LocalScale().x, 0.75f) << what;
  // The scale above is checked inside lists as well; only the position is not.
  if (text.Object().GetUpwards<MUI_ClippedScroll>()) return;  // it may be scrolled out of sight
  const Camera& camera = *SceneObject::Find("MUI_Camera")->Get<Camera>();
  // The shift comes before the &, so a text on layer 5 tests bit 5 of the camera's mask. What this
  // camera does not draw cannot be measured with it.
  if (!(camera.layers >> text.Object().Layer() & 1)) return;
  const engine::Bounds box = text.WorldBounds();
  const Vec3 low = camera.WorldToScreen(box.min), high = camera.WorldToScreen(box.max);
  // One pixel of tolerance on each side: at a width of 1280, x may run from -1 to 1281.
  EXPECT_TRUE(low.x >= -1 && low.y >= -1 && high.x <= float(Screen::Width()) + 1 &&
              high.y <= float(Screen::Height()) + 1)
      << what;
}

}  // namespace game
