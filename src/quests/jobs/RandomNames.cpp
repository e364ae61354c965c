/*
 * Turns a number into a name by joining an entry of a name table with one of an addon table. One
 * shared template does the lookup for ships and stations alike. The index functions draw a number
 * that covers each pairing once, and the name functions take such a number back, or draw one
 * themselves when it is negative. There is no state, so whoever needs the same name again has to
 * keep the number or the text.
 */
#include "quests/jobs/RandomNames.h"

#include "base/Random.h"

namespace game {
namespace {

// Jobs store places in these tables: their order and size stay as they are.
constexpr const char* kShipNames[] = {
    "Stella Prime",  "Anubis",       "Medusa",       "Sally",       "Amadeus",        "Bishop",       "Conqueror",
    "Zephyr",        "Aquitaine",    "Trailblazer",  "QV Observer", "Pinnacle",       "Bravery",      "Millenium",
    "Revenant",      "Cydonia",      "Wisdom",       "Star Finder", "Hurricane",      "Cain",         "Harlequin",
    "Pandora",       "Wolf",         "Pennsylvania", "Messenger",   "Agatha",         "Agamemnon",    "Toranaga",
    "Akira",         "Thors Hammer", "Ares",         "Intruder",    "Blazing Rocket", "White Ryvius", "Blazing Trawler",
    "Wyvern",        "Athena",       "Royal Lucius", "Argo",        "Elizabeth",      "Endeavor",     "Anna",
    "Optima Prime",  "Yamato",       "Enterprise",   "Pegasus",     "Delta Hulk",     "Dark Sun",     "Piranha",
    "Blazing Flame", "Gamma Verne",  "Dominator",    "Devastator",  "Iris",           "Archimedes",   "Dark Aegean",
    "Thor",          "Odin",         "Zeus",         "Hades",       "Amun Ra"};
constexpr const char* kShipAddons[] = {"", "", "", "", "", "", "", " Q", " I", " II", " IV", " A", " B"};
// Some names stand here more than once, which makes them likelier: "Terminus" has three places.
// Different numbers can therefore give the same name, so a name does not identify a station.
constexpr const char* kStationNames[] = {
    "Alfa",    "Beta",     "Gamma",    "Delta",    "Omega",    "Canaan",   "Terminus", "Rune",     "Terminus",
    "Mammoth", "Iris",     "Visage",   "Terminus", "Epiphany", "Burrow",   "Janus",    "Asteria",  "Crescent",
    "Galaxy",  "Scout",    "Mythos",   "Heritage", "Ancestor", "Enigma",   "Specter",  "Daydream", "Olympus",
    "Arcadia", "Nimbus",   "Nemo",     "Lore",     "Epitome",  "Sancus",   "Spire",    "Pilgrim",  "Glory",
    "Elysium", "Genesis",  "Arcadis",  "Escort",   "Utopis",   "Radiance", "Torus",    "Settler",  "Magni",
    "Nebula",  "Selene",   "Eternity", "Illume",   "Nemo",     "Prism",    "Valhalla", "Ecstasis", "Anemone",
    "Aeon",    "Paradox",  "Sol",      "Heritage", "Alliance", "Luna",     "Aeris",    "Ignis",    "Genius",
    "Juno",    "Radiance", "Miracle",  "Settler",  "Nott",     "Ancestor", "Minerva",  "Vanquish", "Miracle",
    "Neo",     "Valhalla", "Shu",      "Canaan",   "Gaia",     "Spectacle"};
constexpr const char* kStationAddons[] = {" Q", " I", " II", " IV", " V", " VI",     " XII",      " IX",
                                          " A", " B", " C",  " X",  " D", " colony", " terminal", " base"};

// The name changes with each number and the addon after a whole pass through the names. With 61
// ships, number 428 gives 428 % 61 = 1, "Anubis", and 428 / 61 = 7, " Q". Numbers past the last
// pairing start again from the front. The number must not be negative, as the cast would make it
// huge.
template <size_t Names, size_t Addons>
std::string NameAt(const char* const (&names)[Names], const char* const (&addons)[Addons], int i) {
  const auto index = size_t(i);
  return std::string(names[index % Names]) + addons[index / Names % Addons];
}

}  // namespace

int RandomNames::GetRandomShipIndex() {
  return engine::Random::Int(0, int(std::size(kShipNames) * std::size(kShipAddons)));
}
// There are 78 names and 16 addons, so this draws from 0 to 1247.
int RandomNames::GetRandomStationIndex() {
  return engine::Random::Int(0, int(std::size(kStationNames) * std::size(kStationAddons)));
}

std::string RandomNames::GetShipName(int i) {
  return NameAt(kShipNames, kShipAddons, i < 0 ? GetRandomShipIndex() : i);
}
std::string RandomNames::GetStationName(int i) {
  return NameAt(kStationNames, kStationAddons, i < 0 ? GetRandomStationIndex() : i);
}

}  // namespace game
