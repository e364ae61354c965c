/*
 * Builds small universes from template text and checks what comes out: the places and angles of
 * bodies and wormhole ends, and the log lines about bad input. A helper reads the text into
 * actions and executes them in turn, and the tests then look the result up through SpaceMap. The
 * last test executes the game's own universe description instead, and holds every star system in
 * it to a set of layout rules. Faults are judged by the log, since reading and building go on
 * after them.
 */
#include "base/Log.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "logic/files/UniverseTemplate.h"
#include "logic/files/WorldAction.h"
#include "universe/fleets/Fleet.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/galaxy/Universe.h"

namespace game {
namespace {

// Only lines of exactly the error level count, so a test can expect no errors here and still look
// for other messages with Log::Contains.
std::vector<std::string> Errors() {
  std::vector<std::string> errors;
  for (const engine::Log::Line& line : engine::Log::Lines())
    if (line.level == engine::LogLevel::error) errors.push_back(line.text);
  return errors;
}

// The actions run in the order of the text, so a system has to stand above the planets that go
// into it. "Test" takes the place of a file name in messages about faults.
void Build(const std::string& text) {
  for (const auto& action : UniverseTemplate::Read(text, "Test")) action->LogicAction_Execute();
}

// The angle is kept in radians and may be negative. One turn is added at most, so -27 degrees
// becomes 333, while -400 would stay below zero.
float AngleOf(const SpaceLocation& place) {
  const float degrees = place.angle / engine::kDegrees;
  return degrees < 0 ? degrees + 360 : degrees;
}

TEST(UniverseTemplate, BuildsBodiesWithTheirOrbits) {
  Build(R"(
A_AddStarSystem id=S0 systemName=tStar_S0 farOrbit=9000   // a comment
A_SetDefaultStarSystem id=S0
A_AddPlanet id=P1 distance=500 angle=0 icon=earth scale=3 showOrbit=yes
A_AddLocation id=P1_winter parentLocationID=P1 location=earth_winter
A_AddLocation id=P1_europe parentLocationID=P1 location=earth_europe
A_AddLocation id=lost parentLocationID=P9 location=earth_europe
A_AddSpaceLocation id=wrong distance=2000
A_AddPlanetRing planetID=P9 type=uran
)");
  const StarSystemPtr system = SpaceMap::GetStarSystem("S0");
  ASSERT_TRUE(system);
  // The planet brings P1_lo, P1_o and P1_ho with it, and the two locations at P1 make six. "lost"
  // and the ring name the unknown planet P9, and neither they nor "wrong" may add a place.
  EXPECT_EQ(system->loc.size(), 6u);
  // The planet with distance=500 is expected at 1000, and the rest are set off from there: P1_lo
  // lies 450 further in, P1_o and P1_ho 225 further out, P1_europe 150 further out.
  const std::vector<std::tuple<const char*, float, float>> places = {{"P1", 1000, 0},         {"P1_lo", 550, 0},
                                                                     {"P1_o", 1225, 22.5f},   {"P1_ho", 1225, 333},
                                                                     {"P1_winter", 1000, 10}, {"P1_europe", 1150, 0}};
  for (const auto& [id, distance, angle] : places) {
    const SpaceLocationPtr place = system->GetLocation(id);
    ASSERT_TRUE(place) << id;
    EXPECT_FLOAT_EQ(place->distance, distance) << id;
    EXPECT_NEAR(AngleOf(*place), angle, 0.01) << id;
  }
  EXPECT_TRUE(Errors().empty());
}

TEST(UniverseTemplate, KeepsWormholesApart) {
  // Three systems in a row: both ends in S0 would lie at the same angle.
  Build(R"(
A_AddStarSystem id=S0 systemName=a position=0,0,0 farOrbit=1000
A_AddStarSystem id=S1 systemName=b position=0,0,5 farOrbit=1000
A_AddStarSystem id=S2 systemName=c position=0,0,9 farOrbit=1000
A_AddWormhole system_A_ID=S1 system_B_ID=S0 location_A_ID=w1 location_B_ID=w0a
A_AddWormhole system_A_ID=S2 system_B_ID=S0 location_A_ID=w2 location_B_ID=w0b
A_AddWormhole system_A_ID=S2 system_B_ID=S7 location_A_ID=w2 location_B_ID=w7
)");
  const auto angle = [](const char* system, const char* id) {
    return AngleOf(*SpaceMap::GetStarSystem(system)->GetLocation(id));
  };
  EXPECT_NEAR(angle("S1", "w1"), 270, 0.01);
  EXPECT_NEAR(angle("S0", "w0a"), 90, 0.01);
  // S1 and S2 lie in the same direction from S0, so the second end would also fall on 90 degrees.
  // It has to move on by 67.38, while the first end stays where it was.
  EXPECT_NEAR(angle("S0", "w0b"), 90 + 67.38, 0.01);
  // The third wormhole leads to S7, which does not exist: it is left out of the list and leaves a
  // message.
  EXPECT_EQ(SpaceMap::GetWormholesList().size(), 2u);
  EXPECT_TRUE(engine::Log::Contains("AddWormhole - StarSystem not found: S7"));
}

TEST(UniverseTemplate, NamesFileAndLineOfFaults) {
  UniverseTemplate::Read("A_AddPlanet id=P1 icon=pluto distance=far colour=red\n\nA_AddMoon\nA_AddPlanet id\n", "Test");
  EXPECT_THAT(Errors(),
              testing::ElementsAre("Test:1: distance cannot be far", "Test:1: icon cannot be pluto",
                                   "Test:1: there is no field colour here", "Test:3: there is no action A_AddMoon",
                                   "Test:4: id is no field with a value"));
}

// The rules at the head of the universe's description.
TEST(Universe, IsBuiltSoundly) {
  // The actions are checked one by one before anything is built. The cast is to a reference, so an
  // action of another kind throws instead of being passed over.
  for (const auto& action : UniverseTemplate::Actions())
    dynamic_cast<const WorldAction&>(*action).LogicAction_CheckData();
  Universe::ExecuteLogic();
  EXPECT_THAT(Errors(), testing::IsEmpty());
  EXPECT_FALSE(engine::Log::Contains("not fopund"));
  EXPECT_GE(SpaceMap::GetStarSystemsList().size(), 10u);
  EXPECT_GE(SpaceMap::GetWormholesList().size(), 12u);

  for (const StarSystemPtr& system : SpaceMap::GetStarSystemsList()) {
    SCOPED_TRACE(system->id);
    EXPECT_TRUE(Trl::Has(system->myName));
    EXPECT_LE(system->loc.size(), 200u);
    std::set<std::string> ids;
    std::vector<SpaceLocationPtr> planets, ends;
    for (const SpaceLocationPtr& place : system->loc) {
      // Belts may share an id within a system. The test for them comes first, so their ids never
      // enter the set.
      EXPECT_TRUE(place->location == eLocation::asteroidsBelt || ids.insert(place->id).second) << place->id;
      EXPECT_EQ(place->id.find("EF"), std::string::npos);
      if (place->location == eLocation::planet && place->orbit) planets.push_back(place);
      if (place->IsWormhole()) ends.push_back(place);
    }
    EXPECT_FALSE(ends.empty());
    // Each pair is compared once. What counts for planets is the difference of their distances,
    // whatever their angles, because they move along their orbits.
    for (size_t i = 1; i < planets.size(); ++i)
      for (size_t k = 0; k < i; ++k) EXPECT_GT(std::abs(planets[i]->distance - planets[k]->distance), 725);
    for (size_t i = 1; i < ends.size(); ++i)
      for (size_t k = 0; k < i; ++k) EXPECT_GT(glm::distance(ends[i]->position, ends[k]->position), 1999);
    for (const SpaceLocationPtr& place : system->loc) {
      if (place->IsWormhole() || place->location == eLocation::asteroidsBelt) continue;
      const SpaceLocationPtr nearest = system->FindNearestPlanet(place->distance);
      const bool isFree = place->id[0] != 'P';
      // A place whose id starts with P must find a planet near its distance, and any other place
      // must find none. This has to be an ASSERT, because the next check reads the id of the
      // planet found.
      ASSERT_EQ(nearest == nullptr, isFree) << place->id;
      // The planet is looked up by distance alone. If P4 were found for P3_o, the id would not
      // start with "P4" and the check would fail.
      EXPECT_TRUE(isFree || place->id.starts_with(nearest->id)) << place->id << " would turn with another planet";
    }
    // Every pair comes up in both orders, so two places that are too close are reported twice.
    for (const SpaceLocationPtr& place : system->loc)
      for (const SpaceLocationPtr& other : system->loc)
        if (place != other && place->Accesible() && other->Accesible() &&
            glm::distance(place->position, other->position) < Fleet::mergeFleetDistance)
          ADD_FAILURE() << "fleets at " << place->id << " and " << other->id << " would meet";
  }
  const StarSystemPtr home = SpaceMap::GetStarSystem("S0");
  ASSERT_TRUE(home);
  for (int planet = 1; planet <= 8; ++planet) EXPECT_TRUE(home->GetLocation(fmt::format("P{}", planet)));
}

}  // namespace
}  // namespace game
