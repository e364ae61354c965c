/*
 * Plays the star map as a user does, by touch and by pad, and checks what the choice of a fleet
 * leads to. A tap or the pad sets the fleet in JumpManager, the window shows the plan for its
 * distance and thrust, and the jump then changes the player's place, time and fuel. Most cases
 * share one scene and step the game after an input, since the screen follows only in later frames.
 * The plan's times and the ribbon of the path are checked without that scene.
 */
#include "PadWalk.h"
#include "app/GameDriver.h"
#include "core/services/MUI_data.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/BuildBoxes.h"
#include "scene/Scenes.h"
#include "state/player/PlayerShip.h"
#include "universe/SmallGalaxy.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/screens/FleetWindow.h"
#include "universe/screens/JumpLocationsInitializer.h"
#include "universe/screens/MapPath.h"
#include "universe/screens/StarMap.h"
#include "universe/ships/FuelTank.h"
#include "universe/travel/JumpManager.h"
#include "universe/travel/JumpPlan.h"

namespace game {
namespace {

TEST(JumpPlan, MoreThrustMakesFlightsShorter) {
  struct Case {
    float distance, thrust;
    int thrustTime, flightTime;
  };
  // Thrust time counts in tens of minutes and flight time in hours. For 5000 their product stays
  // 150: 30 * 5, 15 * 10 and 1 * 150. Four times the distance doubles both at full thrust, 60 and
  // 10. Neither falls below 1, and a thrust out of range counts as the nearest end.
  for (const Case& c : {Case{5000, 1, 30, 5},
                        {5000, 0.5f, 15, 10},
                        {5000, 0, 1, 150},
                        {100, 1, 6, 1},
                        {100, 0, 1, 6},
                        {288, 1, 6, 1},
                        {20000, 1, 60, 10},
                        {5000, 1e30f, 30, 5},  // no slider goes so far, but a settings text may
                        {5000, -1e30f, 1, 150}}) {
    const JumpPlan plan(c.distance, c.thrust);
    EXPECT_EQ(plan.thrustTime, c.thrustTime) << c.distance << " " << c.thrust;
    EXPECT_EQ(plan.flightTime, c.flightTime) << c.distance << " " << c.thrust;
  }
}

// The player starts at y = -2000 and SS1 is at y = 3000, so the flight is 5000 long, the first
// distance in the table above. That is where the hours and the fuel in the cases below come from.
class StarMapTest : public testing::Test {
 protected:
  StarMapTest() {
    engine::Scenes::Register("map", [] {
      // This clears the map, so it has to come before the fleets, and the fleets before the map
      // that shows them.
      BuildSmallGalaxy();
      MUI_data::Init();
      AddFleet("SS1", {0, 3000, 0}, {eShip::station_A_farm, eShip::station_A_landing_hangar})->SetName("Rust Harbour");
      // F1 is at the very point of SS1, so that taps there have two fleets to choose from.
      AddFleet("F1", {0, 3000, 0})->SetName("Scouts");
      AddFleet("F2", {-2000, 0, 0}, {eShip::frigate})->state = eFleetState::hidden;
      Player::spacePosition = {0, -2000, 0};
      Camera& camera = Build::UiCamera();
      BuildFade(camera);
      StarMap::Create(camera).Show();
    });
    game.Start("map");
    game.Step(3);
  }

  engine::GameDriver game;
};

TEST_F(StarMapTest, APadChoosesAFleetAndJumps) {
  using enum engine::PadElement;
  Player::AddShip(eShip::P_interceptor_A);
  // A jump ends in this scene, so it must exist, even if empty.
  engine::Scenes::Register("mission", [] {});
  EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty());
  game.PressPad(north);
  game.Step(2);
  EXPECT_EQ(SelectedByPad(), "tUI_StarSystem");
  const SceneObject& stars = *SceneObject::Find("Stars");
  // A copy, because the reference to Stars follows the object as it moves.
  const Vec3 before = stars.Place().Position();
  game.PressPad(rightStickX, 0.2);
  EXPECT_LT(stars.Place().Position().x, before.x);
  game.PressPad(east);

  ASSERT_TRUE(ChooseByPad(game, "SS1"));
  EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty()) << "with the jump's window";
  game.Tap("SS1");
  // After a touch, the first press only brings back the pad's selection. The player must still be
  // at y = -2000.
  game.PressPad(south);
  game.Step(2);
  EXPECT_LT(Player::spacePosition.y, 0) << "after a touch this one only selects";
  game.Tap("SS1");
  // This press does jump, to SS1 at y = 3000.
  game.PressPad(west);
  game.Step(2);
  EXPECT_GT(Player::spacePosition.y, 0);
}

TEST_F(StarMapTest, APadStartsOnTheFleetThatBlinks) {
  game.PushStick(engine::PadElement::leftStickX, 0);
  StarMap& map = *SceneObject::FindAll<StarMap>().front();
  for (const char* fleet : {"F1", "SS1"}) {
    map.Hide();
    // The fleet is marked while the map is hidden, because Show decides where the pad begins. F1
    // and SS1 share one point, so the right answer has to come from the id.
    FleetMapSelection::Add(fleet);
    map.Show();
    game.Step(4);
    EXPECT_EQ(SelectedByPad(), fleet);
  }
}

TEST_F(StarMapTest, WithoutFuelThePadIsLedToTheThrust) {
  const PlayerShipPtr ship = Player::AddShip(eShip::P_interceptor_A);
  // Leaves 40 units in the tank, too few for a flight at full thrust.
  ship->missingFuel = ship->GetPrefab()->Get<FuelTank>()->maxCapacity - 40;
  // Chosen by pad at first, then by touch, so that in the second round the failed jump is the
  // first press of the pad.
  for (const bool isFirstPress : {false, true}) {
    ASSERT_TRUE(isFirstPress ? game.Tap("SS1") : ChooseByPad(game, "SS1"));
    const float thrust = MUI_data::GetFloat(eSlider::fuel);
    game.PressPad(engine::PadElement::west);
    game.Step(2);
    // Left lowers the thrust only if the refused jump has moved the selection to its slider.
    game.PressPad(engine::PadElement::left, 0.1);
    EXPECT_LT(MUI_data::GetFloat(eSlider::fuel), thrust) << isFirstPress;
  }
}

TEST_F(StarMapTest, NamesStayWhileOneLooksAtTheGalaxy) {
  const auto places = [] {
    std::vector<Vec2> found;
    for (const Text3D* name : SceneObject::Find("Planets")->GetAllBelow<Text3D>())
      found.emplace_back(name->Place().Position());
    return found;
  };
  // The places are compared exactly, so even a small shift on the way to the galaxy and back would
  // show.
  const std::vector<Vec2> before = places();
  for (const char* view : {"tUI_Galaxy", "tUI_StarSystem"}) {
    ASSERT_TRUE(game.Tap(view));
    game.Step(2);
  }
  EXPECT_EQ(places(), before);
}

TEST_F(StarMapTest, OffersNoJumpToWhereThePlayerIs) {
  // Less than one unit off on each axis still counts as being there: the window opens, but without
  // the button.
  Player::spacePosition = {0.9f, 3000.9f, 0};
  FleetManager::GetFleetByID("SS1")->GenerateSquadrons(Vec3(0));  // it is in the sky
  game.Tap("SS1");
  EXPECT_TRUE(game.Shows("Distance") && !game.Find("Jump"));
}

TEST_F(StarMapTest, ShowsWhatIsInTheTank) {
  const PlayerShipPtr ship = Player::AddShip(eShip::P_interceptor_A);
  const FuelTank& tank = *ship->GetPrefab()->Get<FuelTank>();
  ship->missingFuel = tank.maxCapacity - 40;
  game.Tap("SS1");
  // Full thrust lasts 30 steps of ten minutes, and burn10min is the fuel for one step. The product
  // is more than the 40 units left, hence the colour of danger.
  const SceneObject* const fuel = game.Find(fmt::format("{} of 40", 30 * tank.burn10min));
  ASSERT_TRUE(fuel);
  EXPECT_EQ(fuel->Get<Text3D>()->GetColor(), Build::ColourOf(Tone::danger));
}

TEST_F(StarMapTest, TellsAboutFleetsAndPlansTheJump) {
  EXPECT_TRUE(game.Shows("Day"));
  // F2 is hidden, so the map has no object for it.
  EXPECT_EQ(game.Find("F2"), nullptr);
  ASSERT_TRUE(game.Tap("SS1"));
  game.Step(2);
  const std::string first = JumpManager::GetFleet()->GetMyName();
  EXPECT_TRUE(game.Shows(first));
  // The 30 steps of ten minutes from the plan. At half thrust they become 15, or 2h 30m, and the
  // flight takes 10 hours.
  EXPECT_TRUE(game.Shows("5h 00m"));
  MUI_data::SetFloat(eSlider::fuel, 0.5f);
  game.Step(2);
  EXPECT_TRUE(game.Shows("2h 30m"));
  EXPECT_TRUE(game.Shows("10h"));

  ASSERT_TRUE(game.Tap("SS1"));  // both are there: the next tap shows the other one
  game.Step(2);
  EXPECT_NE(JumpManager::GetFleet()->GetMyName(), first);
  EXPECT_TRUE(game.Shows(JumpManager::GetFleet()->GetMyName()));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(StarMapTest, NoNumberOfTapsShowsWhoHides) {
  AddFleet("Ambush", {0, 3000, 0})->state = eFleetState::hidden;
  // Two known fleets are at this point, so four taps go round them twice and would reach the third
  // if it took part.
  for (int taps = 0; taps < 4; ++taps) {
    ASSERT_TRUE(game.Tap("SS1"));
    game.Step(2);
    EXPECT_NE(JumpManager::GetFleet()->id, "Ambush");
  }
}

TEST_F(StarMapTest, AnAmbushLeavesTheWayToItsPlaceOpen) {
  // This fleet is tied to a place by its id, where the others here are given a position.
  const auto ambush = std::make_shared<Fleet>("Ambush", "P3_o", eFleetState::hidden, true);
  ambush->AddShips(eShip::CI_fighter, 1, 0);
  FleetManager::Add(ambush);
  // The places were set up before the ambush existed; this sets them up again with it in the
  // galaxy.
  SceneObject::FindFirst<JumpLocationsInitializer>()->OnEnable();
  game.Step(2);
  ASSERT_TRUE(game.Tap("P3_o"));
  // The tap must give the temporary fleet of an empty place, without betraying the ambush. Only
  // after the jump is the ambush among the fleets around the player.
  ASSERT_TRUE(FleetManager::IsTmpFleet(JumpManager::GetFleet()));
  Player::JumpTo(JumpManager::GetFleet());
  FleetManager::CalculateFleetsAroundPlayer();
  EXPECT_THAT(FleetManager::fleetsAround, testing::Contains(ambush));
}

TEST_F(StarMapTest, JumpsWhenToldTo) {
  engine::Scenes::Register("mission", [] {});
  PlayerShip& ship = *Player::AddShip(eShip::P_interceptor_A);
  // The tank holds 200 and the flight burns 60. With 141 missing 59 are left, and the jump is
  // refused; with 140 missing it just succeeds and empties the tank.
  ship.missingFuel = 141;
  ASSERT_TRUE(game.Tap("SS1"));
  game.Step(2);
  ASSERT_TRUE(game.Tap("Jump"));
  EXPECT_EQ(Player::GetTime(), 0);  // one unit too few
  ship.missingFuel = 140;
  ASSERT_TRUE(game.Tap("SS1"));
  game.Step(2);
  ASSERT_TRUE(game.Tap("Jump"));
  ASSERT_TRUE(game.Tap("Jump"));  // impatient: it is one jump all the same
  EXPECT_EQ(ship.missingFuel, 200);
  // One flight of 5 hours. A second jump would have added to the time.
  EXPECT_EQ(Player::GetTime(), 5);
  EXPECT_EQ(Player::spacePosition, engine::Vec3(0, 3000, 0));
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "mission"; }, 3));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(StarMapTest, ShowsEmptyPlacesAndTheGalaxy) {
  ASSERT_TRUE(game.Tap("P3_o"));
  game.Step(2);
  EXPECT_TRUE(FleetManager::IsTmpFleet(JumpManager::GetFleet()));
  EXPECT_EQ(JumpManager::GetFleet()->spaceLocationID, "P3_o");
  ASSERT_TRUE(game.Tap("Galaxy"));
  game.Step(2);
  EXPECT_FALSE(game.Shows("Jump"));
  EXPECT_TRUE(game.Shows("tS1"));
  // The stars are at x = 0 and x = 3, with their middle at 1.5. The map is moved left by twice
  // that.
  EXPECT_NEAR(SceneObject::Find("Stars")->Place().Position().x, -3, 0.01f) << "the middle is between the two stars";
  ASSERT_TRUE(game.Tap("Star system"));
  game.Step(2);
  EXPECT_FALSE(game.Shows("tS1"));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST(MapPath, IsARibbonOfEvenWidth) {
  engine::SceneObject& object = engine::SceneObject::Create("Line");
  auto& renderer = object.Add<engine::MeshRenderer>();
  auto& path = object.Add<MapPath>();
  path.BuildPath(std::array{engine::Vec3(0), engine::Vec3(1, 0, 0)});
  // Two points are too few for a path, and no mesh is made.
  EXPECT_EQ(renderer.mesh, nullptr);
  path.BuildPath(std::array{engine::Vec3(0), engine::Vec3(1, 0, 0), engine::Vec3(2, 0, 0)});
  // Each point gives two vertices, half a unit to either side of the line.
  ASSERT_EQ(renderer.mesh->positions.size(), 6u);
  for (size_t i = 0; i < 6; ++i) {
    EXPECT_EQ(std::abs(renderer.mesh->positions[i].y), 0.5f);
    // Whole-number division: u counts the points and v the sides, so the vertices run (0, 0), (0,
    // 1), (1, 0) and on to (2, 1).
    EXPECT_EQ(renderer.mesh->uv[i], engine::Vec2(i / 2, i % 2));
  }
}

}  // namespace
}  // namespace game
