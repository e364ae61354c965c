/*
 * Stores a text under the key that MUI_data uses, has it loaded and saved, and checks what was
 * written back. The text holds the switches as digits 0 and 1, then a bar, then the sliders with
 * an x between them.
 */
#include "core/services/MUI_data.h"
#include "data/Store.h"

namespace game {
namespace {

using engine::Store;

// A trip through Load and Save shows what MUI_data made of the text, with its gaps filled in.
std::string Loaded(const std::string& stored) {
  Store::Plain().SetText("MUI_data8", stored);
  MUI_data::Load();
  MUI_data::Save();
  return Store::Plain().GetText("MUI_data8");
}

// Settings to come stand behind those of today.
auto Holds(const std::string& switches, const std::string& sliders) {
  // MatchesRegex compares the whole text, so the open ends of the pattern are what admits further
  // switches and sliders.
  return testing::MatchesRegex(switches + "[01]*\\|" + sliders + ".*");
}

TEST(SettingsStore, KeepsWhatIsStoredAndDefaultsForTheRest) {
  const std::string switches = "0110100101000001", sliders = "0.8x1x0.8x0.5x0.5x0.9x1x1";
  MUI_data::InitDefaults();
  MUI_data::Save();
  EXPECT_THAT(Store::Plain().GetText("MUI_data8"), Holds(switches, sliders));

  EXPECT_THAT(Loaded(""), Holds(switches, sliders));
  // Ten switches are given and the other six come from the defaults, which end in 000001.
  EXPECT_THAT(Loaded("1000000000"), Holds("1000000000000001", sliders));
  // A decimal comma is read like a point, and sliders that are missing take their defaults.
  EXPECT_THAT(Loaded(switches + "|0,1x0.2x0.3"), Holds(switches, "0.1x0.2x0.3x0.5x0.5x0.9x1x1"));
  // The word cannot be read as a number, so that slider alone falls back to its default of 1.
  EXPECT_THAT(Loaded(switches + "|1.7xloudx0.8"), Holds(switches, "1.7x1x0.8x0.5x0.5x0.9x1x1"));
}

TEST(SettingsStore, LoadsItselfForSwitches) {
  Store::Plain().SetText("MUI_data8", "0010");
  // Nothing has called Load here, so Switch must do it before it flips the stored 0.
  MUI_data::Switch(eCheck::friendsOnRadar);
  EXPECT_TRUE(MUI_data::Get(eCheck::friendsOnRadar));
  MUI_data::SetFloat(eSlider::volumeMusic, 1.7f);
  EXPECT_EQ(1, MUI_data::GetFloat(eSlider::volumeMusic));
  MUI_data::SetFloat(eSlider::volumeMusic, -0.2f);
  EXPECT_EQ(0, MUI_data::GetFloat(eSlider::volumeMusic));
  // The value num stands behind the last real entry. Writing to it does nothing, and reading it
  // gives false or 0.
  MUI_data::Set(int(eCheck::num), true);
  MUI_data::SetFloat(eSlider::num, 1);
  EXPECT_FALSE(MUI_data::Get(eCheck::num));
  EXPECT_EQ(0, MUI_data::GetFloat(eSlider::num));
}

}  // namespace
}  // namespace game
