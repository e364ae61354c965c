/*
 * Checks the map of stars and places without any screen: how planets move with time, how places
 * and wormholes are found, and how they are named. Each case starts from the small galaxy and adds
 * the places it needs. Time and jumped wormholes are global, so a case changes them first and then
 * reads the effect from the places, labels or saved text.
 */
#include "base/Text.h"
#include "core/services/Trl.h"
#include "universe/SmallGalaxy.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {
namespace {

using Icon = eSpaceLocationIcon;

TEST(SpaceMap, PlanetsTurnWithWhatIsNearThem) {
  const StarSystemPtr home = BuildSmallGalaxy();
  const auto planet = home->GetLocation("P3"), orbit = home->GetLocation("P3_o"), end = home->GetLocation("wS1");
  // The moon and the orbit are added without the flag that makes P3 turn, yet they have to follow
  // it. Neither the free place X, the belt nor the wormhole's end may move.
  const auto moon = AddPlace(*home, "P3M1", 3400, 10, eLocation::planet, Icon::moon);
  const auto station = AddPlace(*home, "X", 3600, 10, eLocation::space);
  const auto belt = AddPlace(*home, "", 3000, 10, eLocation::asteroidsBelt);
  // The square root of 27 is 3 to the power of 1.5, for a planet at distance 3000. That makes
  // about 0.0154 radians a day.
  const float day = 0.08f / std::sqrt(27.0f);  // the angle that the planet makes in 24 hours

  std::vector<float> before;
  // These angles are matched to the places by index, so no place may be added after this loop.
  for (const auto& place : home->loc) before.push_back(place->angle);
  // Gives the turn in days of the planet's motion, so 2 means that a place kept pace with P3 for
  // 48 hours.
  const auto turned = [&](const SpaceLocationPtr& place) {
    const auto index = std::ranges::find(home->loc, place) - home->loc.begin();
    return (place->angle - before[size_t(index)]) / day;
  };
  Player::time = 48;
  SpaceMap::OrbitPlanets();
  // If this call turned the planets again, the results below would be 4 and not 2.
  SpaceMap::OrbitPlanets();  // no time has passed
  for (const auto& place : {planet, orbit, moon}) EXPECT_NEAR(turned(place), 2, 0.001) << place->id;
  for (const auto& place : {station, belt, end}) EXPECT_EQ(turned(place), 0) << place->id;
  // P3 started at angle 0, so two days lift it to about y = 92. The orbit keeps its own distance
  // of 3100.
  EXPECT_NEAR(planet->position.y, 3000 * std::sin(2 * day), 0.01);
  EXPECT_NEAR(glm::length(orbit->position), 3100, 0.01);
}

TEST(SpaceMap, FindsPlacesNearAPoint) {
  const StarSystemPtr home = BuildSmallGalaxy();
  const auto first = AddPlace(*home, "A1", 1000, 0, eLocation::asteroidsField, Icon::asteroids);
  AddPlace(*home, "A2", 1000, 180, eLocation::asteroidsField, Icon::asteroids);
  // Both fields are 1000 away, and the one added first wins.
  EXPECT_EQ(home->GetLocationInRange({0, 0, 0}, 1001, false), first);
  EXPECT_EQ(home->GetLocationInRange({0, 0, 0}, 999, false), nullptr);
  // P3 lies exactly at this point, but with false it is passed over for the nearer of the two
  // fields, A1 at 2000. With true the planet counts.
  EXPECT_EQ(home->GetLocationInRange({3000, 0, 0}, 50000, false)->id, "A1");
  EXPECT_EQ(home->GetLocationInRange({3000, 0, 0}, 50000, true)->id, "P3");
  // Only the first two characters are compared, so the orbit's id leads to its planet.
  EXPECT_EQ(home->GetLocation("P3_o", 2)->id, "P3");
  EXPECT_EQ(home->GetLocation(""), nullptr);
}

TEST(SpaceMap, WormholesLinkStars) {
  const StarSystemPtr home = BuildSmallGalaxy();
  const auto end = home->GetLocation("wS1")->position;
  // A point near the end is enough: 4 units away still finds the link, 6 units away doesn't. The
  // same object is found from either star, whichever is named first.
  const WormholePtr link = SpaceMap::GetWormhole("S0", end + engine::Vec3(4, 0, 0));
  ASSERT_NE(link, nullptr);
  EXPECT_EQ(link, SpaceMap::GetWormhole("S1", "wS0"));
  EXPECT_EQ(link, SpaceMap::GetWormholeBetween("S1", "S0"));
  EXPECT_EQ(SpaceMap::GetWormhole("S0", end + engine::Vec3(6, 0, 0)), nullptr);

  // The fleet has to be tied to the wormhole's end before its id is given to JumpedWormholes,
  // which works out the link from it.
  AddFleet("G1", end)->spaceLocationID = "wS1";
  EXPECT_EQ(SpaceLocationUtility::GetLabel(*home->GetLocation("wS1")), "");
  JumpedWormholes::Add("G1");
  // A second jump leaves a single record, and the end now bears the name of the star behind it.
  JumpedWormholes::Add("G1");
  EXPECT_EQ(JumpedWormholes::GetSaveString(), "S0$S1|");
  EXPECT_EQ(SpaceLocationUtility::GetLabel(*home->GetLocation("wS1")), "tS1");
  // A record needs two stars and its closing sign. Incomplete ones are dropped without an
  // exception.
  for (const auto& [text, again] :
       {std::pair{"S1$S4|S4$S9|", "S1$S4|S4$S9|"}, {"", ""}, {"S1$S4", ""}, {"S1||x|", ""}}) {
    JumpedWormholes::LoadFromString(text);
    EXPECT_EQ(JumpedWormholes::GetSaveString(), again);
  }
}

TEST(SpaceMap, PlacesHaveNames) {
  const StarSystemPtr home = BuildSmallGalaxy();
  struct Case {
    const char *system, *id;
    eLocation kind;
    Icon icon;
    std::string name;
  };
  const auto lower = [](const char* key) { return " - " + engine::ToLower(Trl::Get(key)); };
  AddPlace(*home, "P3M1", 3300, 0, eLocation::planet, Icon::moon);
  // A part of a planet is named after the planet, with the part in small letters. A number in an
  // asteroid field's id joins the name, as in A3, while Ax has none. P9 has no known name and
  // stays empty.
  for (const Case& c : {
           Case{"S0", "P3_o", eLocation::orbit, Icon::none, Trl::Get("tEarth") + lower("tOrbit")},
           {"S0", "P3_x", eLocation::earth_pacific, Icon::none, Trl::Get("tEarth") + lower("tPacific")},
           {"S0", "P3M1_o", eLocation::orbit, Icon::none, Trl::Get("tMoon") + lower("tOrbit")},
           {"S0", "P9", eLocation::planet, Icon::earth, ""},
           {"S0", "A3", eLocation::asteroidsField, Icon::asteroids, Trl::Get("tAsteroidsField") + " 3"},
           {"S0", "Ax", eLocation::asteroidsField, Icon::asteroids, Trl::Get("tAsteroidsField")},
           {"S0", "w1", eLocation::space, Icon::wormhole, Trl::Get("tWormhole")},
           {"S1", "P1", eLocation::planet, Icon::watery_A, "Filsi"},
           {"S1", "P1M2", eLocation::planet, Icon::moon, "Filsi" + lower("tMoon")},
           {"S12", "P4_c", eLocation::jupiter_clouds, Icon::none, "Tribidum" + lower("tClouds")},
       }) {
    // The place is made on the spot and never added to the map. S12 isn't even a star of this
    // galaxy, so its name can't come from the map.
    EXPECT_EQ(SpaceLocationUtility::GetName(SpaceLocation(c.id, 1, 0, c.icon, 1, c.kind, false), c.system), c.name)
        << c.system << " " << c.id;
  }
}

}  // namespace
}  // namespace game
