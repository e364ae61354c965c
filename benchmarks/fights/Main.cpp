// Measures how fair the fights are, and prints the rows of the table in assets/balance/README.md:
//
//   game_fights [--seeds N] [--from SEED] [first|land|sides|wards|hunts|jobs|flagship]...   all when none is named
//   game_fights ends   one fight against each kind of enemy in each kind of place; fails when one does not end
//
// Each row is of 100 fights. All take half an hour, so tune with few seeds, and confirm with others that played no part
// in it.
#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <string_view>

#include "Fights.h"
#include "SucceedsAlone.h"
#include "Trials.h"
#include "base/Log.h"

namespace game {
namespace {

using enum eShip;
using Outcomes = std::vector<Outcome>;

// Flushes after each line of the table, so a long run shows its progress. The aim is only text
// beside the result; nothing compares them.
void Row(const std::string& figure, const std::string& aim, const std::string& reached) {
  std::puts(fmt::format("| {} | {} | {} |", figure, aim, reached).c_str());
  std::fflush(stdout);
}

// Expects at least one outcome, as it divides by their number. 3 of 7 make 42.86, rounded to 43.
int Percent(const Outcomes& outcomes, const std::function<bool(const Outcome&)>& holds) {
  return int(std::lround(100.0 * double(std::ranges::count_if(outcomes, holds)) / double(outcomes.size())));
}

// Gives 0 for an empty list, which is what Wins leaves when no fight is won.
double Mean(const Outcomes& outcomes, const std::function<double(const Outcome&)>& value) {
  double sum = 0;
  for (const Outcome& outcome : outcomes) sum += value(outcome);
  return outcomes.empty() ? 0 : sum / double(outcomes.size());
}

// For an even number it takes the upper of the two middle values: of 100 sorted ones, index 50,
// the 51st.
double Median(const Outcomes& outcomes, double (*value)(const Outcome&)) {
  std::vector<double> values;
  for (const Outcome& outcome : outcomes) values.push_back(value(outcome));
  std::ranges::sort(values);
  return values.empty() ? 0 : values[values.size() / 2];
}

// Works on its own copy, so callers can still rate the whole list. It serves the lengths, which a
// lost or unfinished fight would distort.
Outcomes Wins(Outcomes outcomes) {
  std::erase_if(outcomes, [](const Outcome& outcome) { return !outcome.isWon; });
  return outcomes;
}

bool IsWon(const Outcome& outcome) {
  return outcome.isWon;
}
double HullLost(const Outcome& outcome) {
  return outcome.hullLost;
}
double Seconds(const Outcome& outcome) {
  return outcome.seconds;
}

void MeasureFirstFight(const Trials& trials) {
  // Two series of the same fight, since a pilot who holds fire shows what the enemies do when
  // nobody shoots back at them from the player's ship.
  const Outcomes idle = trials.Play<Outcome>([](int seed) { return Fights::First(seed, false); });
  const Outcomes fought = trials.Play<Outcome>([](int seed) { return Fights::First(seed, true); });
  Row("First fight without a shot: shield down within 30 s", "all",
      fmt::format("{} %", Percent(idle, [](const Outcome& o) { return o.shieldLasted <= 30; })));
  // The mean alone could hide that some fights do no harm at all, so their share stands beside it.
  Row("... hull lost in two minutes", "33–67 %",
      fmt::format("{:.0f} %; nothing in {} %", Mean(idle, HullLost),
                  Percent(idle, [](const Outcome& o) { return o.hullLost == 0; })));
  Row("First fight: won", "95 %", fmt::format("{} %", Percent(fought, IsWon)));
  // The hull is averaged over all fights, the length only over those won.
  Row("... hull lost, length", "10–30 %",
      fmt::format("{:.0f} %, {:.0f} s", Mean(fought, HullLost), Mean(Wins(fought), Seconds)));
  Row("... lost to a collision", "at most 1 %",
      fmt::format("{} %", Percent(fought, [](const Outcome& o) { return o.isRammed; })));
  // Counts fights that cost a module, not modules.
  const auto costsAModule = [](const Outcome& o) { return o.modulesLost > 0; };
  Row("... the station loses a module", "never",
      fmt::format("{} %; without a shot {} %", Percent(fought, costsAModule), Percent(idle, costsAModule)));
}

void MeasureOverLand(const Trials& trials) {
  const Outcomes fights = trials.Play<Outcome>(Fights::OverLand);
  Row("The same raiders at a mine, in air that keeps shields off: won", "95 %",
      fmt::format("{} %", Percent(fights, IsWon)));
  Row("... hull lost, length", "less than half",
      fmt::format("{:.0f} %, {:.0f} s", Mean(fights, HullLost), Mean(Wins(fights), Seconds)));
}

void MeasureSides(const Trials& trials) {
  constexpr std::pair<eShip, const char*> kKinds[] = {{CI_interceptor, "Awl I"},     {CI_fighter, "Hatchet I"},
                                                      {CIII_fighter, "Hatchet III"}, {CIII_heavy_fighter, "Maul III"},
                                                      {CIII_gunboat, "Anvil III"},   {CV_fighter, "Hatchet V"}};
  for (const auto& [kind, name] : kKinds) {
    const Outcomes fights = trials.Play<Outcome>([&](int seed) { return Fights::AmongThemselves(kind, seed); });
    // Either side's end will do, but a fight that ran into the time limit won't. The second figure
    // counts fights with a loss, however many of the four are gone.
    Row(fmt::format("Four {} against four: over within 5 minutes", name), "most",
        fmt::format("{} %; allies lost in {} %",
                    Percent(fights, [](const Outcome& o) { return (o.isWon || o.isLost) && o.seconds <= 300; }),
                    Percent(fights, [](const Outcome& o) { return o.alliesLost > 0; })));
  }
}

// Shared by MeasureWards and MeasureHunts, so that both put the same ships to the test.
constexpr std::pair<eShip, const char*> kUnarmed[] = {
    {transporter, "transporter"}, {fuelShip, "fuel ship"}, {passengerShip, "passenger ship"}, {depot, "depot"}};

void MeasureWards(const Trials& trials) {
  for (const auto& [ward, name] : kUnarmed) {
    const Outcomes sieges = trials.Play<Outcome>([&](int seed) { return Fights::Siege(ward, seed); });
    // A ship that is never lost has the full watching time as its seconds and counts as standing
    // here.
    Row(fmt::format("A {} that nobody helps against seven Hatchet I: stands a minute after the first hit", name),
        "95 %", fmt::format("{} %", Percent(sieges, [](const Outcome& o) { return o.seconds >= 60; })));
    // Survivors stay in the median with the whole ten minutes: if only 40 % are lost, it reads
    // about 10.0.
    Row("... lost within ten minutes", "80 %",
        fmt::format("{} %, half within {:.1f}", Percent(sieges, [](const Outcome& o) { return o.isLost; }),
                    Median(sieges, Seconds) / 60));
  }
}

void MeasureHunts(const Trials& trials) {
  // One call plays a whole series, and each row makes three: four kinds of prey at 100 seeds are
  // 1200 fights.
  const auto measure = [&trials](eShip own, eShip prey) {
    const Outcomes hunts = trials.Play<Outcome>([&](int seed) { return Fights::Hunt(own, prey, seed); });
    // A hunt that fails counts as endless and sorts last, instead of passing its time limit off as
    // a result. With 100 hunts, 50 failures are enough for an infinite median.
    return Median(hunts, [](const Outcome& o) { return o.isWon ? o.seconds : HUGE_VAL; }) / 60;
  };
  for (const auto& [prey, name] : kUnarmed)
    Row(fmt::format("The same {} hunted alone with Frostwren, Galefinch, Stormwolf: half fall within", name),
        "1–2.5 min, then sooner",
        fmt::format("{:.1f}, {:.1f}, {:.1f} min", measure(P_interceptor_A, prey), measure(P_interceptor_C, prey),
                    measure(P_fighter_E, prey)));
}

void MeasureJobs(const Trials& trials) {
  // The level belongs to the ship: Fights::Job sets the size of the enemy groups by it, so
  // changing one without the other shifts the difficulty.
  struct Tier {
    int number;
    eShip own;
    int level;  // of a player who flies it
    const char *aim, *aimWithWard;
  };
  constexpr Tier kTiers[] = {{1, P_fighter_A, 1, "90 %", "90 %"},
                             {3, P_fighter_C, 7, "88 %", "88 %"},
                             {5, P_fighter_E, 13, "85 %", "at least 80 %"}};
  for (const Tier& tier : kTiers) {
    const Outcomes jobs = trials.Play<Outcome>([&](int seed) { return Fights::Job(tier.own, tier.level, {}, seed); });
    Row(fmt::format("A fighting job alone at tier {}: won", tier.number), tier.aim,
        fmt::format("{} %, {:.0f} enemies, {:.1f} min", Percent(jobs, IsWon),
                    Mean(jobs, [](const Outcome& o) { return o.enemies; }), Mean(Wins(jobs), Seconds) / 60));
    const Outcomes rescues = trials.Play<Outcome>([&](int seed) {
      // The seed picks the ship, which spreads the three kinds evenly over consecutive seeds and
      // repeats with the seed: 3 gives the passenger ship, 4 the transporter, 5 the fuel ship.
      constexpr eShip kVictims[] = {passengerShip, transporter, fuelShip};
      return Fights::Job(tier.own, tier.level, kVictims[seed % 3], seed);
    });
    // Losing that ship already keeps the job from being won, so the second share is part of what
    // is missing from the first.
    Row("... with a ship to protect: won", tier.aimWithWard,
        fmt::format("{} %; that ship is lost in {} %", Percent(rescues, IsWon),
                    Percent(rescues, [](const Outcome& o) { return o.alliesLost > 0; })));
  }
}

void MeasureFlagship(const Trials& trials) {
  struct Tier {
    eShip own;
    const char *name, *aim;
  };
  constexpr Tier kTiers[] = {{P_gunboat_A, "3 (Copperbadger)", "at most 40 %"},
                             {P_fighter_D, "4 (Duskhound)", "about 60 %, a fifth quicker"},
                             {P_fighter_E, "5 (Stormwolf)", "at least 90 %, a fifth quicker"}};
  for (const Tier& tier : kTiers) {
    const Outcomes fights = trials.Play<Outcome>([&](int seed) { return Fights::Flagship({tier.own}, seed); });
    Row(fmt::format("Last battle alone at tier {}: won", tier.name), tier.aim,
        fmt::format("{} %, {:.0f} s", Percent(fights, IsWon), Mean(Wins(fights), Seconds)));
  }
  // The list begins with the ship of tier 5; the other two come along as wingmen.
  const Outcomes fights = trials.Play<Outcome>([](int seed) {
    return Fights::Flagship({P_fighter_E, P_gunboat_A, P_fighter_D}, seed);
  });
  Row("... at tier 5 with the ships of tiers 3 and 4 as wingmen", "always",
      fmt::format("{} %, {:.0f} s", Percent(fights, IsWon), Mean(Wins(fights), Seconds)));
}

// Whatever the enemy is, a pilot who cannot be lost comes to an end with it.
bool FightAllEnemies() {
  // The `&=` below doesn't cut short, so after a failure the rest of the 14 * 3 = 42 fights still
  // run and print.
  bool allEnded = true;
  for (const eShip enemy : {corvette, frigate, destroyer, dreadgnought, carrier, fuelShip, transporter, outpost, depot,
                            alien_corvette, alien_cruiser, A_interceptor, CV_interceptor, P_space_trasporter_C})
    for (const char* place : {"P3_o", "P4_surface", "AF1"})
      allEnded &= SucceedsAlone([&] {
        // Made within the call, so the folder lasts for just one fight.
        const ScratchFolder folder("game_fights");
        const Outcome outcome = Fights::Whatever(enemy, place);
        std::printf("%s at %s: %s after %.0f s\n", engine::NameOf(enemy).c_str(), place,
                    outcome.isWon ? "won" : "not won", outcome.seconds);
        return outcome.isWon;
      });
  return allEnded;
}

struct Figure {
  std::string_view name;
  void (*measure)(const Trials&);
};
constexpr Figure kFigures[] = {{"first", MeasureFirstFight}, {"land", MeasureOverLand}, {"sides", MeasureSides},
                               {"wards", MeasureWards},      {"hunts", MeasureHunts},   {"jobs", MeasureJobs},
                               {"flagship", MeasureFlagship}};

}  // namespace
}  // namespace game

int main(int count, char** arguments) {
  using namespace game;
  Trials trials{.count = 100};
  std::vector<const Figure*> chosen;
  for (int i = 1; i < count; ++i) {
    const std::string_view word = arguments[i];
    const auto* const figure = std::ranges::find(kFigures, word, &Figure::name);
    // Works only as the sole argument; beside others it ends in the usage text.
    if (word == "ends" && count == 2) return FightAllEnemies() ? 0 : 1;
    if (figure != std::end(kFigures)) {
      chosen.push_back(figure);
    } else if (word == "--seeds" && i + 1 < count) {
      // Taking the value here moves i past it. As the last word, the option has none and falls
      // through to the usage text.
      trials.count = std::atoi(arguments[++i]);
    } else if (word == "--from" && i + 1 < count) {
      trials.firstSeed = std::atoi(arguments[++i]);
    } else {
      std::fputs("game_fights [--seeds N] [--from SEED] [first|land|sides|wards|hunts|jobs|flagship]... | ends\n",
                 stderr);
      return 2;
    }
  }
  // Keeps log lines out of the printed table.
  engine::Log::SetPrinting(false);
  // Goes by the table of figures and not by the arguments: `jobs first` still prints the first
  // fight's rows before the jobs', and a figure named twice is measured once.
  for (const Figure& figure : kFigures)
    if (chosen.empty() || std::ranges::count(chosen, &figure)) figure.measure(trials);
  return 0;
}
