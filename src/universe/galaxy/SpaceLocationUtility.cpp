/*
 * Builds the names of places from their ids, kinds and icons. GetName takes a base name from
 * NameOfPlace and adds the detail that KeyOfDetails finds for the kind. Ids carry the structure:
 * 'P' and a digit stand for a planet, and 'M' with one more character for a moon of it. Bodies of
 * the system "S0" have fixed names, those elsewhere get one drawn from a list by a seed made of
 * their ids. GetLabel is stricter and names just planets and opened wormholes.
 */
#include "universe/galaxy/SpaceLocationUtility.h"

#include <array>

#include "base/Numbers.h"
#include "base/Text.h"
#include "base/Xorshift.h"
#include "core/services/Listed.h"
#include "core/services/Trl.h"
#include "state/player/Player.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

// In the order of the planet digits: "P3" reads index 2, "tEarth".
constexpr std::array kHomePlanets{"tMercury", "tVenus", "tEarth", "tMars", "tJupiter", "tSaturn", "tUran", "tNeptune"};

// Planets of other stars are named by drawing from this list, so its order may never change.
constexpr std::array kPlanets{
    "Asseh",   "Mat",       "Ena",    "Shynd",   "Athuf",    "Andruth",  "Chel",      "Zeotho",     "Doindreh",
    "Man",     "Trol",      "Hendro", "Olu",     "Voka",     "Lus",      "Yar",       "Sat",        "Oindramu",
    "Kic",     "Sholdudun", "Ves",    "Cheth",   "Flof",     "Voh",      "Zot",       "Shuh",       "Athuth",
    "Scas",    "Olecuh",    "Crusni", "Ohpith",  "Lartin",   "Rithi",    "Firur",     "Unu",        "Aibo",
    "Sasso",   "Nit",       "Fent",   "Sallath", "Fumuth",   "Zildibio", "Ellasir",   "Zotu",       "Jadam",
    "Oivice",  "Creot",     "Fuc",    "Jotisou", "Crethuco", "Filsi",    "Ruhpom",    "Mol",        "Kegoscus",
    "Wiguvou", "Ulsol",     "Bur",    "Isivia",  "Tribidum", "Oballoum", "Fut",       "Asnac",      "Hispa",
    "Flubeth", "Chel",      "Antu",   "Dih",     "Fathes",   "Ushus",    "Espe",      "Zeoma",      "Crut",
    "Ihpu",    "Ancarret",  "Posnuh", "Fugoh",   "Flatu",    "Sel",      "Olal",      "Fevas",      "Chinechom",
    "Fyn",     "Etubios",   "Yevin",  "Uri",     "Yusset",   "Ilet",     "Kirtecias", "Zeaffimoth", "Mun",
    "Jyth",    "Vis",       "Zan",    "Uthin",   "Findro",   "Trendruc", "Fos",       "Kath",       "Uamo",
    "Roidu"};
// The size goes into the draw as well, so another count could rename planets just as another order
// would.
static_assert(kPlanets.size() == 100);

std::string IconName(const SpaceLocation& location) {
  return Trl::Get("t" + engine::UpperFirst(engine::NameOf(location.icon)));
}

// Belts and fields are called what they are; a field's number is the last character of its id.
std::string NameOfRocks(const SpaceLocation& location) {
  if (location.location == eLocation::asteroidsBelt) return Trl::Get("tAsteroidsBelt");
  if (location.location != eLocation::asteroidsField) return "";
  // An id that ends in 3 adds " 3" to the name; one that ends in no digit adds nothing.
  const char last = location.id.empty() ? ' ' : location.id.back();
  return Trl::Get("tAsteroidsField") + (last >= '0' && last <= '9' ? std::string(" ") + last : "");
}

std::string NameOfHomeBody(const SpaceLocation& location) {
  const size_t moonMark = location.id.find('M');
  if (moonMark == std::string::npos) {
    const size_t planet = SpaceMap::PlanetIdFromString(location.id);
    // The id gives 0 when it has no readable digit, so the lower bound keeps the index from going
    // below the array.
    return planet >= 1 && planet <= kHomePlanets.size() ? Trl::Get(kHomePlanets[planet - 1]) : "";
  }
  const StarSystemPtr home = SpaceMap::GetStarSystem("S0");
  // Cuts the id down to the moon itself: in "P3M1" and longer ids that start with it, 'M' is at 2
  // and the first 4 characters are kept. A place around the moon is thus named by the moon's icon,
  // not its own.
  const SpaceLocationPtr moon = home ? home->GetLocation(location.id.substr(0, moonMark + 2)) : nullptr;
  return moon ? IconName(*moon) : "";
}

std::string NameOfFarBody(std::string_view systemId, std::string_view id) {
  // Drops the leading letter, so "S12" gives 12. The min keeps substr from throwing on an empty
  // id.
  const uint32_t star = uint32_t(engine::IntOr(systemId.substr(std::min<size_t>(1, systemId.size())), 0));
  const int planet = id.size() > 1 ? id[1] - '1' : 0;
  // The same star and planet give the same seed, so the name comes out alike each time without
  // being saved. For "S2" and "P3" it is 2 * 769478 + 2 * 8724 = 1556404. Changing a factor would
  // rename the planets.
  engine::Xorshift draws(star * 769478u + uint32_t(planet * 8724));
  std::string name = kPlanets[size_t(draws.Int(0, int(kPlanets.size())))];
  // The seed ignores the moon's number, so a moon carries its planet's name with the word for moon
  // behind it.
  if (id.find('M') != std::string_view::npos) name += " - " + engine::ToLower(Trl::Get("tMoon"));
  return name;
}

std::string NameOfPlace(const SpaceLocation& location, std::string_view systemId) {
  // Rocks are told by their kind, so they come before the tests of the id.
  if (std::string rocks = NameOfRocks(location); !rocks.empty()) return rocks;
  if (!location.id.starts_with("P")) return IconName(location);
  return systemId == "S0" ? NameOfHomeBody(location) : NameOfFarBody(systemId, location.id);
}

// Where around or on its body a place is: the key of a text, or "".
std::string KeyOfDetails(eLocation kind) {
  if (kind == eLocation::lo_orbit) return "tLowOrbit";
  if (kind == eLocation::orbit) return "tOrbit";
  if (kind == eLocation::hi_orbit) return "tHighOrbit";
  // What is left below 20 lies in open space and needs no detail; the names below are searched for
  // the numbers above.
  if (int(kind) < 20) return "";
  constexpr std::string_view earth = "earth_";
  const std::string& name = engine::NameOf(kind);
  if (name.find("clouds") != std::string::npos) return "tClouds";
  if (name.find("surface") != std::string::npos) return "tPlanetSurface";
  // "earth_winter" becomes "tWinter".
  if (name.starts_with(earth)) return "t" + engine::UpperFirst(name.substr(earth.size()));
  return "";
}

}  // namespace

std::string SpaceLocationUtility::GetFullName(std::string_view systemId, std::string_view locId) {
  const StarSystemPtr ss = SpaceMap::GetStarSystem(systemId);
  const SpaceLocationPtr location = ss ? ss->GetLocation(locId) : nullptr;
  return location ? Listed({ss->GetMyName(), GetName(*location, systemId)}) : "";
}

std::string SpaceLocationUtility::GetName(const SpaceLocation& location, std::string_view systemId) {
  std::string name = NameOfPlace(location, systemId);
  const std::string details = KeyOfDetails(location.location);
  if (!details.empty()) name += " - " + engine::ToLower(Trl::Get(details));
  return std::string(engine::Trim(name));
}

std::string SpaceLocationUtility::GetName(const SpaceLocation& location) {
  return GetName(location, Player::currentStarSystemID);
}

std::string SpaceLocationUtility::GetLabel(const SpaceLocation& location) {
  if (location.id.empty()) return "";
  // Exactly two characters means the planet itself: "P3" gets a label, its moon "P3M1" does not.
  if (location.id.size() == 2 && location.id.starts_with("P")) return GetName(location);
  if (!location.IsWormhole()) return "";
  const WormholePtr link = SpaceMap::GetWormhole(Player::currentStarSystemID, location.id);
  // The star behind a wormhole stays unnamed until the player has opened it.
  if (!link || !JumpedWormholes::Has(link)) return "";
  // A link can be stored from either side, so the label takes the end that is not the current
  // system.
  const bool isEndA = link->system_A_ID == Player::currentStarSystemID;
  const StarSystemPtr other = SpaceMap::GetStarSystem(isEndA ? link->system_B_ID : link->system_A_ID);
  return other ? other->GetMyName() : "";
}

SpaceLocationPtr SpaceLocationUtility::GetPlanetOf(const StarSystem& ss, const SpaceLocation& loc) {
  return loc.id.starts_with("P") ? ss.GetLocation(loc.id, 2) : nullptr;
}

int SpaceLocationUtility::GetPlanetLocations(const StarSystem& ss, const SpaceLocation& planetLoc,
                                             std::span<int> result) {
  // The loop reads the second character of this id.
  if (planetLoc.id.size() < 2) return 0;
  size_t count = 0;
  // Counts down an unsigned index, testing before the decrement so that it stops at 0, and ends
  // early when the result is full.
  for (size_t i = ss.loc.size(); i-- > 0 && count < result.size();) {
    const std::string& id = ss.loc[i]->id;
    // Compares the planet digit alone, so the planet itself, its moons and their places all match.
    if (id.size() >= 2 && id[0] == 'P' && id[1] == planetLoc.id[1]) result[count++] = int(i);
  }
  return int(count);
}

}  // namespace game
