// Painting as a player does it: what the ship wears at once, after a restart and in flight.
#include "economy/InTheBase.h"
#include "economy/paint/ApplyDecal.h"
#include "economy/paint/ColorsList.h"
#include "economy/paint/PlaneColorSetup.h"
#include "graphics/MeshRenderer.h"

namespace game {
namespace {

class Painting : public InTheBase {
 protected:
  // Reads the colour from the material of the _HiRes mesh, so the tests check what the ship wears
  // and not what its record says.
  static Color Worn(const PlaneBody& ship, const char* slot) {
    return ship.Object().FindBelow("_HiRes")->Get<MeshRenderer>()->GetMaterial()->GetColor(slot);
  }
  static Color Worn(const char* slot) { return Worn(*PlayerShipsInBase::planeBody, slot); }
  // A place without a decal is still there with its renderer switched off, so only enabled
  // renderers count.
  static int CountDecals(const PlaneBody& ship) {
    return int(std::ranges::count_if(ship.Object().GetAllBelow<ApplyDecal>(),
                                     [](ApplyDecal* place) { return place->Object().Get<Renderer>()->IsEnabled(); }));
  }
  static float Apart(Color a, Color b) { return glm::distance(a.AsVec4(), b.AsVec4()); }
  // Saving as bytes rounds to steps of 1/255; two steps are allowed.
  static constexpr float kAsSaved = 2.0f / 255;
};

TEST_F(Painting, ChangesOneThingOfOneShipAndLastsIntoTheFlight) {
  // Two ships of the same kind, so paint kept by kind instead of by ship would show on the second.
  docked::Begin(game, {eShip::P_fighter_A, eShip::P_fighter_A});
  const Color main = Worn("_Color1"), second = Worn("_Color2");
  Tap({"Paint", "Second colour", "Colour 7"});
  const Color picked = ColorsList::GetList()[7];
  EXPECT_EQ(Worn("_Color2"), picked);
  Tap({"Decal place 1", "Emblem 3"});
  EXPECT_EQ(CountDecals(*PlayerShipsInBase::planeBody), 1);
  Back();

  Tap({"window/next"});
  EXPECT_EQ(Worn("_Color2"), second);
  EXPECT_EQ(CountDecals(*PlayerShipsInBase::planeBody), 0);
  // With two ships, this second step comes back to the painted one, which then takes off.
  Tap({"window/next"});

  const PlaneBody& flown = TakeOff();
  game.Step(3);
  EXPECT_LT(Apart(Worn(flown, "_Color1"), main), kAsSaved);
  EXPECT_LT(Apart(Worn(flown, "_Color2"), picked), kAsSaved);
  EXPECT_EQ(CountDecals(flown), 1);
}

TEST_F(Painting, AColourThatWasLitUpBecomesItselfAgain) {
  docked::Begin(game, {eShip::P_fighter_A});
  Tap({"Paint"});
  for (const char* colour : {"Colour 1", "Colour 2"}) {
    Tap({colour});
    const Color plain = Worn("_Color1");
    Tap({"tUI_Light", "tUI_Plain"});
    EXPECT_LT(Apart(Worn("_Color1"), plain), kAsSaved);
  }
}

TEST_F(Painting, OwnColoursAreMixedOnTheShipAndKept) {
  docked::Begin(game, {eShip::P_fighter_A});
  Tap({"Paint", "Own colours", "Own colour 4", "Hues"});
  EXPECT_LT(Apart(Worn("_Color1"), {0, 1, 1, 0.5f}), 0.1f);  // the middle of all hues
  Tap({"Shades"});
  // The same cyan at half brightness and half saturation: the highest part is 0.5, and the lowest
  // is half of that, 0.25.
  EXPECT_LT(Apart(Worn("_Color1"), {0.25f, 0.5f, 0.5f, 0.5f}), 0.1f);
  game.Drag("tUI_Red slider", {300, 0});
  const Color mixed = Worn("_Color1");
  EXPECT_LT(Apart(mixed, {1, 0.5f, 0.5f, 0.5f}), 0.1f);
  Back();

  // Wipes the colour in memory and has the common data set up again, so only a colour that was
  // saved can pass.
  Player::SetCustomizedShipColor(4, {});
  Player::commonDataInitialized = false;  // as when the game is started again
  docked::Enter(game);
  EXPECT_LT(Apart(Worn("_Color1"), mixed), kAsSaved);
  EXPECT_LT(Apart(Player::GetCustomizedShipColor(4), mixed), kAsSaved);
}

// Going from text to colour and back must give the same text, so repeated saves can't drift. Shade
// 128 is tested as 80808080, the same byte in all four parts.
TEST(PaintRecord, KeepsEveryShadeThroughAnyNumberOfSaves) {
  for (int shade = 0; shade < 256; ++shade) {
    const std::string hex = fmt::format("{0:02X}{0:02X}{0:02X}{0:02X}", shade);
    EXPECT_EQ(PlaneColorSetup::RGBA2Hex(PlaneColorSetup::Hex2RGBA(hex)), hex);
  }
}

}  // namespace
}  // namespace game
