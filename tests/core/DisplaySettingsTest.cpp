/*
 * Drives the display section of the settings through its buttons and checks what is offered,
 * applied and stored. The fixture wires a bare section by hand, with a list of modes and a window
 * whose size is not in that list. A choice stays pending until it is applied, and it is dropped
 * when the section is switched off. The last test uses the real scenes and a process of its own,
 * so that a later start can show whether the chosen quality was kept.
 */
#include "OwnProcess.h"
#include "app/DisplayChoice.h"
#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "core/screens/settings/DisplaySettings.h"
#include "graphics/Quality.h"
#include "graphics/Text3D.h"

namespace game {
namespace {

using engine::Screen;

class DisplaySettingsTest : public testing::Test {
 protected:
  DisplaySettingsTest() {
    // 1280 x 720 appears twice with different refresh rates, but must be offered once.
    Screen::SetModes({{1280, 720, 60}, {1280, 720, 75}, {1920, 1080, 60}});
    // Inactive until its controls are set, because the section uses them as soon as it wakes.
    SceneObject& object = SceneObject::CreateInactive("Settings");
    auto& section = object.Add<DisplaySettings>();
    section.resolution.value = SceneObject::Create("Size").Add<Text3D>();
    section.resolution.next = SceneObject::Create("Next");
    section.resolution.next_off = SceneObject::Create("No next");
    section.buttonApplyResolution = SceneObject::Create("Apply");
    settings = section;
    object.SetActive(true);
  }
  std::string Size() { return settings->resolution.value->text; }
  bool CanApply() { return settings->buttonApplyResolution->IsActive(); }

  engine::GameDriver game{1600, 900};
  Ref<DisplaySettings> settings;
};

TEST_F(DisplaySettingsTest, OffersEachSizeOnce) {
  EXPECT_EQ("1920 x 1080", Size());  // the window's own size is not among them
  EXPECT_FALSE(settings->resolution.next->IsActive());
  EXPECT_TRUE(settings->resolution.next_off->IsActive());
  settings->OnPrevResolution();
  // There are two sizes, so the second step has nowhere to go. It must stay at the smallest and
  // not wrap round to the largest.
  settings->OnPrevResolution();
  EXPECT_EQ("1280 x 720", Size());
  EXPECT_TRUE(CanApply());

  settings->Object().SetActive(false);  // what was not applied is forgotten
  settings->Object().SetActive(true);
  EXPECT_EQ("1920 x 1080", Size());
  EXPECT_FALSE(CanApply());
}

TEST_F(DisplaySettingsTest, AppliesAndRemembersTheChoice) {
  settings->OnPrevResolution();
  // Switched twice and thus back where it was, so the stored choice must not say full screen.
  settings->OnSwitchFullscreen(true);
  settings->OnSwitchFullscreen(true);
  EXPECT_TRUE(CanApply());
  settings->OnApplyResolutionChanges();
  game.Step(6);
  EXPECT_FALSE(CanApply());
  const auto stored = engine::DisplayChoice::Stored();
  EXPECT_EQ(1280, stored.width);
  EXPECT_EQ(720, stored.height);
  EXPECT_FALSE(stored.fullScreen);
}

TEST(DisplayQuality, IsChosenInTheSettingsAndOutlastsTheStart) {
  InOwnProcess([] {
    Screen::SetModes({{1920, 1080, 60}});
    RegisterScenes();
    engine::GameDriver game;
    game.Start("menu");
    game.Tap("Settings");
    const DisplaySettings& section = *SceneObject::FindFirst<DisplaySettings>();
    EXPECT_EQ(section.quality.value->text, "Medium");
    section.quality.next->Send(UiMessage::Click);
    EXPECT_TRUE(section.quality.next_off->IsActive() && !section.quality.next->IsActive());
    section.buttonApplyResolution->Send(UiMessage::Click);
    // Applying the quality does not bring the window to the 1920 of the listed mode.
    EXPECT_EQ(Screen::Width(), 1280);
  });
  // Needed again, since the scenes above were registered in the other process.
  RegisterScenes();
  engine::GameDriver game;
  game.Start(kFirstScene);
  EXPECT_EQ(engine::Quality::Level(), 2);
}

}  // namespace
}  // namespace game
