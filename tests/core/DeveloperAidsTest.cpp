// The small aids for those who build and translate the game.
#include <gmock/gmock.h>

#include "app/GameDriver.h"
#include "base/Log.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "core/testers/spare/TestAIMs.h"
#include "core/testers/spare/UpdateNames.h"
#include "data/Store.h"
#include "graphics/Text3D.h"
#include "ui/layout/spare/MUI_AutoRotation1.h"
#include "ui/layout/spare/MUI_button_creator.h"
#include "ui/layout/spare/MUI_window_grid.h"
#include "ui/text/MUI_CreateTextShadow.h"
#include "universe/expansion/ByteList.h"
#include "universe/ships/ShipPair.h"

namespace game {
namespace {

using testing::HasSubstr;

TEST(DeveloperAids, ALanguageIsCheckedAgainstEnglish) {
  Trl::SetLanguage("DE");
  Trl::AddKeys({{"tOwn", "mine"}});
  // One key that English knows and one that it does not. The second must be listed as extra, and
  // English keys that are absent here, such as tUI_No, are listed with their English text.
  engine::Store::Plain().SetText("locXX", "tUI_Yes=Jo\ntStray=?\n");
  Trl::Test("XX");
  // The report spans several lines of the log, so they are joined before the search.
  std::string log;
  for (const engine::Log::Line& line : engine::Log::Lines()) log += line.text;
  EXPECT_THAT(log, HasSubstr("locXX - 1 extra keys:\ntStray"));
  EXPECT_THAT(log, HasSubstr("\ntUI_No=No\n"));
  // Brings German back after the check. Keys added by hand outlast the reload, and nothing of the
  // tested language may stay behind.
  Trl::Reload();
  EXPECT_EQ(Trl::GetDictionary().at("tUI_Yes"), "Ja");
  EXPECT_TRUE(Trl::Has("tOwn") && !Trl::Has("tStray"));
  Trl::RemoveKeys({{"tOwn", ""}});
  EXPECT_FALSE(Trl::Has("tOwn"));
}

TEST(DeveloperAids, TheSingleValueStoreKeepsWhatItCannotRead) {
  // Text that cannot be parsed comes back untouched, so a damaged save is not overwritten. The
  // second value loses its spaces, which shows that it was really read and written anew.
  for (const auto& [stored, after] : {std::pair("{cut", "{cut"), {R"({ "a": 1 })", R"({"a":1})"}}) {
    SaveWrapper::SetString("saveGame", stored);
    SaveWrapper::LoadWrapper();
    SaveWrapper::StoreWrapper();
    EXPECT_EQ(SaveWrapper::GetString("saveGame"), after);
  }
}

TEST(DeveloperAids, TheTwoAimRulesDiffer) {
  TestAIMs& aim = SceneObject::Create("Aim").Add<TestAIMs>();
  aim.enemies = SceneObject::Create("Enemies");
  // The hull behind is the nearest at 10, one is straight ahead at 300, one stands at 45 degrees,
  // and the last is ahead but out of reach at 1001.
  for (const auto& [name, place] : {std::pair("behind", Vec3(0, 0, -10)),
                                    {"ahead", Vec3(0, 0, 300)},
                                    {"aside", Vec3(300, 0, 300)},
                                    {"too far", Vec3(0, 0, 1001)}})
    SceneObject::Create(name, aim.enemies.Get()).Place().SetPosition(place);
  aim.v2 = true;
  EXPECT_EQ(aim.Pick()->GetName(), "ahead");
  // v2 is still set, so this also shows that v1 goes first when both are on. It takes the nearest,
  // even behind.
  aim.v1 = true;
  EXPECT_EQ(aim.Pick()->GetName(), "behind");
}

TEST(DeveloperAids, EntriesAreNamedAfterTheirShips) {
  engine::GameDriver game;
  SceneObject& top = SceneObject::Create("Catalogue");
  SceneObject &group = SceneObject::Create("Group", &top), &entry = SceneObject::Create("New", &group);
  // Both carry the same ship, yet the group keeps its name and just the entry inside it is
  // renamed.
  group.Add<ShipPair>().shipID = entry.Add<ShipPair>().shipID = eShip::CI_interceptor;
  top.Add<UpdateNames>().updateNow = true;
  game.Step(2);
  EXPECT_EQ(group.GetName() + " " + entry.GetName(), "Group CI_interceptor");
}

TEST(DeveloperAids, ButtonsAreSetUpAndSnapped) {
  SceneObject &window = SceneObject::Create("Window"), &button = SceneObject::Create("Button");
  Text3D& label = SceneObject::Create("Label", &button).Add<Text3D>();
  auto& creator = SceneObject::Create("Creator", &button).Add<MUI_button_creator>();
  // A size of 0 leaves that side of the scale as it was, hence the 1 in the result.
  creator.buttonSize = {2, 0};
  creator.textAddShadow = true;
  creator.UpdateInEditor();
  // The second call must find the shadow of the first and not add another.
  creator.UpdateInEditor();
  EXPECT_EQ(button.Place().LocalScale(), Vec3(2, 1, 1));
  EXPECT_EQ(label.Object().GetAll<MUI_CreateTextShadow>().size(), 1u);

  window.Place().SetLocalScale({10, 6, 1});
  auto& grid = SceneObject::Create("Grid", &window).Add<MUI_window_grid>();
  using enum MUI_window_grid_line::eAlign;
  // The first line sets x and the second y of the same button. The window is 10 by 6, so its edges
  // lie at 5 and -3, and a margin of 1 leads to 4 and -2. The button's own width is not taken off.
  grid.lines = {{.alignTo = right, .margin = 1, .alignObject = button},
                {.alignTo = bottom, .margin = 1, .alignObject = button}};
  grid.Align();
  EXPECT_EQ(button.Place().LocalPosition(), Vec3(4, -2, 0));
}

TEST(DeveloperAids, ThePictureTurnsOnlyInAllowedWays) {
  using engine::Orientation;
  using enum Orientation::Way;
  engine::GameDriver game;
  SceneObject::Create("Rotation").Add<MUI_AutoRotation1>();
  // The order matters: portrait and face up keep what was shown before, which is the first case.
  // The last one proves that the picture can still turn.
  for (const auto& [held, shown] : {std::pair(landscapeRight, landscapeRight),
                                    {portrait, landscapeRight},
                                    {faceUp, landscapeRight},
                                    {landscapeLeft, landscapeLeft}}) {
    Orientation::SetOfDevice(held);
    game.Step(2);
    EXPECT_EQ(Orientation::OfScreen(), shown);
  }
}

TEST(DeveloperAids, AByteListIsWalkedUpwards) {
  ByteList list;
  // Added out of order and with both ends of the range. 255 is the hard one, since a counter of
  // eight bits would wrap to 0 after it and never finish.
  for (const uint8_t member : {255, 0, 64}) list.Add(member);
  std::vector<int> walked;
  for (const uint8_t member : list) walked.push_back(member);
  EXPECT_THAT(walked, testing::ElementsAre(0, 64, 255));
}

}  // namespace
}  // namespace game
